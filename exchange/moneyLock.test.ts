import { tradesOf } from '@common/backend/c2c'
import { payments } from '@common/backend/payments'
import { transfers } from '@common/backend/transfers'
import { wallets } from '@common/backend/wallets'
import { readPaymentCode } from '@common/paymentCode'
import { expect, test } from 'vitest'
import { c2cForTests } from './c2c/testing'
import { paymentsArea } from './money/payments'
import { paySignKey } from './settings'
import { ownCodes } from './members/ownCodes'

test('for a day after a change of what secures an account nothing leaves it, in no way', () => {
  const { anna, frame, journal, members, codes, money, refusal, clock } = c2cForTests()
  const till = paymentsArea(frame, frame, journal, {
    codes: ownCodes(frame, members, { codes }),
    coins: money.coins,
    key: paySignKey,
  })
  const order = readPaymentCode(till.ask() ?? '', paySignKey)
  const refusals = () => [
    refusal(wallets.withdrawCreate, { coinName: 'Tether', money: '10' }, anna),
    refusal(
      transfers.check,
      { way: 'email', email: 'ben@example.com', coinName: 'Tether', amount: '10' },
      anna,
    ),
    refusal(payments.sendCode, { orderNo: order?.orderNo ?? '' }, anna),
    refusal(tradesOf.seller.place, { advertiseNo: '', amount: '10' }, anna),
  ]

  const isLocked = () => refusals().map((text) => text?.includes('For 24 hours') ?? false)

  members.keepMoneyIn(anna)
  expect(isLocked()).toEqual([true, true, true, true])
  clock.turn(24 * 60 * 60_000)
  expect(isLocked()).toEqual([false, false, false, false])
})
