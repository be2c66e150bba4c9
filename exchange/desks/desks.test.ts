/*
 * Checks the exchange's desks through their endpoints: orders at the house desk, trades with the
 * partners, fast trade offers, and the ledger behind them. The tests use the exchange that
 * desksForTests sets up, mostly through deskForTests, which gives Anna coins and wraps the calls
 * that tests repeat. Nothing waits for real time: a test moves the clock itself, and the desks'
 * steps and deadlines run as it passes them. Prices come from the terms endpoint, so a request
 * carries figures that a member could have seen. The last test mixes all this at random and then
 * checks that the books still add up.
 */
import { houseDesk, partnerDesk } from '@common/backend/desks'
import { merchants } from '@common/backend/payments'
import { fastTrade } from '@common/backend/fastTrade'
import type { Decimal } from 'decimal.js'
import { expect, test } from 'vitest'
import { seededRandom } from '../core/random'
import type { Account } from '../members/register'
import { toDecimal, zero } from '../money/amounts'
import { free } from '../money/ledgerAccounts'
import { rightCode } from '../money/testing'
import { desksForTests } from './testing'

const minute = 60_000
/**
 * Spread into requests to the house desk and to the partners alike, since both name the coin and
 * the currency this way.
 */
const house = { coinUnit: 'USDT', legalUnit: 'CNY' }

/**
 * Starts from 1000 free USDT for Anna, which the balances expected below build on: 900 free and
 * 100 held during a sale of 100, 1100 after a purchase of 100.
 */
function deskForTests() {
  const exchange = desksForTests()
  const { anna, ask, refusal, owns, give, ledger } = exchange
  give(anna.user.id, 'USDT', 1000)
  // A function, not a value, because prices change during a test. Asking also makes the desk quote
  // its present prices to Anna, and an order is later matched against such quotes.
  const terms = () => ask(houseDesk.terms, {}, anna)
  const price = (side: 'buyPrice' | 'sellPrice') => toDecimal(terms().coinList[0]?.[side] ?? 0)
  // The desk gets no price, just two amounts that imply one. The default price is read from the
  // terms at the time of the call, while a test that passes an older price skips that request and
  // so causes no new quote. The sum is rounded to cents because the desk refuses more than two
  // decimals, and bankId has to equal the id of Anna's card for a sale to go through.
  const orderFields = (side: 'buyPrice' | 'sellPrice', coins: number, at = price(side)) => ({
    ...house,
    bankId: String(anna.user.id),
    coinAmount: String(coins),
    legalAmount: at.times(coins).toDecimalPlaces(2).toFixed(),
  })
  return {
    ...exchange,
    price,
    orderFields,
    buy: (coins: number) => String(ask(houseDesk.buy, orderFields('buyPrice', coins), anna).id),
    sell: (coins: number) => String(ask(houseDesk.sell, orderFields('sellPrice', coins), anna).id),
    status: (orderId: string) => ask(houseDesk.order, { orderId }, anna).status,
    refusalOf: (endpoint: Parameters<typeof refusal>[0], fields: Record<string, string>) =>
      refusal(endpoint, fields, anna),
    // Two strings, the free coins and then those held for open orders.
    balance: () => owns(anna.user.id, 'USDT'),
    bills: () => ledger.bills(anna.user.id).map(({ kind, amount }) => `${kind} ${amount.toFixed()}`),
  }
}

test('delivers bought coins after a proven transfer, at the price the member has seen', () => {
  const { desks, clock, price, orderFields, buy, status, refusalOf, balance, bills } = deskForTests()
  const quotedPrice = price('buyPrice')
  // Five percent up, so that the price Anna saw before now differs from the current one.
  desks.change({ price: 5 })
  const orderId = buy(100)
  clock.advance(44_000)
  // An old price still counts 44 seconds after it was shown, but no longer at 46 seconds. The
  // order accepted here is never paid, so it adds nothing to the balance checked further down.
  expect(refusalOf(houseDesk.buy, orderFields('buyPrice', 100, quotedPrice))).toBeUndefined()
  clock.advance(2_000)
  expect(refusalOf(houseDesk.buy, orderFields('buyPrice', 100, quotedPrice))).toMatch(/price has changed/)

  expect(refusalOf(houseDesk.declarePaid, { orderId })).toMatch(/picture/)
  expect(refusalOf(houseDesk.declarePaid, { orderId, img: 'https://store/1.png' })).toBeUndefined()
  // Once the payment is declared it is the exchange's turn, so the member can no longer cancel.
  expect(refusalOf(houseDesk.cancel, { orderId })).toMatch(/moved on/)
  expect([status(orderId), ...balance()]).toEqual(['PAID', '1000', '0'])
  // As long as one step of the desk takes by default, after which the exchange confirms the money
  // and the coins arrive.
  clock.advance(8_000)
  expect([status(orderId), ...balance()]).toEqual(['COMPLETED', '1100', '0'])
  expect(bills()).toEqual(['deposit 1000', 'boughtDirectly 100'])
})

