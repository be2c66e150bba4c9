/*
 * Fills a new exchange with about two months of business for one member, with a friend as
 * counterpart. seedHistory() only plans: it hands each step to the clock, which stands at the
 * beginning of the period, and the steps run when the clock reaches them. They use the ordinary
 * trading, payment and savings code, so balances, bills and prices arise together. The helpers
 * inside look up coins, terms and products at that moment and skip a step when something isn't
 * offered.
 */
import type { Pair, Side } from '@common/records/markets'
import type { Earn } from './earn'
import { day } from './core/clock'
import type { Clock } from './core/clock'
import { seededRandom } from './core/random'
import type { Markets } from './markets'
import type { Account } from './members/register'
import type { SpotTrading } from './trading/spotTrading'
import { toDecimal } from './money/amounts'
import type { BillKind } from './money/billKinds'
import { chainOf, createAddress } from './money/chains'
import type { Money } from './money'
import type { Ledger } from './money/journal'
import { couponFor } from './money/coupons'
import type { Coupons } from './money/coupons'
import { feeFor } from './money/networks'
import { free, house } from './money/ledgerAccounts'

interface Dependencies {
  clock: Clock
  ledger: Ledger
  markets: Markets
  money: Money
  spot: SpotTrading
  earn: Earn
  openBox: (member: number) => void
}

/** Withdrawals to it are rejected. */
const burnAddress = `0x${'0'.repeat(36)}dead`
/**
 * Must exceed the oldest entry of the history, 58.6 days, or its delay would be negative.
 */
export const historyMs = 60 * day

export function grantCoupons(coupons: Coupons, { user }: Account): void {
  coupons.grant(user.id, couponFor.spotFees, 30, 10)
  coupons.grant(user.id, couponFor.contractFees, 30, 25)
  coupons.grant(user.id, couponFor.contractTrading, 7)
  coupons.grant(user.id, couponFor.trial, 14, 100)
}

