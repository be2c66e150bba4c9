import { untilLeft } from '@common/asking/busy'
import { pages } from '@kit/page'
import { sayLast } from './toast'

/**
 * Says that something is done, and goes once that could be read. What ends with it, `return sayAndLeave(…)`, stays busy until
 * then: nothing is sent a second time.
 */
export function sayAndLeave(text: string, go: () => void = pages.back): typeof untilLeft {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
  const close = sayLast(text)
  setTimeout(() => {
    go()
    setTimeout(close, 1000)
  }, 1500)
  return untilLeft
}
