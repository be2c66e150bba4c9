/*
 * Checks the newcomer tasks through the calls that a client makes: the order of payment, what
 * counts as a deposit, returning members, announcements and the end of the period. The tests move
 * money through the ledger and then read the progress, so the path from a booked bill to a paid
 * bonus is covered too.
 */
import { tasks } from '@common/backend/rewards'
import { transfers } from '@common/backend/transfers'
import { wallets } from '@common/backend/wallets'
import { expect, test } from 'vitest'
import { day } from '../core/clock'
import { purchases } from '../money/billKinds'
import { free, outside } from '../money/ledgerAccounts'
import { rightCode } from '../money/testing'
import { activitiesForTests } from './testing'

function newcomer() {
  const exchange = activitiesForTests()
  const { ask, anna, give } = exchange
  return {
    ...exchange,
    // Counts as a deposit, since the progress below rises with it.
    payIn: (amount: number) => give(anna.user.id, 'USDT', amount),
    progress: () => ask(tasks.newcomerProgress, {}, anna),
  }
}

test('pays each step once and in order, counting what was done early', () => {
  const { payIn, buy, owns, progress, activities, anna } = newcomer()
  activities.registered(anna)
  expect(owns(anna.user.id, 'USDT')[0]).toBe('10')
  expect(owns(anna.user.id, 'DOGE')[0]).toBe('30')

  // 60 of the required 100 USDT leave 40 missing, so no bonus yet.
  payIn(60)
  expect(progress()).toMatchObject({ rechargeBonus: 0, rechargeProgress: '40 USDT', currentShowBonus: 0 })
  // The trade is counted, but its step has to wait for the deposit step. The total stays at the 10
  // USDT for registering.
  buy(anna, 60)
  expect(progress()).toMatchObject({ spotBonus: 0, myTotalBonus: 10 })
  // Deposits now come to 200 and pay 30, which makes 40 in total. The spot step is next, with
  // about 60 of its 100 traded.
  payIn(140)
  expect(progress()).toMatchObject({ rechargeBonus: 30, spotBonus: 0, myTotalBonus: 40 })
  // The second purchase brings the spot sum to about 120 and pays 20. The deposit after it pays
  // nothing more, as that step is settled.
  buy(anna, 60)
  payIn(500)
  expect(progress()).toMatchObject({ rechargeBonus: 30, spotBonus: 20, swapBonus: 0, myTotalBonus: 60 })
})

test('completes a task with a purchase of exactly its amount, despite rounding to whole lots', () => {
  const { payIn, buy, progress, ledger, ask, anna } = newcomer()
  payIn(300)
  buy(anna, 100)
  // Proves the premise: the booked turnover lies below 100, and yet the task must count as
  // reached.
  expect(
    ledger
      .bills(anna.user.id)
      .find(({ turnover }) => turnover)
      ?.turnover?.lessThan(100),
  ).toBe(true)
  expect(progress()).toMatchObject({ spotBonus: 20, spotProgress: '0 USDT' })
  expect(ask(tasks.tradesProgress, {}, anna)).toMatchObject({
    firstSpotTradeFinishStatus: true,
    todaySpotTradeAmount: 100,
  })
})

test.each(purchases)('counts coins that are %s as a deposit', (kind) => {
  const { ledger, progress, anna } = newcomer()
  // Exactly the required amount, which shows that reaching the target is enough and exceeding it
  // isn't needed.
  ledger.move(outside.market, free(anna.user.id), 'USDT', 100, { received: { kind } })
  expect(progress()).toMatchObject({ rechargeAmount: 100, rechargeBonus: 30 })
})

test('ignores a deposit of coins that the member has just withdrawn', () => {
  const { payIn, progress, ask, clock, owns, anna } = newcomer()
  payIn(60)
  const { address } = ask(transfers.createAddress, { protocol: 'BEP20' }, anna)
  ask(wallets.withdrawCode, { type: '1' }, anna)
  // Sends 50 to the member's own deposit address, so the coins leave and come back.
  const wanted = { coinName: 'Tether', coinprotocol: 'BEP20', address, money: '50' }
  ask(wallets.withdrawCreate, { ...wanted, emailCode: rightCode, googleCode: rightCode }, anna)
  clock.advance(600_000)
  // The round trip has cost 0.30 of the 60. Had the return counted, deposits would be 110 and the
  // bonus paid.
  expect(Number(owns(anna.user.id, 'USDT')[0])).toBeCloseTo(59.7)
  expect(progress()).toMatchObject({ rechargeAmount: 60, rechargeBonus: 0 })
})

test('gives no second welcome gift to a member who returns with the same phone', () => {
  const { members, activities, give, owns, ask, anna } = newcomer()
  members.close(anna)
  // The same phone as the closed account is what marks the new one as returning.
  const again = members.add({ phone: anna.phone, country: { twoCode: 'CN', areacode: '86', name: '中国' } })
  activities.registered(again)
  activities.verified(again.user.id)
  give(again.user.id, 'USDT', 500)
  // Just the 500 from the deposit is there: neither registration, verification nor deposit has
  // paid a bonus.
  expect([owns(again.user.id, 'USDT')[0], owns(again.user.id, 'DOGE')[0]]).toEqual(['500', '0'])
  expect(ask(tasks.newcomerProgress, {}, again)).toMatchObject({ newMember: false, myTotalBonus: 0 })
})

test('announces each reward until it was seen on any phone', () => {
  const { payIn, buy, progress, ask, anna } = newcomer()
  const seen = () => ask(tasks.newcomerRewardSeen, {}, anna)
  payIn(300)
  buy(anna, 200)
  expect(progress()).toMatchObject({ currentShowBonus: 1, currentShowBonusAmount: 30 })
  seen()
  // Repeats the report without a new announcement in between, as a second phone would. It must not
  // swallow the second reward, which is still to be shown.
  seen()
  expect(progress()).toMatchObject({ currentShowBonus: 2, currentShowBonusAmount: 20 })
  seen()
  expect(progress().currentShowBonus).toBe(0)
})

test('announces the end of the newcomer period once, and pays nothing after it', () => {
  const { payIn, progress, clock, ask, anna } = newcomer()
  // The account is as old as the clock's current time, so the whole period is left.
  expect(progress()).toMatchObject({ newMember: true, newMemberShowTip: false, expireTime: 30 * day })
  // Lands exactly on the end, which already counts as over.
  clock.advance(30 * day)
  payIn(500)
  expect(progress()).toMatchObject({ newMember: false, newMemberShowTip: true, rechargeBonus: 0 })
  ask(tasks.newcomerEndSeen, {}, anna)
  expect(progress().newMemberShowTip).toBe(false)
})
