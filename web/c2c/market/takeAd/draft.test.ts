/*
 * Checks the rounded quantity limits of an ad and the first problem found in an order draft, at a
 * price of 7.3 and limits of 100 to 1000. The table fills both fields, but only the typed one is
 * held against the limits.
 */
import { createDecimal } from '@common/numbers/decimal'
import { expect, test } from 'vitest'
import { limitsOf, problemWith } from './draft'

const terms = { coinPrice: 7.3, minLimit: 100, maxLimit: 1000, coinUnit: 'USDT', frenchCurrency: 'CNY' }
const decimal = (text: string) => (text ? createDecimal(text) : undefined)

// 100 / 7.3 is about 13.699 and 1000 / 7.3 about 136.986, which round half up to 13.70 and 136.99.
test('rounds quantity limits to valid amounts', () => {
  const { quantity } = limitsOf({ ...terms, side: 'buyer' })
  expect([String(quantity.min), String(quantity.max)]).toEqual(['13.7', '136.99'])
})

// A typed quantity of 136.99 passes although its sum of 1000.02 exceeds 1000, because it is
// compared with the rounded quantity limit. The last row has neither amount nor coins, and the
// missing coins are reported first.
test.each`
  side        | typed         | sum          | quantity    | balance  | problem
  ${'buyer'}  | ${'sum'}      | ${'1000'}    | ${'136.98'} | ${0}     | ${undefined}
  ${'buyer'}  | ${'sum'}      | ${''}        | ${''}       | ${0}     | ${'c2c.noAmount'}
  ${'buyer'}  | ${'sum'}      | ${'0'}       | ${'0'}      | ${0}     | ${'c2c.noAmount'}
  ${'buyer'}  | ${'sum'}      | ${'99.99'}   | ${'13.69'}  | ${0}     | ${'c2c.atLeast ¥ 100.00'}
  ${'buyer'}  | ${'sum'}      | ${'1000.01'} | ${'136.98'} | ${0}     | ${'c2c.atMost ¥ 1,000.00'}
  ${'buyer'}  | ${'quantity'} | ${'1000.02'} | ${'136.99'} | ${0}     | ${undefined}
  ${'buyer'}  | ${'quantity'} | ${'1000.1'}  | ${'137'}    | ${0}     | ${'c2c.atMost 136.99 USDT'}
  ${'seller'} | ${'quantity'} | ${'730'}     | ${'100'}    | ${'100'} | ${undefined}
  ${'seller'} | ${'quantity'} | ${'730.07'}  | ${'100.01'} | ${'100'} | ${'c2c.notEnough 100 USDT'}
  ${'seller'} | ${'quantity'} | ${''}        | ${''}       | ${0}     | ${'c2c.notEnough 0 USDT'}
`(
  'checks a $side who types the $typed: $sum, $quantity',
  ({ side, typed, sum, quantity, balance, problem }) => {
    const found = problemWith(
      { ...terms, side },
      { typed, sum: decimal(sum), quantity: decimal(quantity), balance },
    )
    expect(found && [found.text, found.amount].filter(Boolean).join(' ')).toBe(problem)
  },
)
