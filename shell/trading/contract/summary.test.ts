/*
 * Runs drafts through `createSummary` and hands the result to `findProblem` or the two request
 * functions, so the figures are checked from the entered text up to the fields that are sent. The
 * cases change a few fields of an empty draft and of one shared context, in which 10 USDT pay for
 * 199 contracts at 500.
 */
import { describe, expect, test } from 'vitest'
import { marketOrder, triggerOrder } from '../order'
import { emptyDraft, type OrderDraft } from './draft'
import { findProblem } from './problem'
import { createClosingOrder, createOpeningOrder } from './request'
import { createSummary, type OrderContext } from './summary'

/**
 * One contract is worth 0.001 × 500 = 0.5 USDT and costs 0.05 margin plus 0.00025 fee. 10 /
 * 0.05025 is 199.004, so 199 contracts. Only SELL has something to close: 3 contracts opened at
 * 400, worth 0.4 USDT each.
 */
const context: OrderContext = {
  contract: { shareNumber: 0.001, openFee: 0.0005 },
  lastPrice: 500,
  bestPrice: { BUY: 500.1, SELL: 499.9 },
  leverage: 10,
  unit: 1,
  funds: 10,
  isTrial: false,
  positions: { BUY: { contracts: 0, openPrice: 0 }, SELL: { contracts: 3, openPrice: 400 } },
}
const doge = { shareNumber: 100, openFee: 0.0005 }
const draft = (fields: Partial<OrderDraft>): OrderDraft => ({ ...emptyDraft, ...fields })
const toText = (value?: { toString(): string }) => value?.toString()

describe('the maximum', () => {
  // At a limit of 250 a contract costs 0.025125 USDT to buy, so 398 fit, while selling is still
  // reckoned at 500. With the best price, buying uses 500.1, where 198.96 is cut to 198, and
  // selling uses the latest 500 because it is above 499.9.
  test.each<[string, Partial<OrderDraft>, Partial<OrderContext>, buy: string, sell: string]>([
    ['in contracts', { price: '500' }, {}, '199', '199'],
    ['in the coin', { price: '500' }, { unit: 2 }, '0.199', '0.199'],
    ['in USDT, rounded once', { price: '500' }, { unit: 3 }, '99.5', '99.5'],
    ['at the market, ignoring the price field', { kind: marketOrder, price: '250' }, {}, '199', '199'],
    ['below the latest price, where a sale needs more', { price: '250' }, {}, '398', '199'],
    ['at the best price of the other side', { hasBestPrice: true }, {}, '198', '199'],
    ['without money', { price: '500' }, { funds: 0 }, '0', '0'],
    ['without a price', {}, { lastPrice: 0 }, '0', '0'],
    ['to close', { isClosing: true }, {}, '0', '3'],
    ['to close, in USDT', { isClosing: true }, { unit: 3 }, '0', '1.2'],
  ])('%s', (_, fields, changes, buy, sell) => {
    const { BUY, SELL } = createSummary(draft(fields), { ...context, ...changes })
    expect([toText(BUY.maxAmount), toText(SELL.maxAmount)]).toEqual([buy, sell])
  })
})

test.each<[Partial<OrderDraft>, Partial<OrderContext>, amount: string, contracts: string, margin: string]>([
  [{ price: '500', amount: '20' }, {}, '20', '20', '1'],
  [{ price: '500', amount: '0.02' }, { unit: 2 }, '0.02', '20', '1'],
  [{ price: '500', amount: '10' }, { unit: 3 }, '10', '20', '1'],
  // Only whole contracts are opened and need margin.
  [{ price: '500', amount: '10.4' }, { unit: 3 }, '10.4', '20', '1'],
  [{ price: '500', percent: 50 }, {}, '99', '99', '4.95'],
  [{ price: '500', percent: 50 }, { unit: 2 }, '0.099', '99', '4.95'],
  [{ price: '500', percent: 100 }, { unit: 3 }, '99.5', '199', '9.95'],
  // 60 of 119 contracts with 100 coins each, not 6,069 coins.
  [{ price: '0.5', percent: 51 }, { unit: 2, contract: doge, funds: 600 }, '6000', '60', '300'],
  [{ price: '500' }, { isTrial: true, funds: 5 }, '99', '99', '4.95'],
])('%o with %o orders %s: %s contracts with %s USDT margin', (fields, changes, amount, contracts, margin) => {
  const { BUY } = createSummary(draft(fields), { ...context, ...changes })
  expect([toText(BUY.amount), toText(BUY.contracts), toText(BUY.margin)]).toEqual([amount, contracts, margin])
})

