/**
 * WebKit never again asks for a file that it has lost while it was fetching it ahead: its scripts fail without it, even
 * after a new start of the page. Another kind of request for the same file makes it forget that.
 *
 * The build writes this into every page, before all that is fetched; it can use nothing but itself.
 */
export function forgetLostPreloads(): void {
  addEventListener(
    'error',
    ({ target }) => {
      if (target instanceof HTMLLinkElement && target.rel.endsWith('preload'))
        fetch(target.href, { method: 'HEAD' }).catch(() => {})
    },
    true,
  )
}
