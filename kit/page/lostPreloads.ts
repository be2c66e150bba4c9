/**
 * WebKit never retries a file whose preload has failed, not even after a reload, unless another kind of request for the same
 * file resets that state.
 *
 * The build inlines this function at the top of every page, so it can't use anything outside itself.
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
