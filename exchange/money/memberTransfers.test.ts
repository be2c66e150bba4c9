/*
 * Runs member transfers against a full test exchange with two members. It first walks through
 * receivers and amounts that the check must refuse, then sends twice to cross the free monthly
 * amount and compares the balances of both sides with the fee.
 */
import { transfers } from '@common/backend/transfers'
import { expect, test } from 'vitest'
import { membersForTests, rightCode } from './testing'

test('sends coins between members, with a fee beyond the free monthly amount', () => {
  const { anna, ben, ask, refusal, give, owns, clock, ledger } = membersForTests()
  give(anna.user.id, 'USDT', 50_000)
  const to = { way: 'email', email: 'ben@example.com', coinName: 'Tether' }
  const send = (amount: string) => {
    // The phone code is requested anew for each transfer, and a second request too soon would be
    // refused, so the clock moves on first.
    clock.advance(31_000)
    ask(transfers.sendCode, { type: '2' }, anna)
    ask(transfers.create, { ...to, amount, mobileCode: rightCode, googleCode: rightCode }, anna)
  }
  // Ben's number under area code 56 finds nobody, so the area code is part of the lookup. The last
  // amount is 0.01 more than Anna owns.
  for (const [more, text] of [
    [{ email: 'nobody@example.com' }, /no member/],
    [{ way: 'phone', areaCode: '56', mobile: '13800000002' }, /no member/],
    [{ way: 'phone', areaCode: '86', mobile: '13800000001' }, /yourself/],
    [{ email: 'anna@example.com' }, /yourself/],
    [{ way: 'uid', uid: anna.user.uid }, /yourself/],
    [{ amount: '0.5' }, /at least 1 USDT/],
    [{ amount: '50000.01' }, /too small/],
  ] as const)
    expect(refusal(transfers.check, { ...to, amount: '10', ...more }, anna)).toMatch(text)

  expect(ask(transfers.fee, { coinName: 'Tether' }, anna)).toMatchObject({ fee: 0, monthAmount: 0 })
  send('20000')
  // 20,000 is no longer below the free amount, so the next transfer costs 1.
  expect(ask(transfers.fee, { coinName: 'Tether' }, anna)).toMatchObject({ fee: 1, monthAmount: 20_000 })
  send('100')
  // 50,000 − 20,000 − 100: the fee is inside the 100, so Ben gets 99 of it.
  expect(owns(anna.user.id, 'USDT')).toEqual(['29900', '0'])
  expect(owns(ben.user.id, 'USDT')).toEqual(['20099', '0'])
  expect(ledger.bills(ben.user.id).at(-1)).toMatchObject({
    kind: 'receivedFromMember',
    partner: '138****0001',
  })
  expect(refusal(transfers.create, { ...to, amount: '100', mobileCode: rightCode }, anna)).toMatch(/code/)
})