/** Trades at the prices of those days. The clock stands at their beginning. */
export function seedHistory(
  { clock, ledger, markets, money, spot, earn, openBox }: Dependencies,
  anna: Account,
  friend: Account,
): void {
  const member = anna.user.id
  // The member's id is the seed, so the same member gets the same address in each run.
  const wallet = createAddress(chainOf('TRC20'), seededRandom(member))

  /** `worth` is in USDT, `away` the distance from the market price in percent. */
  function placeOrder(side: Side, pair: Pair, worth: number, away?: number, by = member): () => void {
    const terms = markets.spotTerms(pair)
    const price = toDecimal(markets.lastPrice('spot', pair) ?? 0)
    // Without terms or a price there is nothing to order. The empty function lets callers cancel
    // without asking whether an order exists.
    if (!terms || price.isZero()) return () => {}
    // An `away` of -0.4 turns a price of 150 into a limit of 149.4. Leaving it out makes a market
    // order, whereas 0 would be a limit at the market price.
    const limit =
      away === undefined ? undefined : price.times(1 + away / 100).toDecimalPlaces(terms.priceScale)
    // A market purchase states its amount in USDT. The others state coins: selling for 2,500 USDT
    // at a price of 2,000 gives 1.25.
    const amount =
      side === 'BUY' && !limit
        ? toDecimal(worth)
        : toDecimal(worth)
            .div(limit ?? price)
            .toDecimalPlaces(terms.coinScale)
    const placed = spot.place({ member: by, pair, terms, side, limit, amount })
    // By the time of the call the order may have been filled, so its status is read then and not
    // now. A result without an id is no order, so there is nothing to cancel.
    return () => {
      if ('id' in placed && placed.status === 'TRADING') spot.cancel(placed)
    }
  }

  function withdraw(amount: number, protocol = 'TRC20', address = wallet): void {
    const network = money.networks.find(money.coins.byCode('USDT'), protocol)
    if (!network) return
    // The fee depends on the network, so an unknown protocol ends the step before this.
    const fee = feeFor(network, toDecimal(amount))
    money.withdrawals.requestWithdrawal({ member, network, address, amount: toDecimal(amount), fee })
  }

  function send(from: Account, to: Account, amount: number): void {
    const coin = money.coins.byCode('USDT')
    if (coin) money.sendToMember(from, { coin, to, amount: toDecimal(amount), fee: toDecimal(0) })
  }

  // The amount is taken from the marketing account of the house rather than created, so the ledger
  // still adds up.
  const win = (kind: BillKind, amount: number) =>
    ledger.move(house.marketing, free(member), 'USDT', amount, { received: { kind } })

  function save(code: string, term: number, amount: number): void {
    // A term of 0 is matched like any other number. Coin and term must both fit.
    const product = earn.products.find((candidate) => candidate.coin.code === code && candidate.term === term)
    if (product) earn.holdings.subscribe(member, product, toDecimal(amount))
  }

  // The order matters, as later steps spend what earlier ones brought in. The friend, for
  // instance, receives 350 and 150, buys for 300 and can then send 35. At 20.4 days, placeOrder()
  // runs at once and the function it returns runs two days later: a sale 30 percent above the
  // market that is withdrawn if still open. The last two entries are limits 3 and 4 percent away,
  // which are likely to remain as open orders.
  const history: [daysAgo: number, what: () => void][] = [
    [58.6, () => money.payIn(member, 'USDT', '45000')],
    [58.2, () => placeOrder('BUY', 'BTC/USDT', 20_000)],
    [55.4, () => money.payIn(member, 'BTC', '0.15')],
    [52.1, () => placeOrder('BUY', 'ETH/USDT', 9_000)],
    [47.7, () => placeOrder('BUY', 'SOL/USDT', 4_000, -0.4)],
    [45.3, () => money.payIn(member, 'XRP', '1500')],
    [41.8, () => money.payIn(member, 'DOGE', '12000')],
    [38.5, () => withdraw(800)],
    [36.1, () => save('USDT', 0, 3_000)],
    [34.5, () => money.payIn(member, 'DIVE', '6000')],
    [33.2, () => money.payIn(member, 'USDT', '22000')],
    [30.6, () => money.moveBetweenAccounts(member, true, toDecimal(10_000))],
    [27.3, () => placeOrder('SELL', 'ETH/USDT', 2_500)],
    [24.9, () => withdraw(450, 'ERC20', burnAddress)],
    [20.4, () => clock.after(2 * day, placeOrder('SELL', 'BTC/USDT', 3_000, 30))],
    [18.7, () => save('USDT', 30, 2_000)],
    [15.1, () => placeOrder('BUY', 'USDC/USDT', 800)],
    [13.8, () => money.payIn(friend.user.id, 'USDT', '350')],
    [12.9, () => save('ETH', 0, 0.5)],
    [12.5, () => send(anna, friend, 150)],
    [12.1, () => placeOrder('BUY', 'ETH/USDT', 300, undefined, friend.user.id)],
    [11.2, () => send(friend, anna, 35)],
    [10.5, () => win('packetReceived', 8.88)],
    [9.7, () => withdraw(1_200)],
    [5.2, () => placeOrder('BUY', 'LINK/USDT', 600, -1)],
    [3.6, () => openBox(member)],
    [2.4, () => placeOrder('SELL', 'DOGE/USDT', 700)],
    [0.9, () => money.payIn(member, 'USDT', '2500')],
    [0.2, () => placeOrder('BUY', 'BTC/USDT', 2_000, -3)],
    [0.15, () => placeOrder('SELL', 'ETH/USDT', 1_500, 4)],
  ]
  // The step of 58.6 days ago runs 1.4 days after the beginning, that of 0.15 days ago after 59.85
  // days.
  for (const [daysAgo, what] of history) clock.after(historyMs - daysAgo * day, what)
}
