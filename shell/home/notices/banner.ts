import { monotonicNow } from '@common/time/monotonicNow'
import { closePopups, createFloatingView, pages, phone } from '@kit'
import { useTexts } from '../../session/i18n'
import { bannerOf, type OrderFacts, pageOf, type Notice } from './notice'

/** In ms. While the member has to hear of other orders too, a banner stays only as long as it takes to read it. */
const time = { toBeDrawn: 500, onScreen: 5000, toBeRead: 2500, toArrive: 5000, toLeave: 1000 }

/** In pixels: so far down reaches what the app answers in two lines, whose letters are as large on small phones. */
const answer = 64

/** How a banner ended: its user has closed or followed it, its time was up, or it was never to be seen. */
export type End = 'answered' | 'shown' | 'unseen'

/**
 * Shows a notice on whatever is on the screen, below its title: there are the way back, and what the app has just
 * answered.
 */
export function showBanner(notice: Notice, facts?: OrderFacts) {
  const width = phone.system.screenWidth
  const title = Math.max((92 * width) / 750, answer)
  const place = {
    top: phone.system.statusBarHeight + title,
    width,
    height: Math.max((280 * width) / 750, 120),
  }
  const view = createFloatingView('notication', place)
  let end: (how: End) => void = () => {}
  const ended = new Promise<End>((resolve) => (end = resolve))
  // On a bad line its page may not arrive.
  let timer = setTimeout(() => close('unseen'), time.toArrive)
  let shownAt: number | undefined
  let isHurried = false

  function close(how: End): void {
    clearTimeout(timer)
    view.close('slide-out-top', time.toLeave)
    end(how)
  }

  function show(): void {
    view.show('slide-in-top')
    shownAt = monotonicNow()
    stay(shownAt)
  }

  function stay(since: number): void {
    clearTimeout(timer)
    const end = since + (isHurried ? time.toBeRead : time.onScreen)
    timer = setTimeout(() => close('shown'), end - monotonicNow())
  }

  view.onTitle(({ event }) => {
    if (event === 'message') {
      view.call('setData', JSON.stringify(bannerOf(notice, useTexts().value, facts)))
      clearTimeout(timer)
      timer = setTimeout(show, time.toBeDrawn)
    }
    if (event === 'close') close('answered')
    if (event === 'todo') {
      close('answered')
      // Somebody waits for him there. Below what he was asked before he wouldn't see it.
      closePopups()
      pages.open(pageOf(notice))
    }
  })
  return {
    ended,
    close: () => close('unseen'),
    /** Others wait behind it. */
    hurry(): void {
      isHurried = true
      if (shownAt !== undefined) stay(shownAt)
    },
  }
}
