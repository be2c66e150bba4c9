import { pages } from '@kit/page'
import { sayLast } from './toast'

/** Says that something is done, and goes once that could be read. Nothing can be sent a second time meanwhile. */
export function sayAndLeave(text: string, go: () => void = pages.back): void {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
  const close = sayLast(text)
  setTimeout(() => {
    go()
    setTimeout(close, 1000)
  }, 1500)
}
