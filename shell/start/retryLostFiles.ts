/**
 * Reloads the page when a bad line has lost a part of it: browsers don't retry by themselves. The build inlines this
 * function into the page, so it can't use anything outside itself.
 */
export function retryLostFiles(): void {
  const failures = Math.min(Number(sessionStorage.getItem('failures')), 4)
  let isLost = false
  let length = 0

  const hasStarted = () => document.querySelector('[data-v-app]')
  const isComplete = () => document.readyState !== 'loading' && document.getElementById('app')
  /** Browsers don't report an incomplete page, but its length grows with each packet. */
  const hasGrown = () => length !== (length = document.documentElement.innerHTML.length)

  const reachServer = (credentials: RequestCredentials, timeoutMs: number) =>
    fetch('/', {
      method: 'HEAD',
      cache: 'no-store',
      credentials,
      signal: AbortSignal.timeout(timeoutMs * 2 ** failures),
    }).then(
      ({ status }) => status < 500,
      () => false,
    )

  async function check(): Promise<void> {
    if (hasStarted()) return
    if (!hasGrown() || isLost) {
      // Without credentials, most browsers use a separate connection, which the app's own requests can't block.
      const isReachable = await reachServer('omit', 5000)
      if (hasStarted()) return
      // The progress of a script can't be observed, so a complete page gets a time limit.
      isLost ||= isComplete() ? performance.now() > 10_000 * 2 ** failures : !hasGrown()
      // Frees the connections of the lost files for the reload.
      if (isLost) stop()
      if (isLost && isReachable) {
        sessionStorage.setItem('failures', String(failures + 1))
        // Six is a browser's limit: closes idle connections that have fallen silent, on which the reload would hang.
        await Promise.all(Array.from({ length: 6 }, () => reachServer('include', 2000)))
        // Grows with each failure and is random, so that all phones together don't overload a restarted server.
        setTimeout(() => location.reload(), 1000 * (2 ** failures - 1) * (0.5 + Math.random()))
        return
      }
    }
    setTimeout(check, 2000)
  }
  setTimeout(check, 2000)

  addEventListener(
    'error',
    ({ target }) => {
      isLost ||= target instanceof Element && target.matches('script,[rel=stylesheet]')
    },
    true,
  )
}
