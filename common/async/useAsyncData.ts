import { computed, onScopeDispose, reactive, shallowRef, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { succeeded, isLoginRequired, type Envelope } from '../backend/endpoint'
import { memberId, onReconnect } from '../runtime/runtime'
import { staleGuard } from './staleGuard'
import { pauseAfter } from '../time/pauses'
import { useFailures } from './useFailures'
import { usePolling } from './usePolling'

export interface AsyncData<Data = unknown> {
  readonly state: 'loading' | 'failed' | 'there'
  /** What has come, where `load` resolves to an answer that has it. It stays until there is something newer. */
  readonly data: Data | undefined
  /** Why it was refused; empty for a bad line. */
  readonly reason: string
  /** The exchange answers this only to a member who is logged in. */
  readonly needsLogin: boolean
  /** The user doesn't want to wait. */
  again(): Promise<unknown>
  /** Asks for what has come before; what hasn't is on its way. */
  renew(): Promise<unknown>
  /** What has come is asked for again so many ms after each answer, as long as there is a number and somebody can see it. */
  keepFresh(every: MaybeRefOrGetter<number | undefined>): void
}

/**
 * What a screen can't do without until it has come once: a list, a wallet, the terms of a pair. Every first load goes
 * this way, so that none waits for good.
 *
 *     const order = useFirstLoad(() => call(orders.detail, { id }))
 *     …
 *     <Loaded v-slot="{ data }" :load="order"><OrderFacts :order="data" /></Loaded>
 *
 *     const wallets = useFirstLoad(loadWallets)
 *     …
 *     <NoRows v-if="!rows.length" :load="wallets" />
 *
 * `load` resolves to the answer, or tells whether it went well and keeps what has come by itself. It is called when the
 * page is shown, again after a failure in ever longer steps, and at once when the line is back. One lost answer alone is
 * nobody's business; from the second on the state says so. A refusal is told at once.
 *
 * `about` is what the answer belongs to: another member or pair starts afresh, and without one nothing is asked. What is
 * the member's own says `memberId`: a guest is led to the log-in.
 * `mayEnd`: an order, say, that asks people to act. When the exchange no longer answers for it, twice in a row, it isn't
 * shown any more. All else stays as it was while its renewal is refused, and everything does while answers get lost.
 * After an outage it renews what has come by itself. When else to do so is up to the screen: `usePageVisibility().onReturn(order.renew)`, `order.keepFresh(5000)`.
 */
export function useAsyncData<Data>(
  load: () => Promise<boolean | Envelope<Data>>,
  about: () => unknown = () => true,
  { mayEnd = false } = {},
): AsyncData<Data> {
  const isThere = shallowRef(false)
  const data = shallowRef<Data>()
  const failures = useFailures()
  const freshness = shallowRef<MaybeRefOrGetter<number | undefined>>()
  /** How often in a row the exchange hasn't answered for what is shown. */
  const doubts = shallowRef(0)
  /** How many attempts it takes to renew what is from before an outage; 0 when nothing is. */
  const renewals = shallowRef(0)
  const next = staleGuard()
  let turn = 0

  const needsLogin = () =>
    (about === memberId || isLoginRequired(failures.refusal)) && memberId() === undefined && !isThere.value

  async function ask(): Promise<void> {
    const mine = turn
    const isWanted = next()
    const outcome = await load()
    if (mine !== turn || !isWanted()) return
    const answer = typeof outcome === 'boolean' ? undefined : outcome
    if (answer ? succeeded(answer) && answer.data != null : outcome) {
      isThere.value = true
      data.value = answer?.data
      failures.clear()
      doubts.value = renewals.value = 0
    } else if (!isThere.value) failures.add(outcome)
    else if (mayEnd && answer && !answer.isLost && !isLoginRequired(answer) && ++doubts.value > 1) {
      forget()
      failures.add(answer)
    }
    if (renewals.value) renewals.value++
  }

  function forget(): void {
    isThere.value = false
    data.value = undefined
    doubts.value = renewals.value = 0
    failures.clear()
  }

  watch(
    about,
    (next, last) => {
      const isAsking = last !== undefined && !isThere.value
      turn++
      forget()
      if (isAsking && next !== undefined) askAfresh()
    },
    { flush: 'sync' },
  )

  function pause(): number | undefined {
    if (about() === undefined || needsLogin()) return undefined
    if (!isThere.value) return pauseAfter(failures.count)
    const attempts = doubts.value || renewals.value
    return attempts ? pauseAfter(attempts) : toValue(freshness.value)
  }

  const { askNow, askAfresh } = usePolling(
    async () => void ((!isThere.value || pause() !== undefined) && (await ask())),
    pause,
  )
  onScopeDispose(onReconnect(() => void (renewals.value = isThere.value ? 1 : 0)))

  return reactive({
    state: computed(() => (isThere.value ? 'there' : failures.areNews ? 'failed' : 'loading')),
    data,
    reason: computed(() => failures.reason),
    needsLogin: computed(needsLogin),
    again() {
      failures.count = Math.min(failures.count, 1)
      failures.refusal = undefined
      return askNow()
    },
    renew: () => (isThere.value ? ask() : askNow()),
    keepFresh: (every: typeof freshness.value) => void (freshness.value = every),
  }) as AsyncData<Data>
}
