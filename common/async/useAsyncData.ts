import { onScopeDispose, shallowRef, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { succeeded, isLoginRequired, type Envelope } from '../backend/endpoint'
import { memberId, onReconnect } from '../runtime/runtime'
import { retryDelay } from '../time/delays'
import { staleGuard } from './staleGuard'
import { useFailures, type LoadState } from './useFailures'
import { usePolling } from './usePolling'

export interface AsyncData<Data = unknown> extends Required<LoadState> {
  /** The last data that was loaded, also while a refresh runs or fails. Missing where `load` resolves with a boolean. */
  readonly data: Data | undefined
  refresh(): Promise<unknown>
  /** Refreshes the data this many ms after each response, while the page is visible and the interval is defined. */
  keepFresh(intervalMs: MaybeRefOrGetter<number | undefined>): void
}

/**
 * Loads what a page can't do without, and retries with growing delays until it has arrived.
 *
 *     const order = useAsyncData(() => call(orders.detail, { id }))
 *     <AsyncContent v-slot="{ data }" :load="order"><OrderDetails :order="data" /></AsyncContent>
 *
 * `load` resolves with an envelope, or with whether it has succeeded if it stores the data itself.
 *
 * A change of `topic`, such as a pair, drops the data. Without a topic nothing is loaded. Pass `memberId` for a member's own
 * data: a guest is asked to log in.
 *
 * With `mayEnd`, two refusals in a row remove the data: an order must not ask for a payment that is no longer due.
 */
export function useAsyncData<Data>(
  load: () => Promise<boolean | Envelope<Data>>,
  topic: () => unknown = () => true,
  { mayEnd = false } = {},
): AsyncData<Data> {
  const isLoaded = shallowRef(false)
  const data = shallowRef<Data>()
  const failures = useFailures()
  const refreshIntervalMs = shallowRef<MaybeRefOrGetter<number | undefined>>()
  const refusals = shallowRef(0)
  /** Attempts to refresh the data after a reconnect, the next one included; 0 once it is up to date. */
  const reconnectAttempts = shallowRef(0)
  const startRequest = staleGuard()
  let topicCount = 0

  const needsLogin = () =>
    (topic === memberId || isLoginRequired(failures.refusal)) && memberId() === undefined && !isLoaded.value

  async function request(): Promise<void> {
    const topicOfRequest = topicCount
    const isCurrent = startRequest()
    const outcome = await load()
    if (topicOfRequest !== topicCount || !isCurrent()) return
    const response = typeof outcome === 'boolean' ? undefined : outcome
    if (response ? succeeded(response) && response.data != null : outcome) {
      isLoaded.value = true
      data.value = response?.data
      failures.clear()
      refusals.value = reconnectAttempts.value = 0
    } else if (!isLoaded.value) failures.add(outcome)
    else if (mayEnd && response && !response.isLost && !isLoginRequired(response) && ++refusals.value > 1) {
      reset()
      failures.add(response)
    }
    if (reconnectAttempts.value) reconnectAttempts.value++
  }

  function reset(): void {
    isLoaded.value = false
    data.value = undefined
    refusals.value = reconnectAttempts.value = 0
    failures.clear()
  }

  watch(
    topic,
    (newTopic, oldTopic) => {
      const isRequestPending = oldTopic !== undefined && !isLoaded.value
      topicCount++
      reset()
      if (isRequestPending && newTopic !== undefined) restartPolling()
    },
    { flush: 'sync' },
  )

  function nextDelayMs(): number | undefined {
    if (topic() === undefined || needsLogin()) return undefined
    if (!isLoaded.value) return retryDelay(failures.count)
    const attempts = refusals.value || reconnectAttempts.value
    return attempts ? retryDelay(attempts) : toValue(refreshIntervalMs.value)
  }

  const { pollNow, restartPolling } = usePolling(
    async () => void ((!isLoaded.value || nextDelayMs() !== undefined) && (await request())),
    nextDelayMs,
  )
  onScopeDispose(onReconnect(() => void (reconnectAttempts.value = isLoaded.value ? 1 : 0)))

  return {
    get state() {
      return isLoaded.value ? 'loaded' : failures.isVisible ? 'failed' : 'loading'
    },
    get data() {
      return data.value
    },
    get reason() {
      return failures.reason
    },
    get needsLogin() {
      return needsLogin()
    },
    again() {
      failures.count = Math.min(failures.count, 1)
      failures.refusal = undefined
      return pollNow()
    },
    refresh: () => (isLoaded.value ? request() : pollNow()),
    keepFresh: (intervalMs) => void (refreshIntervalMs.value = intervalMs),
  }
}
