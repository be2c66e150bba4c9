import { reactive } from 'vue'
import { showOutcome } from '../async/outcome'
import { wallets } from '../backend/wallets'
import { call } from '../runtime/runtime'
import { translate } from '../texts/translate'

type Id = number | string

/**
 * Takes a withdrawal back that the exchange hasn't reviewed yet. `CancelWithdrawal` asks whether it is meant; `done` is
 * called once it is cancelled, and when nobody can tell. `renew` asks for the one that is past it already.
 */
export function useCancelWithdrawal(done: () => void, renew = done) {
  const cancelling = reactive({
    /** The withdrawal that is asked about. */
    id: undefined as Id | undefined,
    busy: false,

    async confirm(): Promise<void> {
      const { id, busy } = cancelling
      if (id === undefined || busy) return
      cancelling.busy = true
      const answer = await call(wallets.withdrawCancel, { id })
      cancelling.busy = false
      const isDone = showOutcome(answer, translate('withdraw.cancelled'))
      cancelling.id = undefined
      if (isDone || answer.isUnknown) done()
      else renew()
    },
  })
  return cancelling
}

export type Cancelling = ReturnType<typeof useCancelWithdrawal>
