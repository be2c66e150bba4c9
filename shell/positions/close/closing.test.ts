/*
 * Checks how a typed amount or a percentage becomes whole contracts, and the PnL of closing them.
 * In USDT one contract is worth 205.75 × 0.01 = 2.0575, so all 6 make 12.345.
 */
import { createDecimal } from '@common/numbers/decimal'
import type { AmountUnit } from '@common/records/orders'
import { expect, test } from 'vitest'
import { closingOf, pnlAt, type ClosingDraft } from './closing'

const held = { contracts: 6, openPrice: 205.75, shareNumber: 0.01 }

test.each<[unit: AmountUnit, entered: Partial<ClosingDraft>, amount: string | undefined, contracts: string]>([
  [1, { percent: 100 }, '6', '6'],
  [1, { percent: 50 }, '3', '3'],
  [1, { percent: 10 }, '0', '0'],
  [2, { percent: 100 }, '0.06', '6'],
  [2, { percent: 50 }, '0.03', '3'],
  [3, { percent: 100 }, '12.34', '6'],
  // 12.345 USDT are shown as 12.34: typing the shown amount closes everything.
  [3, { amount: '12.34' }, '12.34', '6'],
  [3, { amount: '12.33' }, '12.33', '5'],
  [2, { amount: '0.019' }, '0.019', '1'],
  [2, { amount: '0.005' }, '0.005', '0'],
  [1, {}, undefined, '0'],
])('in unit %i, %o closes %s, or %s contracts', (unit, entered, amount, contracts) => {
  // Each case overrides an empty draft, so {} stands for a form nobody has touched.
  const closing = closingOf({ amount: '', percent: 0, ...entered }, held, unit)
  expect([closing.amount?.toString(), closing.contracts.toString()]).toEqual([amount, contracts])
})

test.each([
  ['BUY', 210, '0.255'],
  ['BUY', 200, '-0.345'],
  ['SELL', 200, '0.345'],
] as const)('closing a %s at %i has a PnL of %s', (direction, price, pnl) => {
  // 6 contracts are 0.06 coins: a rise of 4.25 brings 0.255, a fall of 5.75 costs a long 0.345.
  expect(pnlAt(price, createDecimal(6), { direction, ...held }).toString()).toBe(pnl)
})
