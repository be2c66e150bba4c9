/*
 * Checks that a merchant's order is paid once and that a phone code counts for the one order it
 * was sent for. Two orders are created, their numbers are read back from the payment codes, and
 * then both are confirmed with the same digits.
 */
import { payments } from '@common/backend/payments'
import { readPaymentCode } from '@common/money/paymentCode'
import { expect, test } from 'vitest'
import { accountCodes } from '../members/accountCodes'
import { servePayments } from './payments'
import { membersForTests, rightCode } from './testing'

const key = '0123456789abcdef'

test('pays an order once, with the code sent for it', () => {
  const { context, ledger, members, codes, money, ask, refusal, give, owns, anna, ben } = membersForTests()
  // One test context plays both parts, the member calls and the plain till page.
  const merchantPayments = servePayments(context, context, ledger, {
    codes: accountCodes(context, members, { codes }),
    coins: money.coins,
    key,
  })
  give(anna.user.id, 'USDT', 2_000)
  const [small = '', large = ''] = ['1', '1500'].map(
    (amount) => readPaymentCode(merchantPayments.createPayment('USDT', amount) ?? '', key)?.orderNo,
  )
  expect(ask(payments.sendCode, { orderNo: small }, anna)).toEqual({
    coinSign: 'USDT',
    amount: 1,
    merchantName: 'Corner Café',
  })
  const pay = (orderNo: string) => refusal(payments.confirm, { orderNo, code: rightCode }, anna)
  // Anna could afford it and the digits are right, but no code was sent for this order.
  expect(pay(large)).toMatch(/verification code/)
  expect(pay(small)).toBeUndefined()
  // A repeated request after a lost response succeeds; another member's doesn't.
  expect(pay(small)).toBeUndefined()
  expect(refusal(payments.confirm, { orderNo: small, code: rightCode }, ben)).toMatch(/paid already/)
  // Two successful answers, yet 1 USDT was taken once.
  expect(owns(anna.user.id, 'USDT')).toEqual(['1999', '0'])
})
