import { getCurrentScope, onScopeDispose } from 'vue'

/**
 * Runs `action` at once, then at most every `intervalMs`, each time with the arguments of the last call. With `last: false`,
 * calls during the interval are dropped. Stops with the component that created it.
 */
export function throttle<Arguments extends unknown[]>(
  intervalMs: number,
  action: (...args: Arguments) => void,
  { last = true } = {},
): (...args: Arguments) => void {
  let timer: ReturnType<typeof setTimeout> | undefined
  let pendingArgs: Arguments | undefined

  function startInterval() {
    timer = setTimeout(() => {
      timer = undefined
      if (!pendingArgs) return
      const args = pendingArgs
      pendingArgs = undefined
      startInterval()
      action(...args)
    }, intervalMs)
  }

  if (getCurrentScope()) {
    onScopeDispose(() => {
      clearTimeout(timer)
      pendingArgs = undefined
    })
  }

  return (...args) => {
    if (timer !== undefined) {
      if (last) pendingArgs = args
      return
    }
    startInterval()
    action(...args)
  }
}
