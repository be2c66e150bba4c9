/** A request that takes longer may never end, and no longer blocks preloading. */
const maxPauseMs = 8000

const pendingLoads = new Set<object>()
const resumeListeners: (() => void)[] = []

/**
 * Stops preloading until the returned function is called, so that it takes no bandwidth from a request that the user is
 * waiting for.
 */
export function pausePreloading(): () => void {
  const load = {}
  pendingLoads.add(load)
  const resume = () => {
    clearTimeout(timer)
    if (!pendingLoads.delete(load) || pendingLoads.size) return
    for (const resumeNext of resumeListeners.splice(0)) resumeNext()
  }
  const timer = setTimeout(resume, maxPauseMs)
  return resume
}

export const isPreloadingPaused = (): boolean => pendingLoads.size > 0

export const whenPreloadingAllowed = (): Promise<void> =>
  isPreloadingPaused() ? new Promise((resolve) => resumeListeners.push(resolve)) : Promise.resolve()
