import { reactive } from 'vue'
import { showOutcome } from '../async/outcome'
import { wallets } from '../backend/wallets'
import { call } from '../runtime/runtime'
import { translate } from '../texts/translate'

type Id = number | string

/**
 * Cancels a withdrawal after a confirmation by `CancelWithdrawal`. Calls `onCancelled` after a success or an unknown outcome,
 * and `onRefused` when it is too late.
 */
export function useCancelWithdrawal(onCancelled: () => void, onRefused = onCancelled) {
  const cancelling = reactive({
    /** Set it to ask for the confirmation. */
    id: undefined as Id | undefined,
    busy: false,

    async confirm(): Promise<void> {
      const { id, busy } = cancelling
      if (id === undefined || busy) return
      cancelling.busy = true
      const response = await call(wallets.withdrawCancel, { id })
      cancelling.busy = false
      const isDone = showOutcome(response, translate('withdraw.cancelled'))
      cancelling.id = undefined
      if (isDone || response.isUnknown) onCancelled()
      else onRefused()
    },
  })
  return cancelling
}

export type Cancelling = ReturnType<typeof useCancelWithdrawal>
