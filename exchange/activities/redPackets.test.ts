/*
 * Tests red packets through the request handlers, down to the balances in the ledger.
 * packetsForTests builds an exchange with a clock that tests move by hand, gives the sending
 * member 1000 USDT and wraps the requests for sending, opening and settling. The tests then
 * compare balances, match the English text of refusals and, in places, check that no coins
 * appeared or vanished.
 */
import { redPackets } from '@common/backend/redPackets'
import { expect, test } from 'vitest'
import { day } from '../core/clock'
import { createPaymentCodes } from '../members/paymentCodes'
import type { Account } from '../members/register'
import { membersForTests, rightCode } from '../money/testing'
import { serveRedPackets } from './redPackets'

/**
 * A valid random packet of 10 USDT in three shares for one day. The values are text, as the
 * request fields are.
 */
const terms = { coin: 'USDT', totalAmount: '10', number: '3', expiration: '1', type: '1', openType: '1' }

function packetsForTests() {
  const exchange = membersForTests()
  const { context, ledger, members, codes, money, clock, ask, refusal, give, anna } = exchange
  const { hostOf } = serveRedPackets(context, {
    ledger,
    members,
    coins: money.coins,
    codes: createPaymentCodes(context, members, { codes }),
  })
  give(anna.user.id, 'USDT', 1000)

  // Moves the clock on by 31 seconds and asks for a fresh payment code, so each packet is sent at
  // a different time. The fields in more come last and can replace a right code with a wrong one.
  function ready(more: Partial<Record<keyof typeof terms | 'password' | 'onlyInvite', string>>) {
    clock.advance(31_000)
    ask(redPackets.sendCode, { sendType: '2' }, anna)
    return { ...terms, phoneCode: rightCode, googleCode: rightCode, ...more }
  }
  let joined = 0
  const join = (invitedBy?: Account) =>
    members.add({
      mail: `newcomer${++joined}@example.com`,
      country: { twoCode: 'CN', areacode: '86', name: '中国' },
      invitedBy: invitedBy?.user.id,
    })
  return {
    ...exchange,
    hostOf,
    join,
    send: (more = {}) => ask(redPackets.create, ready(more), anna),
    refusedToSend: (more = {}) => refusal(redPackets.create, ready(more), anna),
    open: (luckyMoneyNo: string, secret: string, by: Account | 'guest' = 'guest') =>
      ask(redPackets.openShared, { luckyMoneyNo, secret }, by),
    settle: ({ luckyMoneyKey }: { luckyMoneyKey: string }, secret: string, by: Account) =>
      ask(redPackets.settle, { luckyMoneyKey, secret }, by),
    has: (member: Account) => exchange.owns(member.user.id, 'USDT')[0],
    // A transfer takes from one account what it adds to another, so the sums have to stay zero.
    isWhole: () => Object.values(ledger.sums()).every((sum) => sum.isZero()),
  }
}

test('pays a share that was opened before login once, to one member', () => {
  const { anna, ben, join, send, open, settle, has, refusal, isWhole } = packetsForTests()
  const { luckyMoneyNo } = send({ type: '2', totalAmount: '30' })
  expect(has(anna)).toBe('970')
  const found = open(luckyMoneyNo, 'phone')
  expect(open(luckyMoneyNo, 'phone')).toEqual(found) // a repeated request after a lost response
  expect(has(ben)).toBe('0')

  // The key is right, but the device is not, and this member didn't open the share.
  expect(refusal(redPackets.settle, { ...found, amount: '', secret: 'other phone' }, ben)).toMatch(
    /not available/,
  )
  const paid = { openMemberId: ben.user.id, coin: 'USDT', amount: 10 }
  // Only the first call moves coins. The others, even the sender's own, get the same answer, which
  // names the member who was paid.
  for (const member of [ben, ben, anna]) expect(settle(found, 'phone', member)).toEqual(paid)
  expect([has(ben), has(anna)]).toEqual(['10', '970'])

  // As a guest, the second phone may open a share; the refusal comes at payment, when the member
  // turns out to have one.
  const again = open(luckyMoneyNo, 'second phone')
  expect(
    refusal(redPackets.settle, { luckyMoneyKey: again.luckyMoneyKey, secret: 'second phone' }, ben),
  ).toMatch(/already received/)
  // The share opened on this phone has been paid, so another member can't use the phone for a new
  // one.
  expect(refusal(redPackets.openShared, { luckyMoneyNo, secret: 'phone' }, join())).toMatch(/already/)
  expect(isWhole()).toBe(true)
})