test('cancels an unpaid order at its deadline', () => {
  const { clock, buy, status, balance } = deskForTests()
  const orderId = buy(100)
  // One millisecond before the default deadline of 15 minutes the order must still be open, and
  // the next advance lands exactly on it.
  clock.advance(15 * minute - 1)
  expect(status(orderId)).toBe('UNPAID')
  clock.advance(1)
  expect([status(orderId), ...balance()]).toEqual(['CANCELED', '1000', '0'])
})

// The columns are the way the sale goes, the status after the exchange's step, the final status,
// and the free and held coins at the end. The first column also selects the branch in the test.
test.each([
  ['confirmed', 'PAID', 'COMPLETED', ['900', '0']],
  ['never confirmed', 'PAID', 'COMPLETED', ['900', '0']],
  ['refused by the bank', 'REJECT', 'REJECT', ['1000', '0']],
])('holds sold coins until the money is %s', (how, paid, ends, left) => {
  const { ask, anna, desks, clock, sell, status, balance } = deskForTests()
  // Has to come before the sale, because a refusal is set up for the next one and not applied to
  // an order that exists.
  if (paid === 'REJECT') desks.step('refused')
  const orderId = sell(100)
  // The coins leave the free balance as soon as the order is placed, so they cannot be spent twice
  // while the bank transfer is on its way.
  expect([status(orderId), ...balance()]).toEqual(['UNPAID', '900', '100'])
  clock.advance(8_000)
  expect(status(orderId)).toBe(paid)
  // Without a confirmation, 30 minutes complete a paid sale by themselves. A refused sale has
  // already given its coins back, and the wait must not change that.
  if (how === 'confirmed') ask(houseDesk.confirmReceipt, { orderId }, anna)
  else clock.advance(30 * minute)
  expect([status(orderId), ...balance()]).toEqual([ends, ...left])
})

test('accepts an amount of coins that was rounded down from the money, and no more', () => {
  const { price, orderFields, refusalOf } = deskForTests()
  // Here the sum is fixed and the coins follow from it, the reverse of orderFields, whose own two
  // amounts are overwritten.
  const request = (coins: Decimal) => ({
    ...orderFields('buyPrice', 1),
    coinAmount: coins.toFixed(),
    legalAmount: '1000',
  })
  const coins = toDecimal(1000).div(price('buyPrice')).toDecimalPlaces(2)
  expect(refusalOf(houseDesk.buy, request(coins))).toBeUndefined()
  // A hundredth of a coin more for the same money would mean a lower price than the one quoted,
  // beyond what rounding explains.
  expect(refusalOf(houseDesk.buy, request(coins.plus(0.01)))).toMatch(/price has changed/)
})

test('refuses orders outside the limits, at a closed desk, or without a verified identity', () => {
  const { anna, desks, orderFields, refusalOf } = deskForTests()
  expect(refusalOf(houseDesk.buy, orderFields('buyPrice', 14))).toMatch(/between 100 CNY and 50000 CNY/)
  // The sum for 5,000 coins stays below 50,000 yuan, so the request passes the limits and fails on
  // Anna's balance of 1,000.
  expect(refusalOf(houseDesk.sell, orderFields('sellPrice', 5_000))).toMatch(/too small/)
  // Leaves the selling side open, so the sale below is refused for the missing identity and not
  // for a closed desk.
  desks.change({ open: 'selling' })
  expect(refusalOf(houseDesk.buy, orderFields('buyPrice', 100))).toMatch(/closed/)
  anna.security.realVerified = 0
  expect(refusalOf(houseDesk.sell, orderFields('sellPrice', 100))).toMatch(/verify/)
  // The fields have to be valid, since fast trade reads the coin and the amount before it looks at
  // the identity and would otherwise give another reason.
  const fast = { coinUnit: 'USDT', amountType: '2', amount: '500', payType: '2' }
  for (const trade of [fastTrade.buy, fastTrade.sell]) expect(refusalOf(trade, fast)).toMatch(/verify/)
})

