import { describe, expect, test } from 'vitest'
import { emptyEntry, type Entry, market } from './entry'
import { isCovered, problemWith } from './problem'
import { gainOf, newOrder, otherTotal, totalOf } from './request'
import { summaryOf, type OrderContext } from './summary'

const terms = { coinScale: 4, baseCoinScale: 4, minTurnover: 10, maxVolume: 0 }
const situation: OrderContext = { terms, lastPrice: 100, balance: { quote: 250, coin: 2.34567 } }
const entry = (entered: Partial<Entry>): Entry => ({ ...emptyEntry, ...entered })
const sells = { side: 'SELL' } as const
const atMarket = { kind: market } as const

test.each<[string, Partial<Entry>, Partial<OrderContext>, most: string | undefined, least: string]>([
  ['for the whole balance', { price: '100' }, {}, '2.5', '0.1'],
  ['at his own price', { price: '3' }, {}, '83.3333', '3.3334'],
  ['at the market, whatever stands in the price field', { ...atMarket, price: '3' }, {}, '2.5', '0.1'],
  ['without a price of his own', { price: '' }, {}, '2.5', '0.1'],
  ['when nobody knows a price', { price: '' }, { lastPrice: 0 }, undefined, '0'],
  [
    'when nobody knows a price, without money',
    {},
    { lastPrice: 0, balance: { quote: 0, coin: 0 } },
    '0',
    '0',
  ],
  ['before the balance is known', { price: '100' }, { balance: undefined }, undefined, '0.1'],
  ['of what he owns', { ...sells, price: '3' }, {}, '2.3456', '3.3334'],
])('what a member can trade %s', (_, entered, differently, most, least) => {
  const summary = summaryOf(entry(entered), { ...situation, ...differently })
  expect([summary.most?.toString(), summary.least.toString()]).toEqual([most, least])
})

describe('an amount in one unit gives that in the other', () => {
  const value = { unit: 1 } as const
  const rich = { balance: { quote: 1000, coin: 1 } }
  const btc = { terms: { ...terms, coinScale: 5, baseCoinScale: 2 }, lastPrice: 60_000 }
  test.each<[Partial<Entry>, Partial<OrderContext>, quantity: string, value: string]>([
    [{ price: '100', amount: '0.5' }, {}, '0.5', '50'],
    [{ price: '3', amount: '10', ...value }, {}, '3.3334', '10'],
    [{ price: '3', amount: '250', ...value }, {}, '83.3333', '250'],
    [{ price: '3', amount: '250.01', ...value }, {}, '83.3367', '250.01'],
    [{ price: '', amount: '0.5' }, { lastPrice: 400 }, '0.5', '200'],
    [{ price: '100', percent: 50 }, {}, '1.25', '125'],
    [{ ...sells, price: '100', percent: 50 }, {}, '1.1728', '117.28'],
    // 1,000 USDT buy what 1,000 USDT buy, in the decimals of the coin.
    [{ price: '60000', percent: 100 }, { ...btc, ...rich }, '0.01666', '1000'],
    [{ ...atMarket, ...value, percent: 100 }, { ...btc, ...rich }, '0.01666', '1000'],
    [{ ...atMarket, percent: 100 }, { ...btc, ...rich }, '0.01666', '999.6'],
    [{ ...atMarket, ...value, ...sells, amount: '100' }, { lastPrice: 800 }, '0.125', '100'],
    [{ ...atMarket, ...value, ...sells, amount: '10' }, { lastPrice: 3 }, '3.3333', '10'],
    // The whole is the whole, whatever it is counted in.
    [{ ...atMarket, ...value, ...sells, percent: 100 }, { lastPrice: 333.33 }, '2.3456', '781.85'],
    [{ amount: '5', ...value }, { lastPrice: 0 }, '0', '5'],
    [{ amount: '.' }, {}, '0', '0'],
  ])('%o with %o: %s for %s', (entered, differently, quantity, worth) => {
    const summary = summaryOf(entry(entered), { ...situation, ...differently })
    expect([summary.quantity.toString(), summary.value.toString()]).toEqual([quantity, worth])
  })
})

describe('the first thing that is wrong', () => {
  const whole = { price: '100', amount: '1' }
  const value = { ...atMarket, unit: 1 } as const
  test.each<[Partial<Entry>, Partial<typeof terms>, problem: unknown]>([
    [whole, {}, undefined],
    [{ ...value, amount: '5' }, {}, { is: 'small', than: '10', unit: 1, field: 'amount' }],
    [{ ...value, amount: '' }, {}, { is: 'small', than: '10', unit: 1, field: 'amount' }],
    [{ ...value, amount: '' }, { minTurnover: 0 }, { is: 'missing', field: 'amount' }],
    [{ ...atMarket, amount: '0.05' }, {}, { is: 'small', than: '0.1', unit: 2, field: 'amount' }],
    [{ ...value, ...sells, amount: '' }, {}, { is: 'missing', field: 'amount' }],
    [{ ...value, ...sells, amount: '9.99' }, {}, { is: 'small', than: '10', unit: 1, field: 'amount' }],
    [{ ...whole, amount: '' }, {}, { is: 'missing', field: 'amount' }],
    [{ ...whole, amount: '0.0999' }, {}, { is: 'small', than: '0.1', unit: 2, field: 'amount' }],
    [{ ...whole, amount: '10', unit: 1 }, {}, undefined],
    [whole, { maxVolume: 0.5 }, { is: 'large', than: '0.5', unit: 2, field: 'amount' }],
    [{ ...whole, kind: market }, { maxVolume: 0.5 }, undefined],
    [{ ...whole, price: '' }, {}, { is: 'missing', field: 'price' }],
    [{ ...whole, price: '0.' }, {}, { is: 'missing', field: 'price' }],
  ])('with %o and %o: %o', (entered, differently, problem) => {
    const limits = { ...terms, ...differently }
    const order = entry(entered)
    expect(problemWith(order, summaryOf(order, { ...situation, terms: limits }), limits)).toEqual(problem)
  })

  test('a share of nothing leads to funds', () => {
    const order = entry({ price: '100', percent: 25 })
    const summary = summaryOf(order, { ...situation, balance: { quote: '0.004', coin: 0 } })
    expect(problemWith(order, summary, terms)).toEqual({ is: 'unaffordable' })
  })
})

