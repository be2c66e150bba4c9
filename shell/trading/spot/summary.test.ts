/*
 * Follows drafts through the whole calculation: `createSummary` derives quantity, value and
 * limits, then the checks and the request are built on that summary. The cases share one set of
 * terms and one balance, and override just what they are about. Expected numbers are compared as
 * text, so a wrong last decimal or a rounding residue fails the test.
 */
import { describe, expect, test } from 'vitest'
import { marketOrder } from '../order'
import { emptyDraft, type OrderDraft } from './draft'
import { isCovered, findProblem } from './problem'
import { estimateGain, createOrder, differingTotal, orderTotal } from './request'
import { createSummary, type OrderContext } from './summary'

/**
 * Quantities have steps of 0.0001, and a maximum volume of 0 sets no limit.
 */
const terms = { coinScale: 4, baseCoinScale: 4, minTurnover: 10, maxVolume: 0 }
/**
 * The coin balance has one decimal more than a quantity may have, so selling all of it must give
 * 2.3456.
 */
const context: OrderContext = { terms, lastPrice: 100, balance: { quote: 250, coin: 2.34567 } }
/**
 * Fields that a case doesn't name come from the empty draft: a limit purchase counted in coins.
 */
const draft = (fields: Partial<OrderDraft>): OrderDraft => ({ ...emptyDraft, ...fields })
const sells = { side: 'SELL' } as const
const atMarket = { kind: marketOrder } as const

// An `undefined` maximum is unknown, while '0' means that nothing can be bought. At a price of 3,
// the maximum 250 / 3 is rounded down to 83.3333, but the minimum 10 / 3 is rounded up to 3.3334,
// since 3.3333 would be worth less than 10.
test.each<
  [string, Partial<OrderDraft>, Partial<OrderContext>, maxAmount: string | undefined, minAmount: string]
>([
  ['for the whole balance', { price: '100' }, {}, '2.5', '0.1'],
  ['at an entered price', { price: '3' }, {}, '83.3333', '3.3334'],
  ['at the market, ignoring the price field', { ...atMarket, price: '3' }, {}, '2.5', '0.1'],
  ['without an entered price', { price: '' }, {}, '2.5', '0.1'],
  ['without any price', { price: '' }, { lastPrice: 0 }, undefined, '0'],
  ['without any price or balance', {}, { lastPrice: 0, balance: { quote: 0, coin: 0 } }, '0', '0'],
  ['before the balance is known', { price: '100' }, { balance: undefined }, undefined, '0.1'],
  ['for selling', { ...sells, price: '3' }, {}, '2.3456', '3.3334'],
])('the maximum and minimum %s', (_, fields, changes, maxAmount, minAmount) => {
  const summary = createSummary(draft(fields), { ...context, ...changes })
  expect([summary.maxAmount?.toString(), summary.minAmount.toString()]).toEqual([maxAmount, minAmount])
})

describe('an amount in one unit gives the other', () => {
  const value = { unit: 1 } as const
  const highBalance = { balance: { quote: 1000, coin: 1 } }
  // Here one step of the quantity, 0.00001, is worth 0.60, so rounding shows clearly in the value.
  const btc = { terms: { ...terms, coinScale: 5, baseCoinScale: 2 }, lastPrice: 60_000 }
  // 250 at a price of 3 would round up to 83.3334, which costs 250.0002, so it is held at the
  // affordable 83.3333. 250.01 exceeds the balance anyway and keeps its rounded-up 83.3367. Half
  // of 2.34567 coins is 1.172835, cut to 1.1728 and worth 117.28.
  test.each<[Partial<OrderDraft>, Partial<OrderContext>, quantity: string, value: string]>([
    [{ price: '100', amount: '0.5' }, {}, '0.5', '50'],
    [{ price: '3', amount: '10', ...value }, {}, '3.3334', '10'],
    [{ price: '3', amount: '250', ...value }, {}, '83.3333', '250'],
    [{ price: '3', amount: '250.01', ...value }, {}, '83.3367', '250.01'],
    [{ price: '', amount: '0.5' }, { lastPrice: 400 }, '0.5', '200'],
    [{ price: '100', percent: 50 }, {}, '1.25', '125'],
    [{ ...sells, price: '100', percent: 50 }, {}, '1.1728', '117.28'],
    // 1,000 USDT buy the same with every unit and scale.
    [{ price: '60000', percent: 100 }, { ...btc, ...highBalance }, '0.01666', '1000'],
    [{ ...atMarket, ...value, percent: 100 }, { ...btc, ...highBalance }, '0.01666', '1000'],
    [{ ...atMarket, percent: 100 }, { ...btc, ...highBalance }, '0.01666', '999.6'],
    [{ ...atMarket, ...value, ...sells, amount: '100' }, { lastPrice: 800 }, '0.125', '100'],
    [{ ...atMarket, ...value, ...sells, amount: '10' }, { lastPrice: 3 }, '3.3333', '10'],
    // 100% sells the whole balance in either unit.
    [{ ...atMarket, ...value, ...sells, percent: 100 }, { lastPrice: 333.33 }, '2.3456', '781.85'],
    [{ amount: '5', ...value }, { lastPrice: 0 }, '0', '5'],
    [{ amount: '.' }, {}, '0', '0'],
  ])('%o with %o: %s for %s', (fields, changes, quantity, total) => {
    const summary = createSummary(draft(fields), { ...context, ...changes })
    expect([summary.quantity.toString(), summary.value.toString()]).toEqual([quantity, total])
  })
})

