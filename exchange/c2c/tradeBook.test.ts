/*
 * Tests the life of a trade through the same calls that members make, from the order to its
 * release, cancellation, expiry or verdict. Most tests start from one purchase of 100 USDT out of
 * an ad for 500 and then check the trade's status, both members' free and held coins, or what the
 * ad has left. Time is moved by hand, so deadlines are met to the millisecond. The last tests
 * cover prices: what a floating ad is published at and which price a buyer gets.
 */
import { ads, appeals, cancelPurchase, traders, trades, tradeSteps } from '@common/backend/c2c'
import { tradeStatus } from '@common/records/c2c/trades'
import { beforeEach, expect, test } from 'vitest'
import type { Account } from '../members/register'
import { rightCode } from '../money/testing'
import { c2cForTests } from './testing'

const { unpaid, paid, appealed, cancelled, expired, completed } = tradeStatus
const minute = 60_000

let market: ReturnType<typeof c2cForTests>
// A new market for each test, so both members start with 10,000 free USDT.
beforeEach(() => {
  market = c2cForTests()
})

/** Ben sells 500 USDT at a price no bot accepts. Anna buys 100 of them. */
function annaBuysFromBen() {
  const { c2c, anna, ben, ask, clock } = market
  const [card] = c2c.paymentMethods.of(ben.user.id)
  clock.advance(31_000)
  ask(ads.sendCode, { sendType: '2' }, ben)
  const terms = {
    coinUnit: 'USDT',
    frenchCurrency: 'CNY',
    priceType: '1',
    coinPrice: '7.5',
    orderAmount: '500',
  }
  const limits = { minLimit: '100', maxLimit: '3500', receiveIds: String(card?.id) }
  const code = { sendType: '2', verificationCode: rightCode }
  ask(ads.add, { advertiseDirection: '1', ...terms, ...limits, ...code }, ben)
  const [ad] = ask(ads.own, {}, ben).records
  // The amount is in the fiat currency: 750 at a price of 7.5 buys 100 USDT.
  const request = { advertiseNo: ad?.advertiseNo ?? '', amount: '750', amountType: '2', payType: '1' }
  const { orderNo } = ask(tradeSteps.buyer.place, request, anna)
  // Carries the number under both names, because some calls read orderNo and others otcOrderNo.
  return { ad, orderNo, order: { orderNo, otcOrderNo: orderNo, direction: '0' } }
}
/**
 * The buyer's call also answers the seller, so it serves for both members.
 */
const statusOf = (orderNo: string, member: Account) =>
  market.ask(tradeSteps.buyer.trade, { orderNo }, member).orderStatus

/**
 * Uses the buyer's group of calls although the seller is the one who releases. Returns undefined
 * on success, otherwise the refusal's text.
 */
function release(order: { otcOrderNo: string }, seller: Account): string | undefined {
  const { ask, refusal } = market
  ask(trades.sendReleaseCode, { ...order, sendType: '1' }, seller)
  return refusal(tradeSteps.buyer.release, { ...order, verifyType: '1', code: rightCode }, seller)
}

test('applies edited terms to new orders only after the taker has seen them', () => {
  const { anna, ben, c2c, ask, refusal, clock } = market
  const { ad, order } = annaBuysFromBen()
  const { advertiseNo = '' } = ad ?? {}
  ask(cancelPurchase, { ...order, cancelReason: 'later' }, anna)
  // The buyer sees the ad at 7.5. This is the view that the first order below is compared with.
  ask(ads.ad, { advertiseNo }, anna)
  // Takes the ad offline before it is edited.
  ask(ads.toggle, { advertiseNo }, ben)
  clock.advance(31_000)
  ask(ads.sendCode, { sendType: '2' }, ben)
  const terms = {
    coinUnit: 'USDT',
    frenchCurrency: 'CNY',
    priceType: '1',
    coinPrice: '7.6',
    orderAmount: '500',
    minLimit: '300',
    maxLimit: '3500',
    receiveIds: String(c2c.paymentMethods.of(ben.user.id)[0]?.id),
  }
  const code = { sendType: '2', verificationCode: rightCode }
  ask(ads.edit, { advertiseNo, advertiseDirection: '1', ...terms, ...code }, ben)

  // Fits the new price, as 760 at 7.6 is again 100 USDT.
  const request = { advertiseNo, amount: '760', amountType: '2', payType: '1' }
  expect(refusal(tradeSteps.buyer.place, request, anna)).toMatch(/have changed/)
  // Looking again is what makes the new terms count. The same request then passes, while 200 fails
  // against the new lower limit of 300.
  ask(ads.ad, { advertiseNo }, anna)
  expect(refusal(tradeSteps.buyer.place, { ...request, amount: '200' }, anna)).toMatch(/between 300/)
  const { orderNo } = ask(tradeSteps.buyer.place, request, anna)
  expect(ask(tradeSteps.buyer.trade, { orderNo }, anna).tradePrice).toBe(7.6)
})

