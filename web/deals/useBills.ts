import { wallets } from '@common/backend/wallets'
import { call } from '@common/halves/half'
import { accounts, type Figure } from '@common/records/wallets'
import { useNewest } from './useNewest'

/** Money that leaves the spot account leaves a bill, also where its answer gets lost. */
export function useBills(coinUnit: string) {
  const { look, tellAll } = useNewest({
    newest: async () => {
      const answer = await call(wallets.billList, {
        pageNo: 1,
        pageSize: 5,
        coinUnit,
        tradeType: accounts.spot,
      })
      return { ...answer, data: answer.data && { records: answer.data.content } }
    },
    keyOf: ({ createTime, amount }) => `${createTime} ${amount}`,
  })
  return {
    /** Has so much left since the last look? */
    hasLeft: (sum: Figure) => look(({ amount }) => Number(amount) === -Number(sum)),
    tellAll,
  }
}
