import { untilPageCloses } from '@common/async/busy'
import { pages } from '@kit/page'
import { toastAndLock } from './toast'

/**
 * Says that something is done, and goes once that could be read. What ends with it, `return toastAndLeave(…)`, stays busy until
 * then: nothing is sent a second time.
 */
export function toastAndLeave(text: string, go: () => void = pages.back): typeof untilPageCloses {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
  const close = toastAndLock(text)
  setTimeout(() => {
    go()
    setTimeout(close, 1000)
  }, 1500)
  return untilPageCloses
}
