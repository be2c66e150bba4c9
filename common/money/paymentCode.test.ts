/*
 * Checks that an order survives being written into a code and read back with the same key, and
 * that a code which can't be decrypted, parsed or accepted as an order gives undefined instead of
 * an error.
 */
import { expect, test } from 'vitest'
import { readPaymentCode, writePaymentCode } from './paymentCode'
import { encryptText } from '../backend/signing'

const key = '0123456789abcdef'
const order = { orderNo: 'P1', coinSign: 'USDT', merchantName: "Anna's café", amount: 12.5 }

test('reads the order that was written into a code', () => {
  expect(readPaymentCode(writePaymentCode(order, key), key)).toEqual(order)
})

// The last three rows are encrypted with the right key, so they get past the decryption and fail
// on their content.
test.each([
  ['a code with another key', writePaymentCode(order, 'fedcba9876543210')],
  ['a truncated code', writePaymentCode(order, key).slice(0, -12)],
  ['a link', 'https://pay.test?id=1'],
  ['a broken encoding', '%E0%A4%A'],
  ['a list', encodeURIComponent(encryptText('[1]', key))],
  ['an order for an amount of 0', writePaymentCode({ ...order, amount: 0 }, key)],
  ['an order with an invalid coin', writePaymentCode({ ...order, coinSign: '../x' }, key)],
])('rejects %s', (_, code) => {
  expect(readPaymentCode(code, key)).toBeUndefined()
})
