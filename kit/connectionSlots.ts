/**
 * WebKit allows six connections per host, for the app and its web views together. Relayed requests use at most four, so a
 * silent back end can't block the search for another line or the app's own files.
 */
const lockNames = ['lane 1', 'lane 2', 'lane 3', 'lane 4']

/** Other browsers have separate connections for urgent requests, and HTTP/2 needs only one for all. */
function hasFewConnections(): boolean {
  const { navigator, top } = globalThis // both are missing in tests
  if (!navigator?.vendor?.startsWith('Apple') || !('locks' in navigator)) return false
  const [navigation] = (top ?? window).performance.getEntriesByType(
    'navigation',
  ) as PerformanceNavigationTiming[]
  return navigation?.nextHopProtocol === 'http/1.1'
}

/** Sends as soon as a slot is free. The browser frees the slots of a closed web view. */
export function withConnectionSlot<Value>(send: () => Promise<Value>, signal?: AbortSignal): Promise<Value> {
  if (!hasFewConnections()) return send()
  return new Promise((resolve, reject) => {
    const wait = new AbortController()
    signal?.addEventListener('abort', () => {
      wait.abort()
      reject(signal.reason)
    })
    const start = async () => {
      // Two slots may become free at once.
      if (wait.signal.aborted) return
      wait.abort()
      await send().then(resolve, reject)
    }
    for (const lockName of lockNames)
      navigator.locks.request(lockName, { signal: wait.signal }, start).catch(() => {})
  })
}