test.each([
  ['paid', 'pay', 1, '1100.0550888'],
  ['refused', 'refuse', 0, '1000'],
  ['left', '', 0, '1000'],
])('settles a purchase whose payment page is %s', (_, outcome, ends, balance) => {
  const { ask, anna, clock, plain, owns } = deskForTests()
  // Read before the order is placed, to check later that the order kept the listed price.
  const [usdt] = ask(partnerDesk.terms, {}, anna).coinList
  const request = { ...house, payAmount: '706' }
  const { otcOrderNo, link } = ask(partnerDesk.buy, request, anna)
  // The payment page knows the purchase by the key in its link, not by the order number.
  const key = new URL(link).searchParams.get('key') ?? ''
  expect(String(plain('/cashier', { key })?.body)).toContain('¥ 706')
  // An empty outcome stands for a member who never acts on the page, so the purchase ends at its
  // 15 minute deadline.
  if (outcome) plain('/cashier', { key, do: outcome })
  else clock.advance(15 * minute)
  const order = ask(partnerDesk.purchase, { otcOrderNo }, anna)
  expect(order.tradeStatus).toBe(ends)
  expect(order.unitPriceStr).toBe(String(usdt?.buyPrice))
  expect(owns(anna.user.id, 'USDT')).toEqual([balance, '0'])
  // Paying late, or again, changes nothing.
  plain('/cashier', { key, do: 'pay' })
  expect(owns(anna.user.id, 'USDT')).toEqual([balance, '0'])
})

// The fee decides these cases. A partner's 7.042 looks cheaper than a merchant's 7.05, yet loses
// to it and wins against 7.06, so with the fee it costs between the two. For sales, 6.958 loses to
// 6.95 and wins against 6.94. The price shown is still the one before the fee.
test.each([
  ['buys', '0', 7.05, 7.05, false],
  ['buys', '0', 7.06, 7.042, true],
  ['sells', '1', 6.95, 6.95, false],
  ['sells', '1', 6.94, 6.958, true],
])(
  'offers a member who %s by card (%s) the better price after fees: a merchant’s %d or a partner’s',
  (_, advertiseDirection, ofMerchant, bestPrice, isChipPay) => {
    const { ask, anna } = desksForTests(() => [{ payType: 1, price: toDecimal(ofMerchant) }])
    // A sum of 710 yuan, which has to lie within the partners' limits, or their offer would not
    // compete at all.
    const request = { coinUnit: 'USDT', amountType: '2', amount: '710', advertiseDirection }
    expect(ask(fastTrade.offers, request, anna)).toMatchObject([
      { payType: 1, bestPrice, isChipPay, isOptimal: true },
    ])
  },
)

test('pauses an order under appeal until the appeal is withdrawn', () => {
  const { ask, anna, desks, clock, owns } = deskForTests()
  // For a sale payAmount counts coins, so 100 of the 1000 are held. In a purchase the same field
  // is a sum in yuan.
  const { otcOrderNo } = ask(partnerDesk.sell, { ...house, payAmount: '100' }, anna)
  const status = () => ask(partnerDesk.sale, { otcOrderNo }, anna).tradeStatus
  expect(status()).toBe(3)
  desks.step('appeal', otcOrderNo)
  // Far beyond the usual deadline, which shows that an order under appeal neither moves on nor
  // releases its coins.
  clock.advance(60 * minute)
  expect([status(), ...owns(anna.user.id, 'USDT')]).toEqual([5, '900', '100'])
  ask(partnerDesk.endSaleAppeal, { otcOrderNo }, anna)
  expect(status()).toBe(3)
  // Takes the partner's step at once instead of waiting for the clock, and without an order number
  // it applies to the latest order.
  desks.step('next')
  expect(status()).toBe(2)
  ask(partnerDesk.confirmReceipt, { otcOrderNo }, anna)
  expect([status(), ...owns(anna.user.id, 'USDT')]).toEqual([1, '900', '0'])
})

