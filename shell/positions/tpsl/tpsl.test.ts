/*
 * Checks the rules for TP/SL: on which side of the open price and the mark price a trigger may
 * lie, which volumes are refused, what PnL results and which fields are sent. Unless a case
 * changes it, `positionOf` gives a long of 5 contracts of 0.01 BTC, opened at 100 with a margin of
 * 10 USDT.
 */
import type { PositionWallet } from '@common/records/orders'
import { expect, test } from 'vitest'
import { formatPosition, type PositionEntry } from '../position'
import { positionRecord } from '../testing'
import { outcomeOf, tpSlRequest, findTpSlProblem } from './tpsl'

/**
 * `fields` go into the record before it is formatted, `change` into the finished entry. That way a
 * case can be a SELL without any sell fields in the record.
 */
function positionOf(fields: Partial<PositionWallet>, change: Partial<PositionEntry> = {}): PositionEntry {
  const [entry] = formatPosition(
    positionRecord({ usdtBuyPrice: 100, usdtBuyPrincipalAmount: 10, ...fields }),
    undefined,
    1,
  )
  if (!entry) throw new Error('a position expected')
  return { ...entry, ...change }
}

// A take profit of 99 for a long with the mark at 105 is below both prices, and the open price is
// the one reported.
test.each([
  ['BUY', 105, 'takeProfit', '104', 'tooLow', 'markPrice'],
  ['BUY', 105, 'takeProfit', '106', undefined],
  ['BUY', 105, 'takeProfit', '99', 'tooLow', 'openPrice'],
  ['BUY', 105, 'stopLoss', '99', undefined],
  ['BUY', 105, 'stopLoss', '101', 'tooHigh', 'openPrice'],
  ['BUY', 98, 'stopLoss', '99', 'tooHigh', 'markPrice'],
  ['SELL', 95, 'takeProfit', '96', 'tooHigh', 'markPrice'],
  ['SELL', 95, 'takeProfit', '94', undefined],
  ['SELL', 95, 'stopLoss', '99', 'tooLow', 'openPrice'],
  ['SELL', 95, 'stopLoss', '101', undefined],
  ['SELL', 105, 'stopLoss', '103', 'tooLow', 'markPrice'],
] as const)(
  'for a %s at 100 with the mark at %i, a %s of %s is %s',
  (direction, currentPrice, kind, price, is, than?) => {
    const position = positionOf({ currentPrice }, { direction })
    const problem = findTpSlProblem(kind, { price, volume: '0.05' }, position)
    expect(problem).toEqual(is && { field: 'price', is, than })
  },
)

test.each([
  [{ price: '', volume: '' }, undefined],
  [
    { price: '', volume: '2' },
    { field: 'price', is: 'missing' },
  ],
  [
    { price: '500', volume: '' },
    { field: 'volume', is: 'missing' },
  ],
  [
    { price: '500', volume: '0.06' },
    { field: 'volume', is: 'large' },
  ],
  [
    { price: '500', volume: '0.009' },
    { field: 'volume', is: 'small', minAmount: '0.01' },
  ],
  [
    { price: '500', volume: '0.015' },
    { field: 'volume', is: 'uneven', step: '0.01' },
  ],
])('validates %o: %o', (entry, problem) => {
  expect(findTpSlProblem('takeProfit', entry, positionOf({}))).toEqual(problem)
})

// 0.05 BTC gain 0.05 × (110 − 100) = 0.5 USDT, which is 0.05 of the margin. 1000 USDT are
// converted at the open price into 10 BTC and gain 100, so the outcome isn't limited to the size
// held.
test.each([
  [1, '5', '0.5', '0.05'],
  [2, '0.05', '0.5', '0.05'],
  [3, '1000', '100', '10'],
] as const)('in unit %i, closing %s at 110 has a PnL of %s', (unitType, volume, pnl, rate) => {
  const outcome = outcomeOf({ price: '110', volume }, positionOf({ unitType }))
  expect([outcome?.pnl.toString(), outcome?.rate?.toString()]).toEqual([pnl, rate])
})

test('sends only entered fields, in the unit of the position', () => {
  const entries = { takeProfit: { price: '', volume: '' }, stopLoss: { price: '90', volume: '0.02' } }
  expect(tpSlRequest(entries, positionOf({ unitType: 2 }))).toEqual({
    positionDirection: 0,
    symbol: 'BTC/USDT',
    positionModel: 1,
    stopLossPrice: '90',
    stopLossAmount: '0.02',
  })
})

// A contract is worth 0.01 × 246.9 = 2.469 USDT. Two of them are 4.938 and read 4.93, so the full
// value is sent. 12.33 isn't the cut value of any whole number of contracts and stays as typed.
test.each([
  // The whole position is worth 12.345 USDT, and reads 12.34.
  ['12.34', '12.345'],
  ['12.33', '12.33'],
  ['4.93', '4.938'],
])('sends %s USDT as %s, so that rounding loses no contract', (volume, sent) => {
  const position = positionOf({ unitType: 3, usdtBuyPrice: 246.9 })
  const entries = { takeProfit: { price: '', volume: '' }, stopLoss: { price: '90', volume } }
  expect(tpSlRequest(entries, position).stopLossTurnover).toBe(sent)
})
