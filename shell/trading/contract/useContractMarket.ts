/*
 * Loads a contract's terms with the start request and turns the same response into the first
 * prices and order book, which it hands to useTradedPair through onData.
 */
import { contracts, type ContractStart } from '@common/backend/contracts'
import { succeeded } from '@common/backend/endpoint'
import type { Pair } from '@common/records/markets'
import type { Ref } from 'vue'
import { call } from '../../requests/exchange'
import { useTradedPair } from '../useTradedPair'

export const useContractMarket = (pair: Readonly<Ref<Pair>>) =>
  useTradedPair<ContractStart>('contract', pair, {
    async fetchTerms(symbol, onData) {
      const response = await call(contracts.start, { symbol })
      // A failed or empty response goes back without calling onData, so no prices are made from
      // it.
      if (!succeeded(response) || !response.data) return response
      const { price, close, orderBook, feePercent } = response.data
      onData({
        prices: { last: price, mark: close, funding: feePercent },
        book: { bid: { items: orderBook.bid }, ask: { items: orderBook.ask } },
      })
      return response
    },
    opensAt: ({ openTime }) => openTime,
  })