describe('the first problem', () => {
  // Worth 100 at a limit of 100, well above the minimum of 10.
  const valid = { price: '100', amount: '1' }
  const value = { ...atMarket, unit: 1 } as const
  // An empty market purchase reports the minimum of 10, but an empty sale, or a purchase without a
  // minimum, reports a missing amount. At a limit the minimum is 10 / 100 = 0.1 coins, so 0.0999
  // is too small and a value of 10 just passes.
  test.each<[Partial<OrderDraft>, Partial<typeof terms>, problem: unknown]>([
    [valid, {}, undefined],
    [{ ...value, amount: '5' }, {}, { is: 'small', limit: '10', unit: 1, field: 'amount' }],
    [{ ...value, amount: '' }, {}, { is: 'small', limit: '10', unit: 1, field: 'amount' }],
    [{ ...value, amount: '' }, { minTurnover: 0 }, { is: 'missing', field: 'amount' }],
    [{ ...atMarket, amount: '0.05' }, {}, { is: 'small', limit: '0.1', unit: 2, field: 'amount' }],
    [{ ...value, ...sells, amount: '' }, {}, { is: 'missing', field: 'amount' }],
    [{ ...value, ...sells, amount: '9.99' }, {}, { is: 'small', limit: '10', unit: 1, field: 'amount' }],
    [{ ...valid, amount: '' }, {}, { is: 'missing', field: 'amount' }],
    [{ ...valid, amount: '0.0999' }, {}, { is: 'small', limit: '0.1', unit: 2, field: 'amount' }],
    [{ ...valid, amount: '10', unit: 1 }, {}, undefined],
    [valid, { maxVolume: 0.5 }, { is: 'large', limit: '0.5', unit: 2, field: 'amount' }],
    [{ ...valid, kind: marketOrder }, { maxVolume: 0.5 }, undefined],
    [{ ...valid, price: '' }, {}, { is: 'missing', field: 'price' }],
    [{ ...valid, price: '0.' }, {}, { is: 'missing', field: 'price' }],
  ])('with %o and %o: %o', (fields, changes, problem) => {
    // The summary and the check must get the same limits, because the minimum quantity is derived
    // in the summary.
    const limits = { ...terms, ...changes }
    const order = draft(fields)
    expect(findProblem(order, createSummary(order, { ...context, terms: limits }), limits)).toEqual(problem)
  })

  test('a percentage of no balance leads to the funding options', () => {
    const order = draft({ price: '100', percent: 25 })
    // 0.004 / 100 is 0.00004 coins, which rounds down to 0. The balance isn't empty, yet it can't
    // buy a single step.
    const summary = createSummary(order, { ...context, balance: { quote: '0.004', coin: 0 } })
    expect(findProblem(order, summary, terms)).toEqual({ is: 'unaffordable' })
  })
})

// 2.5 coins at 100 cost exactly the 250 available, and one step more costs 250.01. A sale is
// measured against the balance cut to whole steps, so 2.3457 coins are too many.
test.each<[Partial<OrderDraft>, boolean]>([
  [{ price: '100', amount: '2.5' }, true],
  [{ price: '100', amount: '2.5001' }, false],
  [{ price: '3', amount: '250', unit: 1 }, true],
  [{ ...atMarket, amount: '2.5001' }, false],
  [{ ...sells, price: '100', amount: '2.3456' }, true],
  [{ ...sells, price: '100', amount: '2.3457' }, false],
])('is %o covered by 250 USDT and 2.34567 coins? %s', (fields, covered) => {
  const order = draft(fields)
  expect(isCovered(order, createSummary(order, context), context)).toBe(covered)
  // Without a balance, even the orders that were too large above count as covered.
  expect(isCovered(order, createSummary(order, context), {})).toBe(true)
})

