/*
 * Checks the calculations behind an earn subscription: rates, expected income, problems with an
 * amount, limits and dates. The cases start from a flexible product or its fixed variant with a
 * term of 30, and override just the fields they are about.
 */
import { formatDecimal } from '@common/numbers'
import type { EarnProduct } from '@common/records/earn'
import { expect, test } from 'vitest'
import { formatRate, rateOf } from './rates'
import { calendarOf, limitsOf, problemWith, summaryOf } from './subscription'

const flexible: EarnProduct = {
  id: 1,
  symbol: 'USDT',
  symbolIcon: '',
  type: 1,
  term: 0,
  apy: 0.05,
  apyGap: 0,
  countMin: 0,
  countMax: 0,
  count: 5000,
  countIncome: 10_000,
  dateSubscribe: 0,
  dateInterest: 0,
  dateFirstReward: 0,
}
const fixed: EarnProduct = { ...flexible, type: 0, term: 30 }

// The extra is added before rounding. Without one, 0.07456 is rounded half up to 0.0746 and shown
// as 7.46%.
test.each([
  [0.0512, 0.003, '5.42%'],
  [0.07456, undefined, '7.46%'],
  [0.1, 0.2, '30.00%'],
  [0, 0, '0.00%'],
])('formats a rate of %s with an extra of %s as %s', (apy, apyGap, text) => {
  expect(formatRate(rateOf({ apy, apyGap }))).toBe(text)
})

// The flexible product earns for one day, 1000 * 0.05 / 365 = 0.1369863, and the fixed one for 30
// such days.
test.each([
  ['1000', flexible, '0.1369863'],
  ['1000', fixed, '4.10958904'],
  ['', flexible, undefined],
  ['0', flexible, undefined],
])('%s in %o earns %s', (typed, product, income) => {
  const earned = summaryOf(typed, product).income
  expect(earned && formatDecimal(earned)).toBe(income)
})

const limited = { countMin: '10', countMax: '2000' }
// Amounts at a limit must pass and those 0.00000001 beyond it must fail, so balance, stock,
// minimum and maximum are all inclusive. A maximum of zero means none, or 4000 would be refused.
test.each<[string, Partial<EarnProduct>, string | undefined]>([
  ['', {}, 'finance.enterCoinQuantity'],
  ['4000', {}, undefined],
  ['4000.00000001', {}, 'yuebuzu'],
  ['3000', { count: 3000 }, undefined],
  ['3000.00000001', { count: 3000 }, 'finance.stockOutTip 3,000 USDT'],
  ['4000', { count: undefined }, undefined], // unknown remaining stock
  ['9.99999999', limited, 'finance.minAmount 10 USDT'],
  ['10', limited, undefined],
  ['2000', limited, undefined],
  ['2000.00000001', limited, 'finance.maxAmount 2,000 USDT'],
])('checks an amount of %s against a balance of 4000 and %o: %s', (typed, limits, problem) => {
  const product = { ...flexible, ...limits }
  expect(problemWith(summaryOf(typed, product), product, '4000')?.join(' ')).toBe(problem)
})

// Limits of zero count as absent, so the product without overrides shows `--`.
test.each([
  [limited, ' 10 - 2,000 USDT'],
  [{ countMin: 10 }, 'finance.minAmount 10 USDT'],
  [{ countMax: 0.5 }, 'finance.maxAmount 0.5 USDT'],
  [{}, ' --'],
])('formats the limits of %o', (limits, text) => {
  expect(limitsOf({ ...flexible, ...limits }).join(' ')).toBe(text)
})

test.each([
  [false, 3],
  [true, 4],
])('a product with a fixed term (%s) has %i dates', (hasTerm, count) => {
  // Both cases get all four dates, so the shorter calendar results from the missing term and not
  // from missing data.
  const dates = { dateSubscribe: 1, dateInterest: 2, dateFirstReward: 3, dateAutoSubscribe: 4 }
  expect(calendarOf(dates, hasTerm)).toHaveLength(count)
})
