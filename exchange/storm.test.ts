/*
 * Has two members place orders, move coins, withdraw and save at random, and then compares the
 * journal with the bills. act() performs one random step and returns its refusal, or undefined if
 * it succeeded; the loop counts successes and lets time pass in between. At the end open orders
 * are cancelled and an hour goes by, after which no coin may be held and the free, contract and
 * savings balances must equal their bills.
 */
import { earn } from '@common/backend/earn'
import { orders } from '@common/backend/orders'
import { transfers } from '@common/backend/transfers'
import { wallets } from '@common/backend/wallets'
import { expect, test } from 'vitest'
import { earnArea } from './earn'
import { seededChance } from './frame/chance'
import type { Account } from './members/register'
import { spotArea } from './trading/spot'
import { exact, nothing } from './money/amounts'
import { couponFor } from './money/coupons'
import { accounts, contractFree, free, type AccountKind } from './money/purses'
import { membersForTests, rightCode } from './money/testing'

const pairs = ['BTC/USDT', 'ETH/USDT', 'DOGE/USDT', 'ELON/USDT', 'USDC/USDT'] as const
const coins = ['USDT', ...pairs.map((pair) => pair.replace('/USDT', ''))]

test('after a storm of orders, transfers, withdrawals and savings every bill adds up, and no coin is lost', () => {
  const exchange = membersForTests()
  const { anna, ben, frame, journal, markets, money, clock, ask, refusal, give } = exchange
  spotArea(frame, journal, markets, exchange.coupons)
  earnArea(frame, journal, money.coins)
  const members = [anna, ben]
  // The fixed seed makes the run repeatable. Each further call of chance() changes all that
  // follows.
  const chance = seededChance(20_270_102)
  const below = (end: number) => Math.floor(chance() * end)
  // For an empty list this returns undefined, whatever the type says, hence the `?.` where an
  // order is picked.
  const any = <Choice>(choices: readonly Choice[]): Choice => choices[below(choices.length)] as Choice
  for (const { user, security } of members) {
    security.realVerified = 1
    // Gives each coin a worth of about 50,000 USDT, rounded to three digits, so that most steps
    // can be afforded.
    for (const coin of coins) give(user.id, coin, Number((50_000 / money.coins.price(coin)).toPrecision(3)))
  }

  /** Most of it succeeds; what doesn't must leave everything as it was. */
  function act(member: Account): string | undefined {
    const symbol = any(pairs)
    const terms = markets.spotTerms(symbol)
    const price = markets.lastPrice('spot', symbol) ?? 0
    // The square makes small amounts more frequent: the range is 5 to 3,005 USDT, with half of the
    // values below 755.
    const worth = 5 + 3_000 * chance() ** 2
    const other = member === anna ? ben : anna
    // The numbers 0 to 11 are equally likely. Limit orders have four of them and so make up a
    // third of the steps; the default case is left with 11 alone.
    switch (below(12)) {
      case 0:
      case 1:
      case 2:
      case 3: {
        const coupon = chance() < 0.2 && exchange.coupons.grant(member.user.id, couponFor.spotFees, 9, '0.3')
        // At most 0.2 percent from the last price, so that some orders can be filled and others
        // stay open for case 6.
        const limit = (price * (0.998 + chance() * 0.004)).toFixed(terms?.priceScale)
        const amount = (worth / price).toFixed(terms?.coinScale)
        const order = { symbol, direction: any(['BUY', 'SELL']), type: 'LIMIT_PRICE', price: limit, amount }
        return refusal(orders.add, { ...order, couponNo: coupon ? coupon.no : '' }, member)
      }
      case 4: {
        // A market purchase is stated in USDT, so two decimals are enough. The sale in the next
        // case has to convert its worth into coins.
        const order = { symbol, direction: 'BUY', type: 'MARKET_PRICE', amount: worth.toFixed(2) }
        return refusal(orders.add, order, member)
      }
      case 5: {
        const amount = (worth / price).toFixed(terms?.coinScale)
        return refusal(orders.add, { symbol, direction: 'SELL', type: 'MARKET_PRICE', amount }, member)
      }
      case 6: {
        const open = ask(orders.personalCurrent, {}, member).content
        // With no open order the id is empty. The refusal then counts as a step that didn't
        // succeed.
        return refusal(orders.cancel, { orderId: any(open)?.orderId ?? '' }, member)
      }
      case 7: {
        const [from, to] = any([
          ['0', '1'],
          ['1', '0'],
        ])
        const amount = (worth / 3).toFixed(8)
        return refusal(wallets.walletTrans, { unit: 'USDT', from, to, amount }, member)
      }
      case 8: {
        // Has to precede the request whose outcome it decides. Two of the four choices are 'sent',
        // so half of the picks go through.
        money.withdrawals.decideNext(any(['sent', 'sent', 'rejected', 'failed']))
        // Codes can't be requested in quick succession, so more than half a minute passes before
        // the next one. Case 10 does the same.
        clock.turn(31_000)
        ask(wallets.withdrawCode, { type: '1' }, member)
        // The address may be the member's own or that of the other one.
        const { address } = ask(transfers.createAddress, { protocol: 'ERC20' }, any(members))
        const wanted = { coinName: 'Tether', coinprotocol: 'ERC20', address, money: worth.toFixed(4) }
        return refusal(
          wallets.withdrawCreate,
          { ...wanted, emailCode: rightCode, googleCode: rightCode },
          member,
        )
      }
      case 9: {
        const [last] = ask(wallets.withdrawList, {}, member).content
        // If there has been no withdrawal, the id is the text 'undefined', which matches none.
        return refusal(wallets.withdrawCancel, { id: String(last?.id) }, member)
      }
      case 10: {
        clock.turn(31_000)
        ask(transfers.sendCode, { type: '2' }, member)
        const wanted = { way: 'uid', uid: other.user.uid, coinName: 'Tether', amount: worth.toFixed(8) }
        return refusal(transfers.create, { ...wanted, mobileCode: rightCode, googleCode: rightCode }, member)
      }
      default: {
        const [first] = ask(earn.holdings, { type: any(['0', '1']) }, member).records
        const old = first?.orderList.find(({ status }) => status === 1)
        // An order of status 1 is redeemed about half of the time. Otherwise, or if there is none,
        // a new one is added, so savings both grow and shrink during the run.
        if (old && chance() < 0.5) {
          const { orderNo } = ask(earn.order, { orderId: String(old.id) }, member)
          return refusal(earn.redeem, { orderNo }, member)
        }
        // Savings are drawn from the products in USDT, because `worth` is an amount in USDT.
        const product = any(ask(earn.products).content.filter(({ symbol: coin }) => coin === 'USDT'))
        return refusal(earn.subscribe, { id: String(product.id), count: worth.toFixed(8) }, member)
      }
    }
  }

  let done = 0
  for (let turn = 0; turn < 3_000; turn++) {
    // The member is picked before act() draws anything. Reordering these calls would produce a
    // different run.
    if (act(any(members)) === undefined) done++
    if (chance() < 0.3) clock.turn(below(20_000))
  }
  // Without this, a run in which nearly everything was refused would pass the checks below, as
  // nothing would have moved.
  expect(done).toBeGreaterThan(2_000)
  // Checked before the cleanup, while orders may still be open: held coins must be part of the
  // sums as well.
  expect(Object.values(journal.sums()).filter((sum) => !sum.isZero())).toEqual([])

  // Cancelling returns what open orders hold. The large page is needed to reach all of them at
  // once.
  for (const member of members)
    for (const { orderId } of ask(orders.personalCurrent, { pageSize: '1000' }, member).content)
      ask(orders.cancel, { orderId }, member)
  // An hour lets pending withdrawals come to an end before the held amounts are checked.
  clock.turn(3_600_000)
  for (const { user } of members)
    for (const coin of coins) {
      // Takes the bills of one account in one coin; their signed amounts must add up to its
      // balance, starting from nothing.
      const billed = (account: AccountKind) =>
        journal
          .bills(user.id)
          .filter((bill) => bill.coin === coin && bill.account === account)
          .reduce((sum, { amount }) => sum.plus(amount), nothing)
      // This comes first for a reason: with nothing held, the free balance alone has to match the
      // bills of the spot account.
      expect(journal.total(user.id, 'held', coin).toFixed()).toBe('0')
      expect(journal.balance(free(user.id), coin).toFixed()).toBe(billed(accounts.spot).toFixed())
      expect(exact(journal.balance(contractFree(user.id), coin)).toFixed()).toBe(
        billed(accounts.contract).toFixed(),
      )
      expect(journal.total(user.id, 'earning', coin).toFixed()).toBe(billed(accounts.earn).toFixed())
    }
})
