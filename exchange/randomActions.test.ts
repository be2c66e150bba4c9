/*
 * Lets two members perform thousands of random actions on a complete exchange and then checks its
 * books. The actions go through the same requests that a client would send, and their refusals are
 * expected and merely counted out. Afterwards open business is wound up and time passes, so that
 * nothing should be held any more. Then the sums of the ledger must be zero, the balances must
 * equal the bills, and the rewards must have been paid the expected number of times.
 */
import { contracts } from '@common/backend/contracts'
import { houseDesk } from '@common/backend/desks'
import { earn } from '@common/backend/earn'
import { fastTrade } from '@common/backend/fastTrade'
import { orders } from '@common/backend/orders'
import { redPackets } from '@common/backend/redPackets'
import { awards, boxes, tasks } from '@common/backend/rewards'
import { transfers } from '@common/backend/transfers'
import { wallets } from '@common/backend/wallets'
import type { Pair } from '@common/records/markets'
import { expect, test } from 'vitest'
import { seededRandom } from './core/random'
import type { Account } from './members/register'
import { zero } from './money/amounts'
import { couponFor } from './money/coupons'
import type { BookedBill } from './money/journal'
import { accounts, contractFree, free, type AccountKind } from './money/ledgerAccounts'
import { rightCode } from './money/testing'
import { serveAllForTests } from './testing'

const pairs = ['BTC/USDT', 'ETH/USDT', 'DOGE/USDT', 'ELON/USDT', 'USDC/USDT'] as const
/**
 * Yields USDT, BTC, ETH, DOGE, ELON and USDC, the coins that are handed out and checked at the
 * end.
 */
const coins = ['USDT', ...pairs.map((pair) => pair.replace('/USDT', ''))]

/** Bills of trades have contracts as their amount, and a liquidation's loss includes the fee. */
const moneyIn = ({ kind, turnover, amount, fee = zero, coupon = zero, profit = zero }: BookedBill) =>
  kind === 'liquidation'
    ? profit
    : turnover && /^(open|close)/.test(kind)
      ? profit.minus(fee).plus(coupon)
      : amount

/** Takes up to a minute on a busy machine. */
const timeout = 240_000

