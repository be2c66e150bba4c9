import { createFloatingView, pages, phone } from '@kit'
import { useTexts } from '../../session/i18n'
import { bannerOf, pageOf, type Notice } from './notice'

/** In ms. */
const time = { toBeDrawn: 500, onScreen: 5000, toArrive: 5000, toLeave: 1000 }

/** How a banner ended: its user has closed or followed it, its time was up, or it was never to be seen. */
export type End = 'answered' | 'shown' | 'unseen'

/**
 * Shows a notice on whatever is on the screen, below its title: there are the way back, and what the app has just
 * answered. `sum` is what the order is about.
 */
export function showBanner(notice: Notice, sum = ''): { ended: Promise<End>; close(): void } {
  const width = phone.system.screenWidth
  const title = (92 * width) / 750
  const place = { top: phone.system.statusBarHeight + title, width, height: (280 * width) / 750 }
  const view = createFloatingView('notication', place)
  let end: (how: End) => void = () => {}
  const ended = new Promise<End>((resolve) => (end = resolve))
  // On a bad line its page may not arrive.
  let timer = setTimeout(() => close('unseen'), time.toArrive)

  function close(how: End): void {
    clearTimeout(timer)
    view.close('slide-out-top', time.toLeave)
    end(how)
  }

  function show(): void {
    view.show('slide-in-top')
    timer = setTimeout(() => close('shown'), time.onScreen)
  }

  view.onTitle(({ event }) => {
    if (event === 'message') {
      view.call('setData', JSON.stringify(bannerOf(notice, useTexts().value, sum)))
      clearTimeout(timer)
      timer = setTimeout(show, time.toBeDrawn)
    }
    if (event === 'close') close('answered')
    if (event === 'todo') {
      close('answered')
      pages.open(pageOf(notice))
    }
  })
  return { ended, close: () => close('unseen') }
}