// Closing amounts in USDT count at the opening price of 400, not at the latest 500: 0.81 / 0.4 is
// 2.025, so 2 contracts. Half of 3 contracts is cut to 1.
test.each<[Partial<OrderDraft>, Partial<OrderContext>, contracts: string]>([
  [{ percent: 50 }, {}, '1'],
  [{ percent: 100 }, { unit: 3 }, '3'],
  [{ amount: '0.0029' }, { unit: 2 }, '2'],
  [{ amount: '0.81' }, { unit: 3 }, '2'],
  // 1.2345 is shown as 1.23 and means the whole position.
  [
    { amount: '1.23' },
    { unit: 3, positions: { ...context.positions, SELL: { contracts: 3, openPrice: 411.5 } } },
    '3',
  ],
])('closing %o with %o closes %s contracts', (fields, changes, contracts) => {
  const summary = createSummary(draft({ isClosing: true, ...fields }), { ...context, ...changes })
  expect(toText(summary.SELL.contracts)).toBe(contracts)
})

describe('the first problem', () => {
  const valid = { price: '500', amount: '10' }
  // 150 coins need the raised funds: with 10 USDT the maximum is 100 coins, and the order would
  // fail as unaffordable before its step is looked at. The limits 0.13 and 0.06 are 0.1234567 and
  // 0.05025 rounded up, so that the named amount is enough for one contract.
  test.each<[Partial<OrderDraft>, Partial<OrderContext>, problem: unknown]>([
    [valid, {}, undefined],
    [{ ...valid, kind: triggerOrder }, {}, { is: 'missing', field: 'triggerPrice' }],
    [{ ...valid, price: '' }, {}, { is: 'missing', field: 'price' }],
    [{ ...valid, price: '', hasBestPrice: true }, {}, undefined],
    [
      { ...valid, price: '', hasBestPrice: true },
      { bestPrice: { BUY: undefined, SELL: 499 } },
      { is: 'missing', field: 'price' },
    ],
    [{ ...valid, price: '', kind: marketOrder }, {}, undefined],
    [{ price: '500' }, {}, { is: 'missing', field: 'amount' }],
    [{ ...valid, amount: '200' }, {}, { is: 'unaffordable' }],
    [{ price: '500', percent: 100 }, {}, undefined],
    [{ price: '500', percent: 100 }, { funds: 0 }, { is: 'unaffordable' }],
    [{ ...valid, amount: '0' }, {}, { is: 'small', limit: '1', unit: 1, field: 'amount' }],
    [
      { price: '0.5', amount: '15' },
      { unit: 2, contract: doge },
      { is: 'small', limit: '100', unit: 2, field: 'amount' },
    ],
    [
      { price: '0.5', amount: '150' },
      { unit: 2, contract: doge, funds: 100 },
      { is: 'uneven', step: '100', unit: 2, field: 'amount' },
    ],
    [{ price: '123.4567', amount: '0.12' }, { unit: 3 }, undefined],
    [
      { price: '123.4567', amount: '0.11' },
      { unit: 3 },
      { is: 'small', limit: '0.13', unit: 3, field: 'amount' },
    ],
    [{ price: '500' }, { isTrial: true, funds: 0 }, { is: 'unpaid' }],
    [
      { price: '500' },
      { isTrial: true, funds: 0.05 },
      { is: 'small', limit: '0.06', unit: 3, field: 'amount' },
    ],
    [{ isClosing: true, price: '500', percent: 100 }, {}, { is: 'unclosable' }],
    [{ ...valid, hasTpSl: true, takeProfit: '501', stopLoss: '499' }, {}, undefined],
    [
      { ...valid, hasTpSl: true, takeProfit: '500' },
      {},
      { is: 'misplaced', target: 'takeProfit', belongs: 'above' },
    ],
    [
      { ...valid, hasTpSl: true, stopLoss: '510' },
      {},
      { is: 'misplaced', target: 'stopLoss', belongs: 'below' },
    ],
  ])('with %o and %o: %o', (fields, changes, problem) => {
    // The summary and `findProblem` must get the same context, or the funds and best prices
    // wouldn't belong to the compared amounts.
    const given = { ...context, ...changes }
    const order = draft(fields)
    expect(findProblem('BUY', order, createSummary(order, given), given)).toEqual(problem)
  })
})

