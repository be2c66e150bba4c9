/*
 * Supplies the spot requests for useTradedPair. Order book and last trade are passed on through
 * onData whenever they arrive, so neither delays the terms, which are the returned result.
 */
import { isBareRecord, rowsOf } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import type { Pair, SpotSymbol } from '@common/records/markets'
import type { Ref } from 'vue'
import { call } from '../../requests/exchange'
import { useTradedPair } from '../useTradedPair'

export const useSpotMarket = (pair: Readonly<Ref<Pair>>) =>
  useTradedPair<SpotSymbol>('spot', pair, {
    async fetchTerms(symbol, onData) {
      void call(markets.spotPlateMini, { symbol }).then((book) => isBareRecord(book) && onData({ book }))
      void call(markets.spotTrades, { symbol, size: 1 }).then((trades) => {
        const price = rowsOf(trades, 'direction')?.[0]?.price
        // Spot has no separate mark price here, so the last price fills both. A missing or zero
        // price is skipped.
        if (price) onData({ prices: { last: price, mark: price } })
      })
      const terms = await call(markets.spotSymbolInfo, { symbol })
      return isBareRecord(terms) ? { code: 0, data: terms } : { ...terms, data: undefined }
    },
    opensAt: ({ onlineTime }) => onlineTime,
  })
