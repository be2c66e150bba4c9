import { reactive } from 'vue'
import { dataOf, outcomeOfStep } from '../asking/outcome'
import { succeeded } from '../backend/endpoint'
import { wallets } from '../backend/wallets'
import { call, toast } from '../halves/half'
import { say } from '../texts/say'
import { statusOf } from './chainRecords'

type Id = number | string

/**
 * Takes a withdrawal back that the exchange hasn't reviewed yet. `CancelWithdrawal` asks whether it is meant; `done` is
 * called once it is cancelled, and when nobody can tell. `renew` asks for the one that is past it already.
 */
export function useCancelling(done: () => void, renew = done) {
  const cancelling = reactive({
    /** The withdrawal that is asked about. */
    id: undefined as Id | undefined,
    busy: false,

    async confirm(): Promise<void> {
      const { id, busy } = cancelling
      if (id === undefined || busy) return
      cancelling.busy = true
      const answer = await outcomeOfStep(call(wallets.withdrawCancel, { id }), () => isCancelled(id))
      cancelling.busy = false
      const isDone = succeeded(answer)
      toast(isDone ? say('withdraw.cancelled') : answer.msg || say('czsb'))
      cancelling.id = undefined
      if (isDone || answer.isUnknown) done()
      else renew()
    },
  })
  return cancelling
}

async function isCancelled(id: Id): Promise<boolean | undefined> {
  const now = await dataOf(call(wallets.withdrawDetail, { id }))
  return now && statusOf('withdrawal', now)?.end === 'cancelled'
}

export type Cancelling = ReturnType<typeof useCancelling>