test('blocks the release of coins for a day after a change of security settings', () => {
  const { anna, ben, ask, members, refusal, clock } = market
  const { ad, order } = annaBuysFromBen()
  ask(tradeSteps.buyer.declarePaid, order, anna)
  // Opens the ad as the buyer, once before and once after the seller is locked.
  const look = () => refusal(ads.ad, { advertiseNo: ad?.advertiseNo ?? '' }, anna)
  expect(look()).toBeUndefined()
  members.lockWithdrawals(ben)
  // No buyer may pay for coins that the seller can't release.
  expect(look()).toMatch(/no longer available/)
  const request = { ...order, verifyType: '2', code: rightCode }
  expect(refusal(tradeSteps.buyer.release, request, ben)).toMatch(/24 hours/)
  // Exactly 24 hours are enough. The trade is still there to be released, because it has been
  // paid.
  clock.advance(24 * 60 * minute)
  expect(refusal(tradeSteps.buyer.release, request, ben)).toBeUndefined()
})

test('holds coins on sale until the seller releases them', () => {
  const { anna, ben, owns, refusal, clock } = market
  const { orderNo, order } = annaBuysFromBen()
  // Free coins come first, then held ones. The whole 500 on sale are held, including the 100 that
  // are already ordered.
  expect(owns(ben.user.id, 'USDT')).toEqual(['9500', '500'])

  // Each side can take only its own steps: the seller can't declare the payment, and further down
  // the buyer can't release the coins.
  expect(refusal(tradeSteps.buyer.declarePaid, order, ben)).toMatch(/moved on/)
  expect(refusal(tradeSteps.buyer.declarePaid, order, anna)).toBeUndefined()
  // A repeated declaration after a lost response.
  expect(refusal(tradeSteps.buyer.declarePaid, order, anna)).toMatch(/moved on/)
  // Once the payment is declared, the buyer can no longer cancel.
  expect(refusal(cancelPurchase, { orderNo, cancelReason: 'x' }, anna)).toMatch(/moved on/)
  expect(refusal(tradeSteps.buyer.release, { ...order, code: rightCode }, anna)).toMatch(/moved on/)
  // Far beyond the 15 minutes for paying: a paid trade doesn't expire, and its coins stay held.
  clock.advance(60 * minute)
  expect(statusOf(orderNo, anna)).toBe(paid)

  expect(release(order, ben)).toBeUndefined()
  expect(statusOf(orderNo, ben)).toBe(completed)
  expect(owns(anna.user.id, 'USDT')).toEqual(['10100', '0'])
  expect(owns(ben.user.id, 'USDT')).toEqual(['9500', '400'])
})

/**
 * One step towards the end of a trade. The steps read the market when they are called, since this
 * table is built before beforeEach has created one.
 */
