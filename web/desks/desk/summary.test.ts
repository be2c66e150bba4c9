/*
 * Checks the partner conversions and the summary against amounts worked out with a fee of 0.002
 * and four decimals for coins.
 */
import { createDecimal } from '@common/numbers/decimal'
import { expect, test } from 'vitest'
import { partnerConversions, summaryOf } from './summary'

const rates = {
  price: { buyer: '7.149', seller: 7.083 },
  fee: { buyer: 0.002, seller: '0.002' },
  decimals: 4,
}

// For a buyer, 5000 / 7.149 gives 699.3985 coins; the fee of 1.3988 leaves 697.9997. The other
// way, 100 coins cost 714.9, which divided by 0.998 is 716.33 and goes up to 717.
test.each([
  ['buyer', 'sum', '5000', '697.9997'],
  ['buyer', 'quantity', '100', '717'],
  ['seller', 'quantity', '100', '706'],
  ['seller', 'sum', '706', '99.8751'],
] as const)('converts for a %s who types a %s of %s: %s', (side, typed, amount, other) => {
  const convert = partnerConversions(side, rates)[typed === 'sum' ? 'quantity' : 'sum']
  expect(convert(createDecimal(amount))?.toFixed()).toBe(other)
})

// A sum of 717.8 is cut to 717, which differs from what was typed and so needs confirmation. In
// the case before it the sum fits, but 100 coins were entered and 100.0931 result.
test.each([
  ['buyer', { sum: '5000', quantity: '697.9997' }, ['5000', '697.9997', '1.3988', false]],
  ['buyer', { sum: '717', quantity: '100' }, ['717', '100.0931', '0.2006', true]],
  ['buyer', { sum: '717.8', quantity: '100.2046' }, ['717', '100.0931', '0.2006', true]],
  ['seller', { quantity: '99.8751' }, ['706', '99.8751', '0.1998', true]],
] as const)('shows a %s who enters %o the amounts after the fee', (side, typed, shown) => {
  const amounts = Object.fromEntries(Object.entries(typed).map(([name, text]) => [name, createDecimal(text)]))
  const order = summaryOf(side, rates, amounts)
  expect(
    order && [order.sum.toFixed(), order.quantity.toFixed(), order.fee.toFixed(), order.isConfirmationNeeded],
  ).toEqual(shown)
})
