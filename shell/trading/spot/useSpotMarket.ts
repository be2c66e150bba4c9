import { isRecord, rowsOf } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import type { Pair, SpotSymbol } from '@common/records/markets'
import type { Ref } from 'vue'
import { call } from '../../requests/exchange'
import { useTradedPair } from '../useTradedPair'

/** The pair on the spot tab. */
export const useSpotMarket = (pair: Readonly<Ref<Pair>>) =>
  useTradedPair<SpotSymbol>('spot', pair, {
    async ask(symbol) {
      const [terms, trades, book] = await Promise.all([
        call(markets.spotSymbolInfo, { symbol }),
        call(markets.spotTrades, { symbol, size: 1 }),
        call(markets.spotPlateMini, { symbol }),
      ])
      if (!isRecord(terms)) return undefined
      const price = rowsOf(trades, 'direction')?.[0]?.price
      return {
        terms,
        prices: price ? { last: price, mark: price } : undefined,
        book: isRecord(book) ? book : undefined,
      }
    },
    opensAt: ({ onlineTime }) => onlineTime,
  })
