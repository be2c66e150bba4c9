import { monotonicNow } from '@common/time/monotonicNow'
import { closePopups, createFloatingView, pages, phone } from '@kit'
import { useTexts } from '../../session/i18n'
import { createBannerData, type OrderFacts, noticePage, type Notice } from './notice'

/** `minVisible` holds while other orders wait. */
const durationsMs = { render: 500, visible: 5000, minVisible: 2500, load: 5000, close: 1000 }

/** Two lines. The text has the same size on small phones. */
const toastHeightPx = 64

/** How a banner ended: closed or opened by the user, shown for its full time, or never seen. */
export type BannerResult = 'answered' | 'shown' | 'unseen'

export function showBanner(notice: Notice, facts?: OrderFacts) {
  const width = phone.system.screenWidth
  const offsetTop = Math.max((92 * width) / 750, toastHeightPx)
  const frame = {
    top: phone.system.statusBarHeight + offsetTop,
    width,
    height: Math.max((280 * width) / 750, 120),
  }
  const view = createFloatingView('notication', frame)
  let end: (result: BannerResult) => void = () => {}
  const ended = new Promise<BannerResult>((resolve) => (end = resolve))
  // The banner's page may fail to load on a bad line.
  let timer = setTimeout(() => close('unseen'), durationsMs.load)
  let shownAt: number | undefined
  let isShortened = false

  function close(result: BannerResult): void {
    clearTimeout(timer)
    view.close('slide-out-top', durationsMs.close)
    end(result)
  }

  function show(): void {
    view.show('slide-in-top')
    shownAt = monotonicNow()
    scheduleClose(shownAt)
  }

  function scheduleClose(startedAt: number): void {
    clearTimeout(timer)
    const end = startedAt + (isShortened ? durationsMs.minVisible : durationsMs.visible)
    timer = setTimeout(() => close('shown'), end - monotonicNow())
  }

  view.onTitle(({ event }) => {
    if (event === 'message') {
      view.call('setData', JSON.stringify(createBannerData(notice, useTexts().value, facts)))
      clearTimeout(timer)
      timer = setTimeout(show, durationsMs.render)
    }
    if (event === 'close') close('answered')
    if (event === 'todo') {
      close('answered')
      // The order opens above all pop-ups.
      closePopups()
      pages.open(noticePage(notice))
    }
  })
  return {
    ended,
    close: () => close('unseen'),
    shorten(): void {
      isShortened = true
      if (shownAt !== undefined) scheduleClose(shownAt)
    },
  }
}