// 0.3333 × 749.98 is 249.968334. Rounded to the nearest cent that would be 249.97, more than the
// balance of 249.9685, so the value is cut to 249.96 instead.
test.each<Partial<OrderDraft>>([
  { amount: '0.3333', price: '749.98' },
  { amount: '0.3333', kind: marketOrder },
  { percent: 100, kind: marketOrder },
])('%o, which needs the whole balance, is not refused because of rounding', (fields) => {
  const given = {
    terms: { ...terms, baseCoinScale: 2 },
    lastPrice: 749.98,
    balance: { quote: '249.9685', coin: 0 },
  }
  const summary = createSummary(draft(fields), given)
  expect([isCovered(draft(fields), summary, given), summary.value.toString()]).toEqual([true, '249.96'])
})

// 120 / 1207.3 is 0.09939…, rounded up to 0.0994 coins at a limit, and those cost 120.00562. A
// market order keeps the entered value as its total.
test.each<[Partial<OrderDraft>, lastPrice: number, total: string]>([
  // The smallest quantity of this value is worth a little more.
  [{ price: '1207.3', amount: '120', unit: 1 }, 1200, '120.00562'],
  [{ ...sells, price: '1207.3', amount: '120', unit: 1 }, 1200, '120.00562'],
  [{ ...atMarket, amount: '120', unit: 1 }, 1200, '120'],
])('%o at %d is confirmed with a total of %s', (fields, lastPrice, total) => {
  const order = { draft: draft(fields), values: createSummary(draft(fields), { ...context, lastPrice }) }
  expect(orderTotal(order).toString()).toBe(total)
})

// 0.00033 coins at 106,190 cost 35.0427, sent as 35.04, which buys 0.00032 after rounding down.
// Selling a value of 20 sends 0.00018 coins, and these bring 19.11.
test.each<[Partial<OrderDraft>, sent: string, received: string]>([
  [{ ...atMarket, amount: '0.00033' }, '35.04', '0.00032'],
  [{ ...atMarket, amount: '20', unit: 1 }, '20', '0.00018'],
  [{ ...atMarket, ...sells, amount: '20', unit: 1 }, '0.00018', '19.11'],
])('%o takes %s and brings about %s', (fields, sent, received) => {
  const btc = { terms: { ...terms, coinScale: 5, baseCoinScale: 2 }, lastPrice: 106_190 }
  const order = { draft: draft(fields), values: createSummary(draft(fields), { ...context, ...btc }) }
  expect(createOrder({ symbol: 'BTC/USDT', ...order }).amount).toBe(sent)
  expect(estimateGain(order, 5)?.toString()).toBe(received)
})

// 20 / 105,000 rounds up to 0.0002 coins, which cost 21. Entering 21 gives the same quantity
// without a difference, so there is nothing to point out.
test.each([
  ['20', '21'],
  ['21', undefined],
])('an entered total of %s shows the actual total %s', (amount, total) => {
  const fields = draft({ price: '105000', amount, unit: 1 })
  const btc = { ...context, terms: { ...terms, coinScale: 4 } }
  expect(differingTotal({ draft: fields, values: createSummary(fields, btc) })?.toString()).toBe(total)
})

// A market purchase sends its value, 0.5 × 400 = 200, while sales and limit orders send coins. The
// price of a market order is sent as the number 0, not as text.
test.each<[Partial<OrderDraft>, lastPrice: number, price: string | number, amount: string]>([
  [{ price: '100.50', amount: '10', unit: 1 }, 100, '100.5', '0.0996'],
  [{ ...atMarket, amount: '0.5' }, 400, 0, '200'],
  [{ ...atMarket, ...sells, amount: '0.5' }, 400, 0, '0.5'],
  [{ ...atMarket, ...sells, amount: '100', unit: 1 }, 800, 0, '0.125'],
])('%o at %d is sent with the price %s and the amount %s', (fields, lastPrice, price, amount) => {
  const order = draft(fields)
  const summary = createSummary(order, { ...context, lastPrice })
  // `toEqual` ignores properties that are undefined, so the absent `couponNo` needs no mention.
  expect(createOrder({ symbol: 'ETH/USDT', draft: order, values: summary })).toEqual({
    symbol: 'ETH/USDT',
    type: order.kind === marketOrder ? 'MARKET_PRICE' : 'LIMIT_PRICE',
    direction: order.side,
    price,
    amount,
  })
})
