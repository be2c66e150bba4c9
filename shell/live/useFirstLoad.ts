import { pauseAfter } from '@common/pauses'
import { computed, reactive, shallowRef, watch } from 'vue'
import { usePolling } from './usePolling'

export interface FirstLoad {
  readonly state: 'loading' | 'failed' | 'there'
  /** The user doesn't want to wait. */
  again(): Promise<unknown>
  /** Asks for what has come before; what hasn't is on its way. */
  renew(): Promise<unknown>
}

/**
 * What a screen can't do without until it has come once: a list, a wallet, the terms of a pair. Every first load of a
 * native screen goes this way, so that none waits for good.
 *
 *     const orders = useFirstLoad(loadOrders, () => user.quonUserInfo.id)
 *     …
 *     <NoRows v-if="!rows.length" :load="orders" />
 *
 * `load` tells whether it went well. It is called when the page is shown, again after a failure in ever longer steps,
 * and at once when the line is back. One failure alone is nobody's business; from the second on the state says so.
 *
 * `about` is what the answer belongs to: another member or pair starts afresh, and without one nothing is asked.
 * When to renew what has come once is up to the screen.
 */
export function useFirstLoad(load: () => Promise<boolean>, about: () => unknown = () => true): FirstLoad {
  const isThere = shallowRef(false)
  const failures = shallowRef(0)
  let turn = 0

  async function attempt(): Promise<void> {
    if (isThere.value) return
    const mine = turn
    const went = await load()
    if (mine !== turn) return
    isThere.value = went
    if (!went) failures.value++
  }

  watch(
    about,
    (next, last) => {
      const isAsking = last !== undefined && !isThere.value
      turn++
      isThere.value = false
      failures.value = 0
      if (isAsking && next !== undefined) askAfresh()
    },
    { flush: 'sync' },
  )

  const { askNow, askAfresh } = usePolling(attempt, () =>
    isThere.value || about() === undefined ? undefined : pauseAfter(failures.value),
  )

  return reactive({
    state: computed(() => (isThere.value ? 'there' : failures.value > 1 ? 'failed' : 'loading')),
    again() {
      failures.value = Math.min(failures.value, 1)
      return askNow()
    },
    renew: () => (isThere.value ? load() : askNow()),
  })
}
