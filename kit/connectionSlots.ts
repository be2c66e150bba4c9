/**
 * WebKit keeps six connections to a host, for all that the app and its web views ask: where a back end has fallen silent,
 * its requests soon hold them all, and neither the search for another line nor the app's own files get through. So no
 * more than this many of them are under way at once.
 */
const lanes = ['lane 1', 'lane 2', 'lane 3', 'lane 4']

/** Other browsers have connections apart for what overtakes, and HTTP/2 needs but one for all. */
function areFew(): boolean {
  const { navigator, top } = globalThis // none of them where tests run
  if (!navigator?.vendor?.startsWith('Apple') || !('locks' in navigator)) return false
  const [start] = (top ?? window).performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
  return start?.nextHopProtocol === 'http/1.1'
}

/** Runs a step as soon as a lane is free. A web view that is closed leaves its lanes by itself. */
export function withConnectionSlot<Value>(step: () => Promise<Value>, signal?: AbortSignal): Promise<Value> {
  if (!areFew()) return step()
  return new Promise((resolve, reject) => {
    const wait = new AbortController()
    signal?.addEventListener('abort', () => {
      wait.abort()
      reject(signal.reason)
    })
    const enter = async () => {
      // Two may have got free at once.
      if (wait.signal.aborted) return
      wait.abort()
      await step().then(resolve, reject)
    }
    for (const lane of lanes) navigator.locks.request(lane, { signal: wait.signal }, enter).catch(() => {})
  })
}
