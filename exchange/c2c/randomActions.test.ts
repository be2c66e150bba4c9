/*
 * Plays 2,000 random turns of two members on one market and then checks that no coins were lost or
 * made up. Each turn picks a member and tries one action, often an impossible one, and time passes
 * in between. Afterwards the ledger must balance, all trades are brought to an end and all ads are
 * taken offline. Only then can each member's free balance be compared with the sum of the bills.
 */
import { ads, appeals, cancelPurchase, trades, tradeSteps } from '@common/backend/c2c'
import { expect, test } from 'vitest'
import { seededRandom } from '../core/random'
import type { Account } from '../members/register'
import { zero } from '../money/amounts'
import { free } from '../money/ledgerAccounts'
import { rightCode } from '../money/testing'
import { atFaultSides, botMoves } from './botActions'
import { c2cForTests } from './testing'

test('keeps balances and bills consistent through random ads, orders, time-outs, appeals and verdicts', () => {
  const { c2c, ledger, clock, ask, refusal, give, ...market } = c2cForTests()
  const members = [market.anna, market.ben]
  for (const { user } of members) give(user.id, 'USDT', 90_000)
  // A fixed seed repeats the same run, so a failure can be reproduced.
  const random = seededRandom(20_270_103)
  const below = (end: number) => Math.floor(random() * end)
  // An empty list gives undefined in spite of the type, as below(0) is 0. That is why the picked
  // trades, ads and offers are read with "?.".
  const pickOne = <Choice>(choices: readonly Choice[]): Choice => choices[below(choices.length)] as Choice
  const code = { sendType: '2', verificationCode: rightCode }

  /** Many actions fail; those must leave everything unchanged. */
  function act(member: Account): string | undefined {
    const direction = pickOne(['0', '1'])
    const running = [
      ...ask(trades.taken, { isFinish: '0' }, member).records,
      ...ask(trades.onOwnAds, { isFinish: '0' }, member).records,
    ]
    const trade = pickOne(running)
    const side = trade?.direction === 1 ? 'seller' : 'buyer'
    const order = { orderNo: trade?.otcOrderNo ?? '', otcOrderNo: trade?.otcOrderNo ?? '', direction: '0' }
    const ad = pickOne(ask(ads.own, {}, member).records)?.advertiseNo ?? ''
    const accounts = c2c.paymentMethods.of(member.user.id)
    // Repeated cases weigh the draw: of 14 numbers, four place an order, two declare a payment and
    // two release coins. Only 13 reaches the default.
    switch (below(14)) {
      case 0: {
        clock.advance(31_000)
        ask(ads.sendCode, { sendType: '2' }, member)
        // Stays within 2% of 7.12, so prices run from 6.98 to 7.26.
        const price = (7.12 * (0.98 + random() * 0.04)).toFixed(2)
        const terms = { coinUnit: 'USDT', frenchCurrency: 'CNY', priceType: '1', coinPrice: price }
        // The amount gets 0 to 8 decimals, to bring out rounding errors in the ledger.
        const size = {
          orderAmount: (100 + 900 * random()).toFixed(below(9)),
          minLimit: '100',
          maxLimit: '7000',
        }
        const receiveIds = accounts.map(({ id }) => id).join()
        return refusal(
          ads.add,
          { advertiseDirection: direction, ...terms, ...size, receiveIds, ...code },
          member,
        )
      }
      case 1:
        return refusal(ads.toggle, { advertiseNo: ad }, member)
      case 2:
        return refusal(pickOne([ads.pause, ads.remove]), { advertiseNo: ad }, member)
      case 3:
      case 4:
      case 5:
      case 6: {
        const offers = ask(ads.offered, { advertiseDirection: direction, coinUnit: 'USDT' }, member).records
        const offer = pickOne(offers)
        const paymentMethod = pickOne(accounts)
        // Asks for one to two times the offer's lower limit. Without an offer the amount becomes
        // "NaN" and the ad's number is empty, which is one of the requests that fail.
        const request = {
          advertiseNo: offer?.advertiseNo ?? '',
          amountType: '2',
          amount: (Number(offer?.minLimit) * (1 + random())).toFixed(below(3)),
        }
        return direction === '0'
          ? refusal(tradeSteps.buyer.place, { ...request, payType: pickOne(['1', '2', '3']) }, member)
          : refusal(tradeSteps.seller.place, { ...request, receiveId: String(paymentMethod?.id) }, member)
      }
      case 7:
      case 8:
        // The trade may be in any state and the member on the wrong side of it, so many of these
        // requests are refused.
        return refusal(tradeSteps[side].declarePaid, order, member)
      case 9:
      case 10: {
        clock.advance(31_000)
        refusal(trades.sendReleaseCode, { ...order, sendType: '1' }, member)
        return refusal(tradeSteps[side].release, { ...order, verifyType: '1', code: rightCode }, member)
      }
      case 11:
        return refusal(cancelPurchase, { ...order, cancelReason: 'changed my mind' }, member)
      case 12: {
        const words = { reasonType: '1', problemDesc: 'Something is wrong', contractInformation: 'me' }
        return refusal(pickOne([appeals.file, appeals.withdraw]), { ...order, ...words }, member)
      }
      default:
        // Lets the other side of the market act: bots move or visit, a verdict falls or deadlines
        // pass. These turns count as done whatever comes of them.
        pickOne([
          () => c2c.control.move(pickOne(botMoves)),
          () => c2c.control.judge(pickOne(atFaultSides)),
          () => c2c.control.visit(member.user.id),
          c2c.control.passDeadlines,
        ])()
        return undefined
    }
  }

  let done = 0
  for (let turn = 0; turn < 2_000; turn++) {
    if (act(pickOne(members)) === undefined) done++
    if (random() < 0.3) clock.advance(below(120_000))
  }
  // Guards against a run in which nearly everything is refused, since the checks below would then
  // prove little.
  expect(done).toBeGreaterThan(800)
  // A judged trade is represented by the side at fault, any other by its status. The run must have
  // reached all of these endings.
  const ends = c2c.trades.all().map(({ status, appeal }) => appeal?.verdict?.atFault ?? status)
  expect(ends).toEqual(expect.arrayContaining([4, 5, 6, ...atFaultSides]))
  expect(Object.values(ledger.sums()).filter((sum) => !sum.isZero())).toEqual([])

  // Finishes the trades that still run, those with a status below 4. One round may bring a trade
  // only to its next stage, so there are several; the limit of 20 keeps a stuck trade from looping
  // forever.
  for (let turn = 0; turn < 20 && c2c.trades.all().some(({ status }) => status < 4); turn++) {
    for (const trade of c2c.trades.all()) {
      c2c.trades.passDeadline(trade)
      c2c.trades.release(trade, trade.seller)
    }
    c2c.control.judge(pickOne(atFaultSides))
  }
  // Online ads keep coins held, so they are switched off before the held total is expected to be
  // 0. Only those online are toggled, as a toggle would put the others back on sale.
  for (const member of members)
    for (const ad of ask(ads.own, { pageSize: '1000' }, member).records)
      if (ad.advertiseStatus) ask(ads.toggle, { advertiseNo: ad.advertiseNo }, member)
  for (const { user } of members) {
    // With nothing held, the bills, including those for the coins given at the start, must add up
    // exactly to the free balance.
    const billed = ledger.bills(user.id).reduce((sum, { amount }) => sum.plus(amount), zero)
    expect(ledger.total(user.id, 'held', 'USDT').toFixed()).toBe('0')
    expect(ledger.balance(free(user.id), 'USDT').toFixed()).toBe(billed.toFixed())
  }
})
