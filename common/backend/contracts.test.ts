/*
 * Checks that the parsers of orders and positions turn codes written as texts into numbers, and
 * leave an amount such as '0.50' the text it was.
 */
import { expect, test } from 'vitest'
import { contracts } from './contracts'

const row = { id: 7, symbol: 'BTC/USDT', amount: '0.50' }

test.each([
  [contracts.current, 'content', { unitType: '2', profitLossDirection: '1' }],
  [contracts.history, 'content', { isTrigger: '1' }],
  [contracts.positionHistory, 'records', { closeType: '2' }],
] as const)(
  '%#: codes that are written as texts count, too, and amounts stay exact',
  ({ read }, list, codes) => {
    // Derives the expected record from the same codes: `{ closeType: '2' }` has to come back as `{
    // closeType: 2 }`.
    const numbers = Object.fromEntries(Object.entries(codes).map(([name, code]) => [name, Number(code)]))
    expect(read?.({ [list]: [{ ...row, ...codes }] })).toEqual({ [list]: [{ ...row, ...numbers }] })
  },
)

test('a position counts in the unit that its member has chosen, however that is written', () => {
  expect(contracts.positions.read?.([{ ...row, unitType: '3' }])).toEqual([{ ...row, unitType: 3 }])
})
