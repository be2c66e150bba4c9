/*
 * Tests the quotes store against a fake backend that answers by path: an exchange rate, one
 * favourite and two tickers. Setting `isDown` later turns each answer into a lost response.
 */
import { expect, test } from 'vitest'
import type { Call } from '../backend/endpoint'
import { testRuntime } from '../runtime/testing'
import { createPinia, setActivePinia } from 'pinia'
import { useQuotesStore } from './quotesStore'

test('lists markets in the user’s currency, and marks the favourites', async () => {
  // At a rate of 7 the price 0.1 becomes "0.700" with 3 decimals, and the change 0.01236 becomes
  // 1.24 percent.
  const ticker = { symbol: 'BTC/USDT', usdRate: 0.1, priceScale: 3, chg: 0.01236 }
  let isDown = false
  setActivePinia(createPinia())
  testRuntime({
    call: (async ({ path }) => {
      if (isDown) return { code: 500, isLost: true }
      if (path.includes('exchange-rate')) return { code: 0, data: '7' }
      return path === '/favourites' ? [{ symbol: 'ETH/USDT' }] : [ticker, { ...ticker, symbol: 'ETH/USDT' }]
    }) as Call,
  })
  const quotes = useQuotesStore()
  const market = {
    marketApi: '/markets',
    customApi: '/favourites',
    typeofRecommend: 'recommendSpotList',
  } as const
  // The rate and the favourites come first, because the market list uses the values that the store
  // holds when its tickers arrive.
  await quotes.getCurrentCurrency()
  await quotes.getCustomList(market)
  await quotes.getFormatMarketList(market)
  expect(quotes.spotMarketList).toMatchObject([
    {
      coinCode: 'BTC/USDT',
      symbol: 'BTC',
      unit: 'USDT',
      currentPrice: '0.700',
      RiseAndFall: 1.24,
      isShoucang: false,
    },
    { coinCode: 'ETH/USDT', isShoucang: true },
  ])
  expect(quotes.recommendSpotList).toHaveLength(2)
  isDown = true
  await quotes.getFormatMarketList(market)
  // The lost response isn't a list, so the earlier two rows remain.
  expect(quotes.spotMarketList).toHaveLength(2)
})