test('gives a member with two phones one share, payable on either', () => {
  const { ben, join, send, open, settle, has, refusal } = packetsForTests()
  const { luckyMoneyNo } = send({})
  const found = open(luckyMoneyNo, 'phone', ben)
  expect(open(luckyMoneyNo, 'second phone', ben)).toEqual(found)
  // Another member who logs in on the finder's phone can't claim it.
  const key = { luckyMoneyKey: found.luckyMoneyKey, secret: 'phone' }
  expect(refusal(redPackets.settle, key, join())).toMatch(/not available/)
  settle(found, 'phone', ben)
  // This phone didn't open the share. It is found through the member, and the second call pays
  // nothing more.
  settle(found, 'second phone', ben)
  expect(has(ben)).toBe(String(found.amount))
})

test.each([
  ['1', '0.0107', 100, 'BTC'],
  ['1', '10', 1000, 'USDT'],
  ['2', '10', 3, 'USDT'],
])(
  'splits a packet of kind %s with %s into %i shares that add up to it',
  (type, totalAmount, number, coin) => {
    const { anna, send, open, give, ask, refusal, clock, ledger } = packetsForTests()
    give(anna.user.id, 'BTC', 1)
    const { luckyMoneyNo } = send({ type, totalAmount, number: String(number), coin })
    // Each index is a different phone. The first secret is the text 0, which is not empty and so
    // counts as a device.
    const found = Array.from({ length: number }, (_, phone) => Number(open(luckyMoneyNo, `${phone}`).amount))
    expect(Math.min(...found)).toBeGreaterThan(0)
    // Close rather than equal, because adding floating-point numbers leaves tiny errors.
    expect(found.reduce((sum, amount) => sum + amount)).toBeCloseTo(Number(totalAmount), 8)
    expect(refusal(redPackets.shared, { luckyMoneyNo }, 'guest')).toMatch(/every share/)
    // No finder has logged in to claim a share.
    clock.advance(day)
    // Unpaid shares are dropped at the end, so the whole count and the whole total show again.
    expect(ask(redPackets.one, { luckyMoneyNo }, anna)).toMatchObject({
      remainNumber: number,
      refundAmount: Number(totalAmount),
    })
    expect(ledger.total(anna.user.id, 'held', coin).isZero()).toBe(true)
  },
)

test('returns the rest of an expired packet, and pays no more shares', () => {
  const { anna, ben, send, open, settle, has, refusal, clock, ask, isWhole } = packetsForTests()
  const { luckyMoneyNo } = send({ type: '2', totalAmount: '30' })
  settle(open(luckyMoneyNo, 'phone'), 'phone', ben)
  const late = open(luckyMoneyNo, 'late phone')
  // Stops just short of the end, so that the next advance by 1 triggers the return.
  clock.advance(day - 1)
  expect(has(anna)).toBe('970')
  clock.advance(1)
  // Of the 30 coins, 10 were paid, 10 opened without payment and 10 never opened, so 20 go back:
  // 970 + 20 = 990.
  expect([has(anna), has(ben)]).toEqual(['990', '10'])
  const { luckyMoneyKey } = late
  expect(refusal(redPackets.settle, { luckyMoneyKey, secret: 'late phone' }, ben)).toBeTruthy()
  expect(refusal(redPackets.openShared, { luckyMoneyNo, secret: 'new phone' }, 'guest')).toMatch(/expired/)
  expect(ask(redPackets.openings, { luckyMoneyNo }, anna).records).toHaveLength(1)
  expect(isWhole()).toBe(true)
})

