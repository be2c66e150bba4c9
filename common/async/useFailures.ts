import { computed, reactive, shallowRef } from 'vue'
import { succeeded, type Envelope } from '../backend/endpoint'
import { translate } from '../texts/translate'

export interface LoadState {
  readonly state: 'loading' | 'failed' | 'loaded'
  /** Why the exchange refused it; empty for a lost connection. */
  readonly reason?: string
  readonly needsLogin?: boolean
  again(): Promise<unknown>
}

/**
 * Counts the failures in a row of a repeated request. The user sees the second one: a single lost response is normal on a
 * phone. They see a refusal at once.
 */
export function useFailures() {
  const count = shallowRef(0)
  const refusal = shallowRef<Envelope>()
  const isVisible = computed(() => count.value > 1 || refusal.value !== undefined)
  const reason = computed(() => {
    if (!refusal.value) return ''
    return succeeded(refusal.value) ? translate('no_data') : refusal.value.msg || translate('czsb')
  })

  return reactive({
    count,
    refusal,
    add(outcome?: boolean | Envelope): void {
      count.value++
      refusal.value = outcome && typeof outcome === 'object' && !outcome.isLost ? outcome : undefined
    },
    clear(): void {
      count.value = 0
      refusal.value = undefined
    },
    isVisible,
    reason,
    toLoadState: (isLoaded: () => boolean, again: () => Promise<unknown>): LoadState => ({
      get state() {
        return isLoaded() ? 'loaded' : isVisible.value ? 'failed' : 'loading'
      },
      get reason() {
        return reason.value
      },
      again,
    }),
  })
}