test.each<[Partial<Entry>, boolean]>([
  [{ price: '100', amount: '2.5' }, true],
  [{ price: '100', amount: '2.5001' }, false],
  [{ price: '3', amount: '250', unit: 1 }, true],
  [{ ...atMarket, amount: '2.5001' }, false],
  [{ ...sells, price: '100', amount: '2.3456' }, true],
  [{ ...sells, price: '100', amount: '2.3457' }, false],
])('is %o covered by 250 USDT and 2.34567 coins? %s', (entered, covered) => {
  const order = entry(entered)
  expect(isCovered(order, summaryOf(order, situation), situation)).toBe(covered)
  expect(isCovered(order, summaryOf(order, situation), {})).toBe(true)
})

test.each<Partial<Entry>>([
  { amount: '0.3333', price: '749.98' },
  { amount: '0.3333', kind: market },
  { percent: 100, kind: market },
])('%o, which the whole balance just pays for, isn’t refused for a rounded cent', (entered) => {
  const given = {
    terms: { ...terms, baseCoinScale: 2 },
    lastPrice: 749.98,
    balance: { quote: '249.9685', coin: 0 },
  }
  const summary = summaryOf(entry(entered), given)
  expect([isCovered(entry(entered), summary, given), summary.value.toString()]).toEqual([true, '249.96'])
})

test.each<[Partial<Entry>, lastPrice: number, total: string]>([
  // The smallest quantity that is worth so much is worth a little more.
  [{ price: '1207.3', amount: '120', unit: 1 }, 1200, '120.00562'],
  [{ ...sells, price: '1207.3', amount: '120', unit: 1 }, 1200, '120.00562'],
  [{ ...atMarket, amount: '120', unit: 1 }, 1200, '120'],
])('%o at %d is confirmed with a total of %s', (entered, lastPrice, total) => {
  const order = { entry: entry(entered), sums: summaryOf(entry(entered), { ...situation, lastPrice }) }
  expect(totalOf(order).toString()).toBe(total)
})

test.each<[Partial<Entry>, leaves: string, comes: string]>([
  [{ ...atMarket, amount: '0.00033' }, '35.04', '0.00032'],
  [{ ...atMarket, amount: '20', unit: 1 }, '20', '0.00018'],
  [{ ...atMarket, ...sells, amount: '20', unit: 1 }, '0.00018', '19.11'],
])('%o takes %s and brings about %s', (entered, leaves, comes) => {
  const btc = { terms: { ...terms, coinScale: 5, baseCoinScale: 2 }, lastPrice: 106_190 }
  const order = { entry: entry(entered), sums: summaryOf(entry(entered), { ...situation, ...btc }) }
  expect(newOrder({ symbol: 'BTC/USDT', ...order }).amount).toBe(leaves)
  expect(gainOf(order, 5)?.toString()).toBe(comes)
})

test.each([
  ['20', '21'],
  ['21', undefined],
])('who types a total of %s is told that %s leaves', (amount, total) => {
  const entered = entry({ price: '105000', amount, unit: 1 })
  const btc = { ...situation, terms: { ...terms, coinScale: 4 } }
  expect(otherTotal({ entry: entered, sums: summaryOf(entered, btc) })?.toString()).toBe(total)
})

test.each<[Partial<Entry>, lastPrice: number, price: string | number, amount: string]>([
  [{ price: '100.50', amount: '10', unit: 1 }, 100, '100.5', '0.0996'],
  [{ ...atMarket, amount: '0.5' }, 400, 0, '200'],
  [{ ...atMarket, ...sells, amount: '0.5' }, 400, 0, '0.5'],
  [{ ...atMarket, ...sells, amount: '100', unit: 1 }, 800, 0, '0.125'],
])('%o at %d is sent with the price %s and the amount %s', (entered, lastPrice, price, amount) => {
  const order = entry(entered)
  const summary = summaryOf(order, { ...situation, lastPrice })
  expect(newOrder({ symbol: 'ETH/USDT', entry: order, sums: summary })).toEqual({
    symbol: 'ETH/USDT',
    type: order.kind === market ? 'MARKET_PRICE' : 'LIMIT_PRICE',
    direction: order.side,
    price,
    amount,
  })
})