test('keeps balances and bills consistent through random desk orders', () => {
  const { anna, ben, ask, refusal, plain, desks, clock, ledger, give, orderFields } = deskForTests()
  const coins = ['USDT', 'BTC', 'ETH', 'DIVE']
  for (const { user } of [anna, ben]) for (const coin of coins) give(user.id, coin, 2_000)
  // A fixed seed repeats the same run each time, so a failure can be reproduced.
  const random = seededRandom(21)
  const below = (end: number) => Math.floor(random() * end)
  // With an empty list this gives undefined in spite of its type, which is why the results picked
  // from records are read with a question mark.
  const pickOne = <Choice>(choices: readonly Choice[]): Choice => choices[below(choices.length)] as Choice

  // Tries one random action and returns undefined if it succeeded, or else some text. Refusals are
  // expected, because orders are picked without regard to their state.
  function act(member: Account): string | undefined {
    const coinUnit = pickOne(coins)
    const lists = [houseDesk.purchases, houseDesk.sales] as const
    // A member without orders yields the text "undefined", which matches no order and so ends in a
    // refusal.
    const orderId = String(pickOne(ask(pickOne(lists), {}, member).records)?.id)
    const partners = ask(pickOne([partnerDesk.purchases, partnerDesk.sales]), {}, member).records
    const order = pickOne(partners)
    const otcOrderNo = order?.otcOrderNo ?? ''
    switch (below(11)) {
      case 0:
        return refusal(houseDesk.buy, orderFields('buyPrice', 10 + below(300)), member)
      case 1: {
        // The helper fills in Anna's id, and Ben's sale needs his own.
        const request = { ...orderFields('sellPrice', 10 + below(300)), bankId: String(member.user.id) }
        return refusal(houseDesk.sell, request, member)
      }
      case 2:
        return refusal(houseDesk.declarePaid, { orderId, img: 'https://store/1.png' }, member)
      case 3:
        return refusal(pickOne([houseDesk.cancel, houseDesk.confirmReceipt]), { orderId }, member)
      case 4:
        return refusal(
          partnerDesk.buy,
          { coinUnit, legalUnit: 'CNY', payAmount: String(50 + below(5_000)) },
          member,
        )
      case 5: {
        // Aims at sums between 100 and about 5,100 yuan by dividing by a rough price. The cut to
        // eight characters limits the decimals: 100 / 7 becomes 14.28571.
        const payAmount = String((100 + below(5_000)) / (coinUnit === 'USDT' ? 7 : 500_000))
        return refusal(
          partnerDesk.sell,
          { coinUnit, legalUnit: 'CNY', payAmount: payAmount.slice(0, 8) },
          member,
        )
      }
      case 6: {
        // The fallback address keeps the URL parser from throwing when there is no order or no
        // link.
        const key = new URL(order?.payLink ?? 'http://none/').searchParams.get('key') ?? ''
        return plain('/cashier', { key, do: pickOne(['pay', 'refuse']) })?.status === 200
          ? undefined
          : 'nothing'
      }
      case 7:
        return refusal(partnerDesk.confirmReceipt, { otcOrderNo }, member)
      case 8:
        return desks.step(pickOne(['next', 'late', 'refused', 'appeal'])) ? undefined : 'nothing'
      case 9:
        return refusal(
          pickOne([partnerDesk.endPurchaseAppeal, partnerDesk.endSaleAppeal]),
          { otcOrderNo },
          member,
        )
      default: {
        clock.advance(31_000)
        ask(merchants.sendCode, { type: '1' }, member)
        const payment = {
          areaCode: '86',
          mobile: '13900000000',
          merchantId: '1',
          coinSign: 'DIVE',
          amount: '12.5',
        }
        return refusal(merchants.pay, { ...payment, emailCode: rightCode, googleCode: rightCode }, member)
      }
    }
  }

  let done = 0
  for (let turn = 0; turn < 2_000; turn++) {
    if (act(pickOne([anna, ben])) === undefined) done++
    if (random() < 0.2) clock.advance(below(20_000))
  }
  // The checks below would pass trivially if nearly every action had been refused, so a good part
  // of the 2,000 must succeed.
  expect(done).toBeGreaterThan(500)
  // Time does not end an appeal, so coins of these sales would stay held. They are withdrawn
  // first, with a page size meant to fit them all, and then an hour lets the open orders run out.
  for (const member of [anna, ben])
    for (const { otcOrderNo } of ask(partnerDesk.sales, { tradeStatus: '5', pageSize: '999' }, member)
      .records)
      ask(partnerDesk.endSaleAppeal, { otcOrderNo }, member)
  clock.advance(60 * minute)
  // What one account gains another must lose, so the sums over the ledger have to be zero.
  expect(Object.values(ledger.sums()).filter((sum) => !sum.isZero())).toEqual([])
  for (const { user } of [anna, ben])
    for (const coin of coins) {
      // The bills are added up with their signs, starting from the first deposit. As nothing is
      // held any more, the result has to equal the free balance.
      const billed = ledger
        .bills(user.id)
        .filter((bill) => bill.coin === coin)
        .reduce((sum, { amount }) => sum.plus(amount), zero)
      expect(ledger.total(user.id, 'held', coin).toFixed()).toBe('0')
      expect(ledger.balance(free(user.id), coin).toFixed()).toBe(billed.toFixed())
    }
})
