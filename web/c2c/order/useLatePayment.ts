import { tradeStatus } from '@common/records/c2c/trades'
import { computed, shallowRef, watch } from 'vue'
import type { useTrade } from './useTrade'

/** A buyer who comes back from his bank, or says that he has paid, may find that the order ended without his money. */
export function useLatePayment({ trade, standing }: Pick<ReturnType<typeof useTrade>, 'trade' | 'standing'>) {
  const mayHavePaid = shallowRef(false)
  const { expired, cancelled } = tradeStatus

  // A buyer who cancels it himself has just said that he hasn't paid.
  watch(standing, (_, before) => {
    if (before?.view === 'pay' && trade.value?.orderStatus === expired) mayHavePaid.value = true
  })

  return {
    isTooLate: computed(
      () => mayHavePaid.value && [expired, cancelled].some((status) => status === trade.value?.orderStatus),
    ),
    saysPaid: () => void (mayHavePaid.value = true),
  }
}
