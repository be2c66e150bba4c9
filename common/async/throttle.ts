import { getCurrentScope, onScopeDispose } from 'vue'

/**
 * Runs `action` at most once in `wait` ms: at once when it rested, else at the end of the wait with the last call's
 * values, so that the newest figures always arrive. With `last` false, calls during the wait are forgotten: for taps
 * on the skin, not for figures. Ends with the component that made it.
 */
export function throttle<Values extends unknown[]>(
  wait: number,
  action: (...values: Values) => void,
  { last = true } = {},
): (...values: Values) => void {
  let timer: ReturnType<typeof setTimeout> | undefined
  let waiting: Values | undefined

  function rest() {
    timer = setTimeout(() => {
      timer = undefined
      if (!waiting) return
      const values = waiting
      waiting = undefined
      rest()
      action(...values)
    }, wait)
  }

  if (getCurrentScope()) {
    onScopeDispose(() => {
      clearTimeout(timer)
      waiting = undefined
    })
  }

  return (...values) => {
    if (timer !== undefined) {
      if (last) waiting = values
      return
    }
    rest()
    action(...values)
  }
}
