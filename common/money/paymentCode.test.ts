import { expect, test } from 'vitest'
import { readPaymentCode, writePaymentCode } from './paymentCode'
import { encryptText } from '../backend/signing'

const key = '0123456789abcdef'
const order = { orderNo: 'P1', coinSign: 'USDT', merchantName: "Anna's café", amount: 12.5 }

test('an order comes out of its code as it went in', () => {
  expect(readPaymentCode(writePaymentCode(order, key), key)).toEqual(order)
})

test.each([
  ['made with another key', writePaymentCode(order, 'fedcba9876543210')],
  ['cut short', writePaymentCode(order, key).slice(0, -12)],
  ['no code at all', 'https://pay.test?id=1'],
  ['a broken encoding', '%E0%A4%A'],
  ['no order', encodeURIComponent(encryptText('[1]', key))],
  ['an order for nothing', writePaymentCode({ ...order, amount: 0 }, key)],
  ['a coin that would lead elsewhere', writePaymentCode({ ...order, coinSign: '../x' }, key)],
])('%s is not an order', (_, code) => {
  expect(readPaymentCode(code, key)).toBeUndefined()
})
