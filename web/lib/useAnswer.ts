import { type Envelope, succeeded } from '@common/backend/endpoint'
import { latest } from '@common/latest'
import { pauseAfter } from '@common/pauses'
import { onScopeDispose, reactive, shallowRef } from 'vue'
import { useLanguage } from './useLanguage'
import { whenShown } from './whenShown'

/**
 * What a screen can't do without until it has come once. `Answered` shows it, or why it isn't there. A lost line is tried
 * again by itself; what has come stays until there is something newer.
 *
 *     const terms = useAnswer(() => call(markets.contractSpecification, { symbol }))
 *     <Answered v-slot="{ data }" :answer="terms">{{ data.settleCoin }}</Answered>
 */
export function useAnswer<Data>(ask: () => Promise<Envelope<Data>>) {
  const { t } = useLanguage()
  const data = shallowRef<Data>()
  const reason = shallowRef('')
  const next = latest()
  let attempts = 0
  let retry: ReturnType<typeof setTimeout> | undefined

  /** Asks anew, behind what is shown. */
  async function renew(): Promise<void> {
    clearTimeout(retry)
    const isWanted = next()
    const answer = await ask()
    if (!isWanted()) return
    if (succeeded(answer) && answer.data != null) {
      data.value = answer.data
      reason.value = ''
      attempts = 0
    } else {
      reason.value = succeeded(answer) ? t('no_data') : answer.msg || t('czsb')
      if (answer.isLost) retry = setTimeout(renew, pauseAfter(++attempts))
    }
  }

  /** Somebody doesn't want to wait. */
  function again(): Promise<void> {
    reason.value = ''
    return renew()
  }

  const renewMissing = () => void (data.value === undefined && renew())
  addEventListener('online', renewMissing)
  whenShown(renewMissing)
  onScopeDispose(() => {
    clearTimeout(retry)
    removeEventListener('online', renewMissing)
  })
  void renew()

  return reactive({ data, reason, renew, again })
}

export type Answer<Data> = Pick<ReturnType<typeof useAnswer<Data>>, 'reason' | 'again'> & { data?: Data }