type Ending = (order: ReturnType<typeof annaBuysFromBen>['order']) => void
const pay: Ending = (order) => market.ask(tradeSteps.buyer.declarePaid, order, market.anna)
const complain: Ending = (order) => {
  const words = { reasonType: '1', problemDesc: 'Nothing happens', contractInformation: 'anna' }
  market.ask(appeals.file, { ...order, ...words }, market.anna)
}
// Each row gives the expected status, the buyer's free coins afterwards and the steps that lead
// there. A completed trade doesn't tell who got the coins: the buyer has 10,100 if the seller is
// at fault and stays at 10,000 if the buyer or nobody is.
test.each<[string, status: number, annaOwns: string, ...Ending[]]>([
  [
    'the buyer cancels',
    cancelled,
    '10000',
    ({ orderNo }) => market.ask(cancelPurchase, { orderNo, cancelReason: 'x' }, market.anna),
  ],
  ['the payment deadline passes', expired, '10000', () => market.clock.advance(15 * minute)],
  ['the deadline is skipped', expired, '10000', () => market.c2c.control.passDeadlines()],
  ['the seller is at fault', completed, '10100', pay, complain, () => market.c2c.control.judge('seller')],
  ['the buyer is at fault', completed, '10000', pay, complain, () => market.c2c.control.judge('buyer')],
  ['neither side shows a receipt', completed, '10000', pay, complain, () => market.clock.advance(2 * minute)],
  ['neither side is at fault', completed, '10000', complain, () => market.c2c.control.judge('nobody')],
  [
    'an appeal is withdrawn, and no payment follows',
    expired,
    '10000',
    complain,
    () => market.clock.advance(minute),
    (order) => market.ask(appeals.withdraw, order, market.anna),
    () => market.clock.advance(15 * minute),
  ],
])('settles the coins correctly when %s', (_, status, annaOwns, ...endings) => {
  const { anna, ben, owns } = market
  const { orderNo, order, ad } = annaBuysFromBen()
  // The order matters: an appeal is judged only after it has been filed, and time has to pass
  // between some steps.
  for (const end of endings) end(order)
  expect(statusOf(orderNo, ben)).toBe(status)
  expect(owns(anna.user.id, 'USDT')).toEqual([annaOwns, '0'])
  // If the buyer got nothing, the 100 coins return to the ad, not to the seller's free balance. So
  // the ad holds 500 again, otherwise 400.
  const left = annaOwns === '10000' ? '500' : '400'
  expect(owns(ben.user.id, 'USDT')).toEqual(['9500', left])
  const rest = market.ask(ads.ownAd, { advertiseNo: ad?.advertiseNo ?? '' }, ben)
  expect(rest).toMatchObject({ remainAmount: Number(left), tradeAmount: 0 })
})

test('counts a cancelled purchase against the buyer, not the merchant', () => {
  const { ask, anna, ben } = market
  const { orderNo, order, ad } = annaBuysFromBen()
  ask(cancelPurchase, { orderNo, cancelReason: 'x' }, anna)
  // A second purchase from the same ad, this time completed, gives both members something to be
  // rated by.
  const request = { advertiseNo: ad?.advertiseNo ?? '', amount: '750', amountType: '2', payType: '1' }
  const next = ask(tradeSteps.buyer.place, request, anna).orderNo
  pay({ ...order, orderNo: next, otcOrderNo: next })
  release({ otcOrderNo: next }, ben)
  const rateOf = (member: Account) => ask(traders.profile, {}, member).transactionRate
  // The buyer completed one of two orders. For the seller the cancelled one doesn't count, which
  // leaves one of one.
  expect([rateOf(anna), rateOf(ben)]).toEqual([0.5, 1])
})

test('blocks an order under appeal until its verdict, and lets only the appellant withdraw', () => {
  const { anna, ben, refusal, clock, ask } = market
  const { orderNo, order } = annaBuysFromBen()
  pay(order)
  complain(order)
  expect(refusal(tradeSteps.buyer.release, { ...order, code: rightCode }, ben)).toMatch(/moved on/)
  expect(refusal(appeals.withdraw, order, ben)).toMatch(/moved on/)
  // The seller sees the appeal but not the contact details that the buyer has given.
  expect(ask(appeals.appeal, order, ben)).toMatchObject({ appealStatus: 1, contractInformation: '' })
  clock.advance(minute)
  expect(statusOf(orderNo, anna)).toBe(appealed)
  expect(refusal(appeals.withdraw, order, anna)).toBeUndefined()
  // Withdrawing returns the trade to the state it had before the appeal.
  expect(statusOf(orderNo, anna)).toBe(paid)
  // A new appeal right after a withdrawal is refused; five minutes later it is accepted.
  expect(() => complain(order)).toThrow(/just withdrawn/)
  clock.advance(5 * minute)
  complain(order)
  expect(statusOf(orderNo, anna)).toBe(appealed)
})

