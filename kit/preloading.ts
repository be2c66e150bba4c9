/** In ms. What takes longer may never come, and holds up nothing any more. */
const longestWait = 8000

const awaited = new Set<object>()
const whenFree: (() => void)[] = []

/**
 * The app waits for something that comes over the line: until the returned function is called, nothing begins that the
 * user hasn't asked for yet. On a bad line it would take half of it away.
 */
export function pausePreloading(): () => void {
  const one = {}
  awaited.add(one)
  const letGo = () => {
    clearTimeout(timer)
    if (!awaited.delete(one) || awaited.size) return
    for (const go of whenFree.splice(0)) go()
  }
  const timer = setTimeout(letGo, longestWait)
  return letGo
}

export const isPreloadingPaused = (): boolean => awaited.size > 0

export const whenPreloadingAllowed = (): Promise<void> =>
  isPreloadingPaused() ? new Promise((resolve) => whenFree.push(resolve)) : Promise.resolve()
