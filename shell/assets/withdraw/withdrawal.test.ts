/*
 * Checks fees, limits and the largest amount against one set of terms: a fee of 0.1 percent but at
 * least 1, amounts from 10 to 30000, and a balance of 29000.5.
 */
import { expect, test } from 'vitest'
import { findProblem, createSummary, maxAmount, type Terms } from './withdrawal'

const network = { withdrawFee: 0.001, minWithdrawFee: 1, minWithdraw: 10, maxWithdraw: 30_000 }
const terms: Terms = { network, balance: '29000.5', price: 2, isIdentified: false }

// The share for 100 is 0.1, so the minimum of 1 applies; for 5000 it is 5 and replaces the
// minimum.
test.each([
  ['', '1', '0'],
  ['100', '1', '99'],
  ['5000', '5', '4995'],
  ['0.5', '1', '-0.5'],
])('of "%s" the fee is %s, and %s arrive', (typed, fee, netAmount) => {
  const summary = createSummary(typed, network)
  expect([summary.fee.toString(), summary.netAmount.toString()]).toEqual([fee, netAmount])
})

// At a price of 2, 25000 is worth exactly 50000 and passes, while 25000.5 is worth 50001.
test.each([
  ['', 'belowFee'],
  ['1', 'belowFee'],
  ['30000.01', 'large 30000'],
  ['30000', 'unaffordable 29000.5'],
  ['9.99', 'small 10'],
  ['10', undefined],
  ['25000', undefined],
  ['25000.5', 'unidentified 50000'],
])('validates %s: %s', (typed, expected) => {
  const problem = findProblem(createSummary(typed, network), terms)
  expect(problem && Object.values(problem).join(' ')).toBe(expected)
})

test('has no personal limit for verified members, or for coins without a price', () => {
  const summary = createSummary('25000.5', network)
  expect(findProblem(summary, { ...terms, isIdentified: true })).toBeUndefined()
  expect(findProblem(summary, { ...terms, price: undefined })).toBeUndefined()
})

// An empty maxWithdraw sets no limit, and surplus decimals are cut off, not rounded.
test.each([
  ['1000', 300, 2, '300'],
  ['12.3456789', 300, 2, '12.34'],
  ['1000', '', 2, '1000'],
  [1e-7, 300, 8, '0.0000001'],
])(
  'of %s with the limit %s and %i decimals, at most %s can be withdrawn',
  (balance, maxWithdraw, decimals, all) => {
    expect(maxAmount(balance, { ...network, maxWithdraw }, decimals)).toBe(all)
  },
)
