import { computed, reactive, shallowRef } from 'vue'
import { succeeded, type Envelope } from '../backend/endpoint'
import { translate } from '../texts/translate'

/**
 * How often something that is asked for again and again has failed in a row, and what the user hears of it: one lost
 * answer alone is nobody's business, a refusal is told at once.
 */
export function useFailures() {
  const count = shallowRef(0)
  const refusal = shallowRef<Envelope>()
  const areNews = computed(() => count.value > 1 || refusal.value !== undefined)
  /** Why it was refused; empty for a bad line. */
  const reason = computed(() => {
    if (!refusal.value) return ''
    return succeeded(refusal.value) ? translate('no_data') : refusal.value.msg || translate('czsb')
  })

  return reactive({
    count,
    /** The last answer, unless that one got lost. */
    refusal,
    add(outcome?: boolean | Envelope): void {
      count.value++
      refusal.value = outcome && typeof outcome === 'object' && !outcome.isLost ? outcome : undefined
    },
    clear(): void {
      count.value = 0
      refusal.value = undefined
    },
    areNews,
    reason,
    /** What `NoRows` says in place of what isn't there. */
    asLoad: (isThere: () => boolean, again: () => Promise<unknown>) =>
      reactive({
        state: computed(() => (isThere() ? 'there' : areNews.value ? 'failed' : 'loading')),
        reason,
        again,
      }),
  })
}