test('gives each appeal its own time for a verdict', () => {
  const { anna, ben, clock, ask } = market
  const { orderNo, order } = annaBuysFromBen()
  pay(order)
  complain(order)
  // The first appeal is withdrawn after one minute, and the seller files another at once.
  clock.advance(minute)
  ask(appeals.withdraw, order, anna)
  const words = { reasonType: '1', problemDesc: 'No money', contractInformation: 'ben' }
  ask(appeals.file, { ...order, ...words }, ben)
  // A verdict is due two minutes after its appeal. By now the first appeal's two minutes are long
  // over, so a timer left from it would already have ended the trade. One millisecond later the
  // second appeal is decided.
  clock.advance(2 * minute - 1)
  expect(statusOf(orderNo, anna)).toBe(appealed)
  clock.advance(1)
  expect(statusOf(orderNo, anna)).toBe(completed)
})

test('gives the coins to a buyer who has paid when the seller never releases them', () => {
  const { ben, c2c, clock } = market
  annaBuysFromBen()
  // The test never declares a payment itself. The visit sets that going, and a minute later the
  // trade is paid.
  expect(c2c.control.visit(ben.user.id)).toBe(true)
  const [trade] = c2c.trades.all()
  clock.advance(minute)
  expect(trade?.status).toBe(paid)
  // The seller does nothing, so within 15 minutes an appeal is filed in the buyer's name. Two more
  // minutes without an answer bring the verdict.
  clock.advance(15 * minute)
  expect(trade).toMatchObject({ status: appealed, appeal: { by: trade?.buyer } })
  clock.advance(2 * minute)
  expect(trade).toMatchObject({ status: completed, appeal: { verdict: { coinsTo: 'buyer' } } })
})

test('publishes a floating ad at the price that follows from the one its form has shown', () => {
  const { anna, c2c, ask, clock } = market
  const [card] = c2c.paymentMethods.of(anna.user.id)
  const limits = { orderAmount: '500', minLimit: '100', maxLimit: '3500', receiveIds: String(card?.id) }
  const unit = { coinUnit: 'USDT', frenchCurrency: 'CNY' }
  // Repeated at different times because the rate moves, and an error in rounding would show at
  // some rates only.
  for (let turn = 0; turn < 20; turn++) {
    clock.advance(7 * minute)
    ask(ads.sendCode, { sendType: '2' }, anna)
    // Read at the same moment as the ad is added, as the rate depends on the clock.
    const [{ cnyRate = 0 } = {}] = ask(ads.bounds, { advertiseDirection: '0' }, anna).coinSelectVOS
    const code = { sendType: '2', verificationCode: rightCode }
    const terms = { ...unit, ...limits, priceType: '2', floatRate: '0.007' }
    ask(ads.add, { advertiseDirection: '0', ...terms, ...code }, anna)
    const [ad] = ask(ads.own, {}, anna).records
    // Calculates in whole numbers to avoid binary fractions, and rounds down to two decimals. A
    // rate of 7.12 gives 716984, then 716.984, cut to 716, so the price is 7.16.
    expect(ad?.coinPrice).toBe(Math.floor(Math.round(Number(cnyRate) * 100 * 1007) / 1000) / 100)
  }
})

test('keeps the price that the buyer has seen while the market moves', () => {
  const { anna, ask, clock } = market
  const filter = { advertiseDirection: '0', coinUnit: 'USDT' }
  const [offer] = ask(ads.offered, filter, anna).records
  const request = { advertiseNo: offer?.advertiseNo ?? '', amount: '700', amountType: '2', payType: '1' }
  // Opening the ad fixes the price for this buyer, and the order 50 seconds later must still get
  // it.
  const shown = ask(ads.ad, request, anna).coinPrice
  clock.advance(50_000)
  const { orderNo } = ask(tradeSteps.buyer.place, request, anna)
  expect(ask(tradeSteps.buyer.trade, { orderNo }, anna)).toMatchObject({
    orderStatus: unpaid,
    tradePrice: shown,
    convertAmount: 700,
  })
})
