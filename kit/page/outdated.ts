/** From one look to the next, in ms: a bad line loses many parts in a row. */
const pause = 5000

/**
 * Calls `afresh` when a part of the page is gone for good, because the app has been built anew since the page was opened
 * and its build is kept nowhere any more. To ask for that part again would be in vain.
 */
export function whenOutdated(afresh: () => void): void {
  let lastLook = -pause
  addEventListener('partlost', async () => {
    if (performance.now() - lastLook < pause) return
    lastLook = performance.now()
    if (await isGone()) afresh()
  })
}

/** The page's own scripts name all others, so that they have other names whenever one of them has changed. */
async function isGone(): Promise<boolean> {
  const scripts = Array.from(document.querySelectorAll<HTMLScriptElement>('script[type=module][src]'))
  const answers = await Promise.allSettled(
    scripts.map(({ src }) => fetch(src, { method: 'HEAD', cache: 'no-store' })),
  )
  return answers.some((answer) => answer.status === 'fulfilled' && answer.value.status === 404)
}
