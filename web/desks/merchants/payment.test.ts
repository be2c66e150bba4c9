/*
 * Checks which problem of a merchant payment is reported first, and how a valid form becomes a
 * request.
 */
import { expect, test } from 'vitest'
import { type PaymentForm, paymentOf, problemWith } from './payment'

/**
 * Complete and valid; each row below changes only what it tests.
 */
const form: PaymentForm = { areaCode: '86', mobile: '13900000000', amount: '12.5', merchant: 1 }

// With both mobile number and amount empty, the number is reported, as it is checked first. A lone
// decimal point is no amount.
test.each<[Partial<PaymentForm>, string | undefined]>([
  [{}, undefined],
  [{ mobile: '', amount: '' }, 'speedExchange.plsInputRecive'],
  [{ amount: '' }, 'speedExchange.plsInputAmount'],
  [{ amount: '0' }, 'speedExchange.plsInputAmount'],
  [{ amount: '.' }, 'speedExchange.plsInputAmount'],
  [{ merchant: undefined }, 'speedExchange.plsSelectMerchant'],
])('checks a payment with %o: %s', (change, problem) => {
  expect(problemWith({ ...form, ...change })).toBe(problem)
})

test('removes a trailing decimal point', () => {
  expect(paymentOf({ ...form, amount: '12.' })).toEqual({
    areaCode: '86',
    mobile: '13900000000',
    merchantId: 1,
    coinSign: 'DIVE',
    amount: '12',
  })
})
