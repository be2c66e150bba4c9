/** On a bad network many chunks fail in a row. */
const minCheckIntervalMs = 5000

/** Calls back when a chunk can't be loaded any more because the server no longer has the build that the page is from. */
export function whenOutdated(onOutdated: () => void): void {
  let lastCheck = -minCheckIntervalMs
  addEventListener('chunkerror', async () => {
    if (performance.now() - lastCheck < minCheckIntervalMs) return
    lastCheck = performance.now()
    if (await isBuildGone()) onOutdated()
  })
}

/** Names contain a hash of the content. The page's scripts refer to all others, so theirs change with every build. */
async function isBuildGone(): Promise<boolean> {
  const scripts = Array.from(document.querySelectorAll<HTMLScriptElement>('script[type=module][src]'))
  const responses = await Promise.allSettled(
    scripts.map(({ src }) => fetch(src, { method: 'HEAD', cache: 'no-store' })),
  )
  return responses.some((response) => response.status === 'fulfilled' && response.value.status === 404)
}
