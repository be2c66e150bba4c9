/*
 * Checks that the quotes store converts prices, marks favourites and keeps its last list when
 * responses stop. The rate and the favourites are loaded before the market list that shows them.
 */
import { expect, test } from 'vitest'
import { testPage } from '../testing'
import { useQuotesStore } from './quotesStore'

test('markets are listed in the user currency, with the favourites among them', async () => {
  // At a rate of 7 the price is 0.1 * 7 = 0.7, shown with 3 decimals as 0.700. The change of
  // 0.01236 is 1.236 percent, rounded to 1.24.
  const ticker = { symbol: 'BTC/USDT', usdRate: 0.1, priceScale: 3, chg: 0.01236 }
  let isDown = false
  testPage(({ url }) => {
    if (isDown) return undefined
    if (url.includes('/rate') || url.includes('exchange-rate')) return { body: { code: 0, data: '7' } }
    return {
      body: url.includes('/favourites')
        ? [{ symbol: 'ETH/USDT' }]
        : [ticker, { ...ticker, symbol: 'ETH/USDT' }],
    }
  })
  const quotes = useQuotesStore()
  const market = {
    marketApi: '/markets',
    customApi: '/favourites',
    typeofRecommend: 'recommendSpotList',
  } as const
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
  // From here on the handler gives no response, and the two markets must survive the failed
  // reload.
  isDown = true
  await quotes.getFormatMarketList(market)
  expect(quotes.spotMarketList).toHaveLength(2)
})
