/*
 * Checks that one lock on a member stops five ways of sending money, and that it ends after a day.
 * The same requests are made twice, before and after the test's clock moves on.
 */
import { tradeSteps } from '@common/backend/c2c'
import { payments } from '@common/backend/payments'
import { redPackets } from '@common/backend/redPackets'
import { transfers } from '@common/backend/transfers'
import { wallets } from '@common/backend/wallets'
import { readPaymentCode } from '@common/money/paymentCode'
import { expect, test } from 'vitest'
import { serveRedPackets } from './activities/redPackets'
import { c2cForTests } from './c2c/testing'
import { servePayments } from './money/payments'
import { paySignKey } from './settings'
import { createPaymentCodes } from './members/paymentCodes'
import { accountCodes } from './members/accountCodes'

test('blocks all outgoing payments for a day after a change of security settings', () => {
  const { anna, context, ledger, members, codes, money, refusal, clock } = c2cForTests()
  const merchantPayments = servePayments(context, context, ledger, {
    codes: accountCodes(context, members, { codes }),
    coins: money.coins,
    key: paySignKey,
  })
  const forMoney = createPaymentCodes(context, members, { codes })
  serveRedPackets(context, { ledger, members, coins: money.coins, codes: forMoney })
  const order = readPaymentCode(merchantPayments.createPayment() ?? '', paySignKey)
  // A function, so that each call asks the exchange again. Some requests lack an address or an
  // advert and would be refused anyway; what counts is which refusal comes first.
  const refusals = () => [
    refusal(wallets.withdrawCreate, { coinName: 'Tether', money: '10' }, anna),
    refusal(
      transfers.check,
      { way: 'email', email: 'ben@example.com', coinName: 'Tether', amount: '10' },
      anna,
    ),
    refusal(payments.sendCode, { orderNo: order?.orderNo ?? '' }, anna),
    refusal(redPackets.create, { coin: 'USDT', totalAmount: '10', number: '1', expiration: '1' }, anna),
    refusal(tradeSteps.seller.place, { advertiseNo: '', amount: '10' }, anna),
  ]

  // Looks for the lock's own wording, so other refusals and successes both count as not locked.
  const isLocked = () => refusals().map((text) => text?.includes('For 24 hours') ?? false)

  members.lockWithdrawals(anna)
  expect(isLocked()).toEqual(Array(5).fill(true))
  // Lands exactly on the end of the 24 hours, where the lock must no longer hold.
  clock.advance(24 * 60 * 60_000)
  expect(isLocked()).toEqual(Array(5).fill(false))
})
