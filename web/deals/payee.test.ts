import type { Trade } from '@common/records/c2c/trades'
import { expect, test } from 'vitest'
import { payeeFacts, payeeOf, payTypeName } from './payee'

const accounts = {
  merchantPayType: 2,
  merchantRealName: 'Mia',
  merchantQrCodeUrl: 'https://store.test/mia.png',
  qrCodeRealName: 'M*a',
  tradePayType: 1,
  tradeRealName: 'Ben',
  tradePayAccountNo: '6222 0001',
  tradePayBankName: 'ICBC',
}

test.each([
  ['buyer', 'taker', 'Mia'],
  ['seller', 'merchant', 'Mia'],
  ['seller', 'taker', 'Ben'],
  ['buyer', 'merchant', 'Ben'],
] as const)('shows a %s, as %s, the account of %s', (side, role, name) => {
  expect(payeeOf({ ...accounts, side, role } as Trade).name).toBe(name)
})

test('shows all payment details for an unknown payment type', () => {
  const paid = { ...accounts, tradePayType: 42, side: 'seller', role: 'taker' } as unknown as Trade
  expect(payeeFacts(payeeOf(paid), String).map(({ value }) => value)).toEqual(['Ben', '6222 0001', 'ICBC'])
  expect(
    payTypeName(payeeOf(paid).payType, (key = '') => (key === 'c2c.otherWay' ? 'as shown below' : '')),
  ).toBe('as shown below')
})

test('shows number and bank of a card, and the QR name of other payment types', () => {
  const factsFor = (side: 'buyer' | 'seller') =>
    payeeFacts(payeeOf({ ...accounts, side, role: 'taker' } as Trade), String).map(({ value }) => value)
  expect(factsFor('seller')).toEqual(['Ben', '6222 0001', 'ICBC'])
  expect(factsFor('buyer')).toEqual(['Mia', 'M*a'])
})