test('opens a packet with its code once for each member, and never by a link', () => {
  const { anna, ben, send, has, ask, refusal, refusedToSend } = packetsForTests()
  // Non-Latin text, spaces and an ampersand check that the code arrives unchanged.
  const { luckyMoneyNo } = send({ type: '3', number: '2', password: '新年 & 1' })
  expect(refusal(redPackets.shared, { luckyMoneyNo }, 'guest')).toMatch(/opens with its code/)
  expect(refusal(redPackets.openShared, { luckyMoneyNo, secret: 'phone' }, 'guest')).toMatch(/its code/)
  expect(refusal(redPackets.openByCode, { password: '新年' }, ben)).toMatch(/no red packet/)
  const { amount } = ask(redPackets.openByCode, { password: '新年 & 1' }, ben)
  expect(refusal(redPackets.openByCode, { password: '新年 & 1' }, ben)).toMatch(/already/)
  expect(has(ben)).toBe(String(amount))
  expect(ask(redPackets.received, {}, ben).records).toMatchObject([{ sendUsername: '138****0001', amount }])
  expect(refusedToSend({ type: '3', password: '新年 & 1' })).toMatch(/Another red packet/)
  expect(ask(redPackets.sent, {}, anna).total).toBe(1)
})

test('blocks a member who guesses codes', () => {
  const { ben, send, refusal, clock } = packetsForTests()
  send({ type: '3', password: '0020' })
  const guess = (code: number) =>
    refusal(redPackets.openByCode, { password: String(code).padStart(4, '0') }, ben)
  // The guesses run from 0000 to 0029. The first five get the answer for a wrong code, and the
  // other 25 are blocked, the right code 0020 among them.
  const answers = Array.from({ length: 30 }, (_, code) => guess(code))
  expect(answers.filter((answer) => answer?.includes('Too many'))).toHaveLength(25)
  clock.advance(30_000)
  expect(guess(20)).toBeUndefined()
})

test("restricts a packet to new members or to the sender's friends", () => {
  const { anna, ben, join, send, open, refusal, clock, hostOf } = packetsForTests()
  const forNew = send({ openType: '2' }).luckyMoneyNo
  const forFriends = send({ onlyInvite: 'true' }).luckyMoneyNo
  // Both new accounts are created after the packets, while the other member existed before them.
  clock.advance(1)
  const [newcomer, friend] = [join(), join(anna)]
  const why = (luckyMoneyNo: string, by: Account) => refusal(redPackets.shared, { luckyMoneyNo }, by)
  expect(why(forNew, ben)).toMatch(/have joined since/)
  expect(why(forNew, newcomer)).toBeUndefined()
  expect(why(forFriends, newcomer)).toMatch(/has invited/)
  expect(open(forFriends, 'phone', friend)).toMatchObject({ coin: 'USDT' })
  // A guest who registers with a share counts as invited by its sender.
  expect(hostOf(open(forFriends, 'new phone').luckyMoneyKey)).toBe(anna.user.id)
})

// Each case changes the valid terms just enough to break one rule; 1000.0001 exceeds the sender's
// 1000 by the smallest step allowed.
test.each([
  [{ totalAmount: '9.9999' }, /at least 10 USDT/],
  [{ totalAmount: '1000.0001' }, /too small/],
  [{ totalAmount: '10.00001' }, /4 decimals/],
  [{ number: '1001' }, /1 to 1000/],
  [{ expiration: '8' }, /7 days/],
  [{ type: '3', password: 'abc' }, /4 to 20/],
  [{ phoneCode: '000000' }, /verification code/],
])('refuses to send a packet with %o', (more, why) => {
  const { anna, refusedToSend, has } = packetsForTests()
  expect(refusedToSend(more)).toMatch(why)
  expect(has(anna)).toBe('1000')
})