test('keeps balances consistent and rewards unique through random actions', { timeout }, () => {
  const exchange = serveAllForTests()
  const { anna, ben, ledger, markets, money, clock, ask, refusal, give, c2c, activities } = exchange
  const members = [anna, ben]
  // The fixed seed repeats the same run. An extra or missing call of random() shifts all later
  // choices, so a changed action can change the outcome of others.
  const random = seededRandom(20_270_102)
  const below = (end: number) => Math.floor(random() * end)
  // An empty list gives undefined in spite of the type, since below(0) is 0. Callers whose list
  // can be empty therefore use `?.` or a default.
  const pickOne = <Choice>(choices: readonly Choice[]): Choice => choices[below(choices.length)] as Choice
  // Each coin is worth about 50,000 USDT. At a price of 0.07 that is 714,285.7, rounded to
  // 714,000; Number() undoes the exponent that toPrecision() writes for large values.
  for (const { user } of members)
    for (const coin of coins) give(user.id, coin, Number((50_000 / money.coins.price(coin)).toPrecision(3)))
  const rightCodes = { emailCode: rightCode, googleCode: rightCode }

  /** Many actions fail; those must leave everything unchanged. */
  const actions: Record<string, (member: Account, worth: number) => string | undefined> = {
    limitOrder(member, worth) {
      const symbol = pickOne(pairs)
      const terms = markets.spotTerms(symbol)
      // The price lies within 0.2 percent of the market, on either side, so some orders can fill
      // at once while others wait. Waiting orders give cancelOrder something to do.
      const price = markets.lastPrice('spot', symbol) ?? 0
      // About one order in five comes with a fresh coupon. If the order is refused, the coupon
      // simply remains with the member.
      const coupon = random() < 0.2 && exchange.coupons.grant(member.user.id, couponFor.spotFees, 9, '0.3')
      const order = {
        symbol,
        direction: pickOne(['BUY', 'SELL']),
        type: 'LIMIT_PRICE',
        price: (price * (0.998 + random() * 0.004)).toFixed(terms?.priceScale),
        amount: (worth / price).toFixed(terms?.coinScale),
      }
      return refusal(orders.add, { ...order, couponNo: coupon ? coupon.no : '' }, member)
    },
    marketOrder(member, worth) {
      const symbol = pickOne(pairs)
      const direction = pickOne(['BUY', 'SELL'])
      const inCoins = worth / (markets.lastPrice('spot', symbol) ?? 0)
      // A market purchase states its amount in USDT, a market sale in coins with as many decimals
      // as the pair allows.
      const amount =
        direction === 'BUY' ? worth.toFixed(2) : inCoins.toFixed(markets.spotTerms(symbol)?.coinScale)
      return refusal(orders.add, { symbol, direction, type: 'MARKET_PRICE', amount }, member)
    },
    cancelOrder(member) {
      const open = ask(orders.personalCurrent, {}, member).content
      // Without an open order the id is empty and the request counts as a failed action.
      return refusal(orders.cancel, { orderId: pickOne(open)?.orderId ?? '' }, member)
    },
    moveToOtherAccount(member, worth) {
      const [from = '', to = ''] = pickOne([
        ['0', '1'],
        ['1', '0'],
      ])
      return refusal(wallets.transfer, { unit: 'USDT', from, to, amount: worth.toFixed(8) }, member)
    },
    openPosition(member, worth) {
      const terms = markets.contractTerms(pickOne(['BTC/USDT', 'ETH/USDT'] as const))
      const order = {
        type: '0',
        entrustPrice: '0',
        leverage: pickOne(['5', '20', '100']),
        direction: pickOne(['0', '1']),
      }
      // The turnover is five times the worth, between 25 and 15,025 USDT.
      return refusal(
        contracts.open,
        { ...order, contractCoinId: String(terms?.id), turnover: (worth * 5).toFixed(2) },
        member,
      )
    },
    closePosition(member) {
      const side = pickOne(['0', '1'])
      // Without a position the id becomes the text 'undefined', which names no contract. The side
      // is drawn independently, so it may be one on which the member holds nothing.
      const contractCoinId = contractOf(pickOne(ask(contracts.positions, {}, member)))
      return random() < 0.3
        ? refusal(contracts.reverse, { contractCoinId, direction: side }, member)
        : refusal(contracts.closeAll, { contractCoinId, type: side }, member)
    },
    withdraw(member, worth) {
      // The outcome must be set before the withdrawal is requested. Listing 'sent' twice makes it
      // half of the picks.
      money.withdrawals.setNextOutcome(pickOne(['sent', 'sent', 'rejected', 'failed']))
      ask(wallets.withdrawCode, { type: '1' }, member)
      // The address belongs to either member, so a withdrawal may also go to an address of its
      // sender.
      const { address } = ask(transfers.createAddress, { protocol: 'ERC20' }, pickOne(members))
      const wanted = { coinName: 'Tether', coinprotocol: 'ERC20', address, money: worth.toFixed(4) }
      return refusal(wallets.withdrawCreate, { ...wanted, ...rightCodes }, member)
    },
    cancelWithdrawal(member) {
      const [last] = ask(wallets.withdrawList, {}, member).content
      return refusal(wallets.withdrawCancel, { id: String(last?.id) }, member)
    },
    sendToMember(member, worth) {
      ask(transfers.sendCode, { type: '1' }, member)
      const { uid } = (member === anna ? ben : anna).user
      return refusal(
        transfers.create,
        { way: 'uid', uid, coinName: 'Tether', amount: worth.toFixed(8), ...rightCodes },
        member,
      )
    },
    save(member, worth) {
      const product = pickOne(ask(earn.products).content.filter(({ symbol: coin }) => coin === 'USDT'))
      return refusal(
        earn.subscribe,
        { id: String(product.id), count: worth.toFixed(8), isAuto: pickOne(['true', 'false']) },
        member,
      )
    },
    redeem(member) {
      const [first] = ask(earn.holdings, { type: pickOne(['0', '1']) }, member).records
      const old = first?.orderList.find(({ status }) => status === 1)
      // The list supplies the id and the details of that order supply the number that redeeming
      // needs. With no order of status 1, an empty number is sent.
      const orderNo = old && ask(earn.order, { orderId: String(old.id) }, member).orderNo
      return refusal(earn.redeem, { orderNo: orderNo ?? '' }, member)
    },
    sendPacket(member, worth) {
      ask(redPackets.sendCode, { sendType: '1' }, member)
      // The total has zero to four decimals and is split into one to four shares, so amounts that
      // don't divide evenly occur too.
      const terms = {
        coin: pickOne(['USDT', 'DOGE']),
        totalAmount: worth.toFixed(below(5)),
        number: String(1 + below(4)),
        expiration: '1',
      }
      return refusal(redPackets.create, { ...terms, type: pickOne(['1', '2']), ...rightCodes }, member)
    },
    /** From several phones. */
    openPacket(member) {
      const { luckyMoneyNo = '' } = pickOne(ask(redPackets.sent, {}, pickOne(members)).records) ?? {}
      const secret = pickOne(['phone', 'second phone', 'third phone'])
      // The first opening is by the member or a guest and only tells whether it was refused. The
      // second, with the same secret, fetches the key that settling needs.
      const refused = refusal(redPackets.openShared, { luckyMoneyNo, secret }, pickOne([member, 'guest']))
      if (refused) return refused
      const { luckyMoneyKey } = ask(redPackets.openShared, { luckyMoneyNo, secret }, 'guest')
      return refusal(redPackets.settle, { luckyMoneyKey, secret }, member)
    },
    openBox(member) {
      const { blindBoxNo = '' } = pickOne(ask(boxes.list, { pageSize: '1000' }, member).records) ?? {}
      return refusal(boxes.open, { blindBoxNo }, member)
    },
    openTaskBox: (member) => refusal(tasks.openContractBox, { taskType: String(17 + below(6)) }, member),
    buyAtDesk(member, worth) {
      const refused = refusal(houseDesk.buy, deal(member, 'buyPrice', worth), member)
      const orderId = String(ask(houseDesk.purchases, {}, member).records[0]?.id)
      // The order is read before the refusal is looked at, but a refused purchase ends here.
      // Otherwise the newest listed order is either declared paid or cancelled, so both ways of
      // ending it occur.
      return (
        refused ??
        refusal(pickOne([houseDesk.declarePaid, houseDesk.cancel]), { orderId, img: 'picture' }, member)
      )
    },
    sellAtDesk(member, worth) {
      const bankId = String(ask(houseDesk.terms, {}, member).bankInfo?.id)
      return refusal(houseDesk.sell, { ...deal(member, 'sellPrice', worth), bankId }, member)
    },
    tradeFast(member, worth) {
      const request = { coinUnit: 'USDT', amountType: '1', amount: worth.toFixed(2), payType: '2' }
      const [paymentMethod] = c2c.paymentMethods.of(member.user.id).filter(({ payType }) => payType === 2)
      // Half of the trades are purchases. A sale also names the member's own payment method of
      // type 2, the same type as in the request.
      if (random() < 0.5) return refusal(fastTrade.buy, request, member)
      return refusal(fastTrade.sell, { ...request, receiveId: String(paymentMethod?.id) }, member)
    },
  }
  const contractOf = (position?: { symbol: Pair }) =>
    String(position && markets.contractTerms(position.symbol)?.id)
  function deal(member: Account, price: 'buyPrice' | 'sellPrice', worth: number) {
    const [coin] = ask(houseDesk.terms, {}, member).coinList
    // The worth is rounded before it is multiplied, so that both amounts describe the same deal.
    // At a price of 7, a worth of 10.006 gives 10.01 coins and 70.07, while the unrounded worth
    // would give 70.04.
    const legalAmount = (Number(worth.toFixed(2)) * Number(coin?.[price])).toFixed(2)
    return { coinUnit: 'USDT', legalUnit: 'CNY', coinAmount: worth.toFixed(2), legalAmount }
  }

  // Counts successes by action. Starting each name at 0 makes an action that never succeeded show
  // up in the check below.
  const done = new Map(Object.keys(actions).map((name) => [name, 0]))
  for (let turn = 0; turn < 4_000; turn++) {
    const [name, act] = pickOne(Object.entries(actions))
    // Matches withdraw, sendToMember and sendPacket, which request a code. cancelWithdrawal needs
    // none and isn't matched because of its capital W.
    if (/withdraw|send/.test(name)) clock.advance(31_000) // a code each half minute
    // Squaring favours small amounts: half of them are below 755 USDT, the largest just under
    // 3,005. An action returns undefined when nothing was refused.
    if (act(pickOne(members), 5 + 3_000 * random() ** 2) === undefined)
      done.set(name, (done.get(name) ?? 0) + 1)
    if (random() < 0.3) clock.advance(below(20_000))
    // The last quarter of the run takes place after this activity has ended.
    if (turn === 3_000) activities.end('contracts')
  }
  // Guards the test itself: if an action were refused nearly each time, the checks below would
  // prove little about it.
  expect([...done].filter(([, times]) => times < 2)).toEqual([])
  // Evaluated anew at each call, so the same check runs both before and after the winding up.
  const sums = () => Object.values(ledger.sums()).filter((sum) => !sum.isZero())
  expect(sums()).toEqual([])

  // The checks below expect nothing to be held, so orders are cancelled first. Closing is tried on
  // both sides of a contract, and a refusal for the side without a position is ignored.
  for (const member of members) {
    for (const { orderId } of ask(orders.personalCurrent, { pageSize: '1000' }, member).content)
      ask(orders.cancel, { orderId }, member)
    for (const position of ask(contracts.positions, {}, member))
      for (const type of ['0', '1'])
        refusal(contracts.closeAll, { contractCoinId: contractOf(position), type }, member)
  }
  c2c.control.passDeadlines()
  // Two days, so that pending business can run out before the balances are compared.
  clock.advance(2 * 86_400_000)
  expect(sums()).toEqual([])
  for (const member of members) {
    const { id } = member.user
    const won = ask(awards, { awardType: '1', pageSize: '1000' }, member).records
    const times = (name: string) => won.filter(({ taskTypeName }) => taskTypeName === name).length
    // First trades are rewarded twice: as a newcomer task and as a general one.
    const firsts = ['Registration', 'First deposit', 'First spot trade', 'First futures trade'].map(times)
    // Exact counts: a reward paid again for a later trade or deposit would raise them.
    expect(firsts).toEqual([2, 1, 2, 2])
    for (const coin of coins) {
      // Adds up what the bills of one account say about one coin. moneyIn() takes care of the
      // kinds whose amount isn't the money that moved.
      const billed = (account: AccountKind) =>
        ledger
          .bills(id)
          .filter((bill) => bill.coin === coin && bill.account === account)
          .reduce((sum, bill) => sum.plus(moneyIn(bill)), zero)
          .toFixed()
      expect(ledger.total(id, 'held', coin).toFixed()).toBe('0')
      expect(ledger.balance(free(id), coin).toFixed()).toBe(billed(accounts.spot))
      expect(ledger.balance(contractFree(id), coin).toFixed()).toBe(billed(accounts.contract))
      expect(ledger.total(id, 'earning', coin).toFixed()).toBe(billed(accounts.earn))
    }
  }
})
