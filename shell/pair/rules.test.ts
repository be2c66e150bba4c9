/*
 * Checks the rules by which the pair page turns exchange data and page parameters into what it
 * shows: the order book, the latest trades, the daily change, the coin's description and the
 * chosen pair. The tests pass plain values to functions and compare the results, so they share no
 * changing state and can run in any order.
 */
import type { LatestTrade, Thumb } from '@common/records/markets'
import { describe, expect, test } from 'vitest'
import { descriptionOf } from './description'
import { deepData, dotColumns, formatAmount, formatDot } from './orderBook'
import { priceObjectOf } from './priceObject'
import { chosenBy } from './route'
import { joined, withNews } from './trades'

describe('the order book', () => {
  test.each([
    [2, ['0.01', '0.1', '1', '10', '100']],
    [0, ['1', '10', '100', '1000', '10000']],
  ])('%i decimals offer the steps %j', (priceScale, steps) => {
    // Each step is ten times the one before, starting with the smallest that the decimals allow:
    // 0.01 for two, 1 for none.
    expect(dotColumns(priceScale)).toEqual(steps)
  })

  test.each([
    [65_437.8, '10', '65,430'],
    [1.2689, '0.01', '1.26'],
    [1.26, '0.1', '1.2'],
    [1.2, '0.001', '1.200'],
    [0.0000008364, '0.0000000001', '0.0000008364'],
  ])('%d lies in steps of %s at %s', (price, dot, step) => {
    // Prices are cut, not rounded to the nearest step: 1.2689 gives 1.26. Zeros fill up a finer
    // step, as in 1.200.
    expect(formatDot(price, dot)).toBe(step)
  })

  const row = (price: number, amount: number) => ({ price, amount })

  test('orders in one step are one line, and the book stays as long as it was', () => {
    const book = {
      bids: [row(65_439, 0.1), row(65_432.5, 0.2), row(65_429, 0.3)],
      asks: [row(65_441, 1.2)],
    }
    // 65,439 and 65,432.5 share the step 65,430, while 65,429 falls to 65,420. Three bids thus
    // fill two lines, and an empty third one keeps the length.
    expect(deepData(book, '10')).toEqual([
      {
        buyPrice: '65,430',
        buyAmount: 0.3, // and not 0.30000000000000004
        buyPercent: 25,
        sellPrice: '65,440',
        sellAmount: 1.2,
        sellPercent: 100,
      },
      { buyPrice: '65,420', buyAmount: 0.3, buyPercent: 25, sellPercent: 0 },
      { buyPercent: 0, sellPercent: 0 },
    ])
  })

  test.each([
    [0.246813, 'spot', '0.2468'],
    [2.5, 'spot', '2.5000'],
    [0.246813, 'contract', '0.24681'],
    [2.5, undefined, '2.5'],
    [25.12345, 'contract', '25.123'],
    [12_345.678, 'spot', '12.34K'],
    [12_345.678, 'contract', '12.34K'],
  ])('an amount of %d is written for %s as %s', (amount, type, text) => {
    // Amounts from 1000 are abbreviated for both types. Below that, spot keeps the given four
    // decimals with their zeros, while others get five decimals under 10 and three from there on.
    expect(formatAmount(amount, 4, type)).toBe(text)
  })
})

describe('the latest trades', () => {
  const at = (time: number): LatestTrade => ({ time, direction: 'BUY', price: 1, amount: 1 })
  const times = (trades: readonly LatestTrade[]) => trades.map(({ time }) => time)

  test('news come on top, the latest first, and push out the oldest', () => {
    expect(times(withNews([at(2), at(1)], [at(3), at(4), at(5)]))).toEqual([5, 4, 3, 2, 1])
    expect(
      withNews(
        Array.from({ length: 50 }, () => at(1)),
        [at(2)],
      ),
    ).toHaveLength(30)
  })

  test('what was heard while the list was on its way is neither lost nor told twice', () => {
    // 3 is in both lists but appears once, 1 is older than the latest loaded trade and is dropped,
    // so only 4 is added.
    expect(times(joined([at(3), at(2)], [at(4), at(3), at(1)]))).toEqual([4, 3, 2])
  })
})

test.each([
  [0.0125, '1.25'],
  [-0.016, '-1.60'],
  [-0.00001, '0.00'],
])('a change by %d is shown as %s percent', (chg, text) => {
  // A change of -0.00001 is -0.001 percent, for which `toFixed(2)` alone would give '-0.00'.
  expect(priceObjectOf({ chg } as Thumb).RiseAndFall).toBe(text)
})

const told = (...locales: string[]) =>
  JSON.stringify(locales.map((locale) => ({ locale, description: locale, fullName: 'Coin' })))

test.each([
  [told('en_US', 'zh_CN', 'ko_KR'), 'ko_kr', 'ko_KR'],
  [told('en_US', 'zh_CN'), 'zh_TW', 'zh_CN'],
  [told('en_US', 'zh_CN'), 'ko_KR', 'en_US'],
  [told('zh_CN'), 'ko_KR', undefined],
  ['<p>A coin</p>', 'ko_KR', '<p>A coin</p>'],
  ['2009', 'ko_KR', '2009'],
  [undefined, 'ko_KR', undefined],
])('of %s a reader of %s sees %s', (detailText, langCode, description) => {
  expect(descriptionOf({ detailText, name: 'Coin' }, langCode).description).toBe(description)
})

test.each([
  [{ symbol: 'ETH%2FBTC', symbolType: 'contract', priceScale: '4' }, ['ETH/BTC', 'contract', 4]],
  [{ symbol: 'ETH_USDT' }, ['ETH/USDT', 'spot', undefined]],
  [{ symbol: 'ETH-USDT', priceScale: 'undefined' }, ['ETH/USDT', 'spot', undefined]],
  [{ symbol: '' }, ['BTC/USDT', 'spot', undefined]],
])('a page opened with %j shows %j', (query, [symbol, type, priceScale]) => {
  // The scale arrives as text: '4' has to become a number, and 'undefined' has to count as no
  // scale.
  expect(chosenBy(query)).toEqual({ symbol, type, priceScale })
})
