/**
 * On a bad line some of the app may be lost, even half of the page itself, and no browser asks for it again. This does, as
 * soon as the line answers. What is only slow is waited for.
 *
 * The build writes it into the page before all else, so that it arrives with the first packet: it can use nothing but
 * itself.
 */
export function retryLostFiles(): void {
  const failures = Math.min(Number(sessionStorage.getItem('failures')), 4)
  let isLost = false
  let length = 0

  const hasStarted = () => document.querySelector('[data-v-app]')
  const isWhole = () => document.readyState !== 'loading' && document.getElementById('app')
  /** Since the last look. No browser says that a page has broken off, but it grows with each packet. */
  const hasGrown = () => length !== (length = document.documentElement.innerHTML.length)

  async function look(): Promise<void> {
    if (hasStarted()) return
    if (!hasGrown() || isLost) {
      const answers = await fetch('/', {
        method: 'HEAD',
        cache: 'no-store',
        // Most browsers keep other connections for these: what holds up the app's own doesn't hold up this.
        credentials: 'omit',
        signal: AbortSignal.timeout(5000 * 2 ** failures),
      }).then(
        ({ status }) => status < 500,
        () => false,
      )
      if (hasStarted()) return
      // How much of a script has come, nobody knows.
      isLost ||= isWhole() ? performance.now() > 10_000 * 2 ** failures : !hasGrown()
      // What is lost would keep its connections, and leave none for what is asked for next.
      if (isLost) stop()
      if (isLost && answers) {
        sessionStorage.setItem('failures', String(failures + 1))
        // When it goes on like this, not all phones at once: a server that has just come back isn't run over.
        setTimeout(() => location.reload(), 1000 * (2 ** failures - 1) * (0.5 + Math.random()))
        return
      }
    }
    setTimeout(look, 2000)
  }
  setTimeout(look, 2000)

  addEventListener(
    'error',
    ({ target }) => {
      isLost ||= target instanceof Element && target.matches('script,[rel=stylesheet]')
    },
    true,
  )
}
