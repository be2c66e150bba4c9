/*
 * Checks mystery boxes from the trade that earns them to the prize inside: levels per day,
 * opening, expiry and announcements. Lists come newest first, which the tests rely on when they
 * take the first box.
 */
import { activities as coupons } from '@common/backend/activities'
import { awards, boxes } from '@common/backend/rewards'
import { expect, test } from 'vitest'
import { day } from '../core/clock'
import { activitiesForTests } from './testing'

function withBoxes(traded: number) {
  const exchange = activitiesForTests()
  const { ask, anna, give, buy } = exchange
  // Enough for all purchases in these tests, so that none fails for lack of money.
  give(anna.user.id, 'USDT', 50_000)
  buy(anna, traded)
  const list = () => ask(boxes.list, {}, anna).records
  return { ...exchange, list, open: (blindBoxNo = '') => ask(boxes.open, { blindBoxNo }, anna) }
}

test('gives one box for each level a day', () => {
  const { buy, anna, clock, list } = withBoxes(600)
  const colours = () => list().map(({ blindBoxType }) => blindBoxType)
  // 600 traded brings the first two levels at once, the higher one in front.
  expect(colours()).toEqual([2, 1])
  buy(anna, 450)
  // The day's total of about 1050 reaches the third level, without repeating the lower ones.
  expect(colours()).toEqual([3, 2, 1])
  clock.advance(day)
  buy(anna, 150)
  // The sum starts anew with the day, so 150 earns just the lowest box, while yesterday's stay
  // listed.
  expect(colours()).toEqual([1, 3, 2, 1])
})

test('pays a box out once, and returns the same prize when opened again', () => {
  const { activities, list, open, owns, ask, anna } = withBoxes(120)
  const [box] = list()
  const before = Number(owns(anna.user.id, 'USDT')[0])
  // Fixes the kind of prize, since a random coupon would not change the balance compared below.
  activities.nextBoxHolds('coins')
  const prize = open(box?.blindBoxNo)
  expect(prize).toMatchObject({ relationType: 2, coinUnit: 'USDT' })
  expect(open(box?.blindBoxNo)).toEqual(prize)
  // Measured after opening twice, so a second payment would show as double the amount.
  expect(Number(owns(anna.user.id, 'USDT')[0]) - before).toBeCloseTo(Number(prize.awardAmount), 8)
  expect(list()).toMatchObject([{ openFlag: 1 }])
  expect(ask(awards, { awardType: '1' }, anna).records[0]).toMatchObject({
    taskTypeName: 'White box',
    relationType: 2,
    amount: prize.awardAmount,
  })
})

test("adds a coupon from a box to the member's coupons", () => {
  const { activities, list, open, ask, anna } = withBoxes(600)
  activities.nextBoxHolds('coupon')
  const { awardAmount, tickerTypeName } = open(list()[0]?.blindBoxNo)
  expect(ask(coupons.coupons, {}, anna).records[0]).toMatchObject({
    couponName: tickerTypeName,
    couponAmount: awardAmount,
    couponStatus: 1,
  })
})

test('refuses to open expired boxes and those of other members', () => {
  const { list, refusal, anna, ben, clock } = withBoxes(120)
  const [{ blindBoxNo = '' } = {}] = list()
  // Another member's box is refused like one that doesn't exist, which doesn't reveal that it
  // does.
  expect(refusal(boxes.open, { blindBoxNo }, ben)).toBe('There is no such box.')
  clock.advance(7 * day)
  expect(list()).toMatchObject([{ blindBoxStatus: 3 }])
  expect(refusal(boxes.open, { blindBoxNo }, anna)).toBe('This box has expired.')
})

test('marks all boxes as announced with the newest', () => {
  const { ask, anna, list } = withBoxes(600)
  const news = ask(boxes.unannounced, {}, anna)
  expect(news).toMatchObject({ blindBoxType: 2, blindBoxTypeName: 'Cyan box' })
  ask(boxes.markAnnounced, { blindBoxNo: list()[0]?.blindBoxNo ?? '' }, anna)
  // The older box was not named in the call, yet it must not be announced afterwards.
  expect(ask(boxes.unannounced, {}, anna)).toBeUndefined()
})
