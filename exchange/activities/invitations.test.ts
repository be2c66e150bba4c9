/*
 * Checks what an invitation brings to both sides, from the registration gift to the shares of a
 * trading fee, and that uninvited members cause no rewards. The invitation is made by setting the
 * friend's host directly before the registration is reported.
 */
import { invitations } from '@common/backend/invitations'
import { awards, boxes } from '@common/backend/rewards'
import { expect, test } from 'vitest'
import { activitiesForTests } from './testing'

test("rewards an invitation with a gift and a share of the friend's fees", () => {
  const { activities, anna, ben, ask, buy, give, ledger, owns, clock } = activitiesForTests()
  ben.invitedBy = anna.user.id
  activities.registered(ben)
  expect(owns(anna.user.id, 'DOGE')[0]).toBe('30')
  expect(ask(awards, { awardType: '2' }, anna).records).toHaveLength(2)
  expect(ask(boxes.list, {}, anna).records).toMatchObject([{ blindBoxStatus: 0 }])
  // A full day passes midnight whatever the starting hour, so the host's box can now be opened.
  clock.advance(86_400_000)
  expect(ask(boxes.list, {}, anna).records).toMatchObject([{ blindBoxStatus: 1 }])

  give(ben.user.id, 'USDT', 2_000)
  buy(ben, 2_000)
  const bought = ledger.bills(ben.user.id).find(({ kind, fee }) => kind === 'buy' && fee)
  // Repeats the service's rounding to 8 decimals, so that the texts can be compared exactly.
  const part = (rate: number) => bought?.fee?.times(rate).toDecimalPlaces(8).toFixed()
  expect(owns(anna.user.id, 'BTC')[0]).toBe(part(0.2))
  expect(
    ledger
      .bills(ben.user.id)
      .findLast(({ kind }) => kind === 'feeRebate')
      ?.amount.toFixed(),
  ).toBe(part(0.1))

  // The newest reward comes first: the fee share, then the gift from the registration.
  const [reward, gift] = ask(invitations.rewards, { page: '1' }, anna).records
  expect([reward?.rewardCoinAmountStr, gift?.rewardCoinAmountStr]).toEqual([part(0.2), '30'])
  const { sumAmount, memberCount } = ask(invitations.total, {}, anna)
  expect(memberCount).toBe(1)
  // With one friend, his total equals the sum of everything the host has earned.
  expect(ask(invitations.friends, { page: '1' }, anna).records).toMatchObject([
    { invitedAccount: 'be***@example.com', totalRewardAmountStr: String(sumAmount) },
  ])
})

test('pays no rewards for members without an invitation', () => {
  const { anna, ben, ask, buy, give } = activitiesForTests()
  give(ben.user.id, 'USDT', 500)
  buy(ben, 500)
  expect(ask(invitations.total, {}, anna)).toEqual({ memberCount: 0, sumAmount: 0 })
})
