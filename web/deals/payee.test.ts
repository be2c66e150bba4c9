import type { Trade } from '@common/records/c2c/trades'
import { expect, test } from 'vitest'
import { payeeFacts, payeeOf } from './payee'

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
] as const)('who looks as %s and %s sees that %s is paid', (side, role, name) => {
  expect(payeeOf({ ...accounts, side, role } as Trade).name).toBe(name)
})

test('a card is named by number and bank, another account by its picture', () => {
  const seen = (side: 'buyer' | 'seller') =>
    payeeFacts(payeeOf({ ...accounts, side, role: 'taker' } as Trade), String).map(({ value }) => value)
  expect(seen('seller')).toEqual(['Ben', '6222 0001', 'ICBC'])
  expect(seen('buyer')).toEqual(['Mia', 'M*a'])
})
