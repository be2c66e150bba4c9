import { reactive } from 'vue'
import { type Envelope, succeeded } from '../backend/endpoint'
import { wallets } from '../backend/wallets'
import type { Half } from '../half'
import { say } from '../texts/say'

type Id = number | string

/**
 * Takes a withdrawal back that nobody has reviewed yet. `CancelWithdrawal` asks whether it is meant; `done` is called
 * once it is cancelled, and when nobody can tell.
 */
export function useCancelling({ call, toast }: Half, done: () => void) {
  const cancelling = reactive({
    /** The withdrawal that is asked about. */
    id: undefined as Id | undefined,
    busy: false,

    async confirm(): Promise<void> {
      const { id, busy } = cancelling
      if (id === undefined || busy) return
      cancelling.busy = true
      const answer = await call(wallets.withdrawCancel, { id }).catch(lost)
      cancelling.busy = false
      const isDone = succeeded(answer)
      if (answer.isLost) toast(say('outcomeUnknown'))
      else toast(isDone ? say('withdraw.cancelled') : answer.msg || say('czsb'))
      if (!isDone && !answer.isLost) return
      cancelling.id = undefined
      done()
    },
  })
  return cancelling
}

/** One half's calls say by themselves that no answer has come, the other's fail. */
const lost = (): Envelope => ({ code: 500, isLost: true })

export type Cancelling = ReturnType<typeof useCancelling>
