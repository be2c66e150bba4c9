import { contracts, type ContractStart } from '@common/backend/contracts'
import { succeeded } from '@common/backend/endpoint'
import type { Pair } from '@common/records/markets'
import type { Ref } from 'vue'
import { call } from '../../requests/exchange'
import { useTradedPair } from '../useTradedPair'

/** The contract on a pair. */
export const useContractMarket = (pair: Readonly<Ref<Pair>>) =>
  useTradedPair<ContractStart>('contract', pair, {
    async ask(symbol, tell) {
      const answer = await call(contracts.start, { symbol })
      if (!succeeded(answer) || !answer.data) return answer
      const { price, close, orderBook, feePercent } = answer.data
      tell({
        prices: { last: price, mark: close, funding: feePercent },
        book: { bid: { items: orderBook.bid }, ask: { items: orderBook.ask } },
      })
      return answer
    },
    opensAt: ({ openTime }) => openTime,
  })
