import { untilPageCloses } from '@common/async/busy'
import { pages } from '@kit/page'
import { toastAndLock } from './toast'

/** Shows a toast, then leaves the screen. Return it from an action to keep its button busy until then. */
export function toastAndLeave(text: string, go: () => void = pages.back): typeof untilPageCloses {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
  const close = toastAndLock(text)
  setTimeout(() => {
    go()
    setTimeout(close, 1000)
  }, 1500)
  return untilPageCloses
}
