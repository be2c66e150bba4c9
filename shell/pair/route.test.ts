/*
 * Checks which pair a page shows for its parameters: `_` and `-` also separate the coins, a
 * missing type means spot, and an empty symbol gives BTC/USDT.
 */
import { routes } from '@common/routes'
import { expect, test } from 'vitest'
import { selectedPairOf } from './route'

test.each([
  [{ symbol: 'ETH/BTC', symbolType: 'contract', priceScale: '4' }, ['ETH/BTC', 'contract', 4]],
  [{ symbol: 'ETH_USDT' }, ['ETH/USDT', 'spot', undefined]],
  [{ symbol: 'ETH-USDT', priceScale: 'undefined' }, ['ETH/USDT', 'spot', undefined]],
  [{ symbol: '' }, ['BTC/USDT', 'spot', undefined]],
])('a page opened with %j shows %j', (query, [symbol, type, priceScale]) => {
  expect(selectedPairOf(routes.markets.pair.read(query))).toEqual({ symbol, type, priceScale })
})