test('sends the values that were entered', () => {
  // The summary is computed in the unit that the order states, because the size is sent in that
  // unit.
  const orderOf = (fields: Partial<OrderDraft>, side: 'BUY' | 'SELL', unit: 1 | 2 | 3 = 1) => ({
    side,
    unit,
    draft: draft(fields),
    userInput: emptyDraft,
    values: createSummary(draft(fields), { ...context, unit })[side],
    contract: {
      id: 7,
      symbol: 'BTC/USDT',
      coinSymbol: 'BTC',
      baseSymbol: 'USDT',
      shareNumber: 0.001,
      priceScale: 1,
    } as const,
    leverage: 10,
    positionModel: 1 as const,
  })
  // The empty stop loss must not be sent. `toEqual` treats an undefined field like an absent one.
  const targets = { hasTpSl: true, takeProfit: '600', stopLoss: '' }

  expect(createOpeningOrder(orderOf({ price: '500', percent: 100, ...targets }, 'BUY', 3))).toEqual({
    type: 1,
    contractCoinId: 7,
    entrustPrice: '500',
    leverage: 10,
    direction: 0,
    turnover: '99.5',
    takeProfitPrice: '600',
    positionModel: 1,
  })
  // The same targets are dropped here, as a trigger order doesn't carry them.
  expect(
    createOpeningOrder(
      orderOf({ kind: triggerOrder, price: '510', triggerPrice: '505', amount: '2', ...targets }, 'SELL'),
    ),
  ).toMatchObject({
    type: 2,
    entrustPrice: '510',
    triggerPrice: '505',
    volume: '2',
    direction: 1,
    takeProfitPrice: undefined,
  })
  // All 3 contracts are closed, and the size is in contracts although the selected unit is the
  // coin.
  expect(
    createClosingOrder(orderOf({ isClosing: true, kind: marketOrder, percent: 100 }, 'SELL', 2)),
  ).toEqual({
    type: 0,
    contractCoinId: 7,
    entrustPrice: 0,
    triggerPrice: 0,
    direction: 1,
    volume: '3',
    positionModel: 1,
  })
  // One contract is worth 0.500123 USDT: the displayed 0.50 would buy none.
  const sizes = [{ amount: '0.5' }, { amount: '0.51' }, { percent: 100 }]
  // 0.51 is more than one contract and goes out unchanged. 100 % means 198 contracts of 0.500123
  // USDT, exactly 99.024354.
  expect(
    sizes.map((size) => createOpeningOrder(orderOf({ price: '500.123', ...size }, 'BUY', 3)).turnover),
  ).toEqual(['0.500123', '0.51', '99.024354'])
  // Trigger orders accept a price beyond their trigger.
  const stop = {
    isClosing: true,
    kind: triggerOrder,
    triggerPrice: '480.1',
    price: '480.1',
    amount: '2',
  } as const
  // 2 % beyond 480.1 is 489.702 for buying and 470.498 for selling. At one decimal, each is
  // rounded further away from 480.1.
  expect(
    (['BUY', 'SELL'] as const).map(
      (side) => createClosingOrder({ ...orderOf(stop, side), hasSlippage: true }).entrustPrice,
    ),
  ).toEqual(['489.8', '470.4'])
  expect(createClosingOrder(orderOf(stop, 'SELL')).entrustPrice).toBe('480.1')
})
