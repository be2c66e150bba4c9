/*
 * Provides what tests of contract trading need: a ready exchange with a funded member, and a
 * market whose prices move when the test says so. A jump sets the new price and then calls the
 * watches of that pair whose bounds it has left, so their reactions have run by the time it
 * returns. The sum of a member's bills can be compared with what the ledger holds.
 */
import type { Pair } from '@common/records/markets'
import type { Decimal } from 'decimal.js'
import type { PriceWatch } from '../../markets'
import { zero } from '../../money/amounts'
import type { Ledger } from '../../money/journal'
import { accounts, contractFree, outside } from '../../money/ledgerAccounts'
import { moneyForTests } from '../../money/testing'
import type { MarketData } from './contractMarket'
import { serveContracts } from './index'

/** Member 1 has 10,000 USDT in the contract account. */
export function contractsForTests(money = 10_000) {
  const setup = moneyForTests()
  const { context, ledger, markets, coupons } = setup
  ledger.move(outside.chains, contractFree(1), 'USDT', money)
  return {
    ...setup,
    contractMarket: serveContracts(context, ledger, markets, coupons),
    id: (pair: Pair) => String(markets.contractTerms(pair)?.id),
  }
}

export const pairs: Pair[] = ['BTC/USDT', 'ETH/USDT', 'SOL/USDT']

/** A market whose prices the test sets, with ten contracts at each price. */
export function jumpingMarket() {
  // The pairs start at 1000, 500 and 250.
  const prices = new Map(pairs.map((pair, place) => [pair, 1000 / 2 ** place]))
  const watches: { pair: Pair; low: number; high: number; reached: () => void }[] = []
  const priceOf = (pair: Pair) => prices.get(pair) ?? 0
  const watch: MarketData['watch'] = (_, pair, reached): PriceWatch => {
    const watched = {
      pair,
      low: -Infinity,
      high: Infinity,
      reached: () => reached({ time: Infinity, direction: 'BUY', price: priceOf(pair), amount: 0.05 }),
    }
    watches.push(watched)
    // Each call replaces both bounds, and one that is left out becomes infinite. Until the first
    // call, no finite price sets off the watch.
    return (low = -Infinity, high = Infinity) => void Object.assign(watched, { low, high })
  }
  const market: MarketData = {
    contractTerms: (pair) => ({
      id: pairs.indexOf(pair) + 1,
      symbol: pair,
      coinSymbol: pair.replace('/USDT', ''),
      baseSymbol: 'USDT',
      priceScale: 2,
      coinScale: 2,
      baseCoinScale: 4,
      shareNumber: 0.01,
      leverage: '1,10,100',
      maxLeverage: 100,
      minShare: 1,
      maxShare: 5_000,
      openFee: 0.0005,
      closeFee: 0.0005,
      maintenanceMarginRate: 0.005,
      feePercent: 0.0001,
      intervalHour: 8,
      enable: 1,
    }),
    marginTiers: () => [
      { minVolume: 0, volume: 5_000, maintenanceMarginRate: 0.005, maxLeverage: 100 },
      { minVolume: 5_000, volume: 20_000, maintenanceMarginRate: 0.05, maxLeverage: 10 },
    ],
    // The inverse of the id in contractTerms, which is the place in the list plus one.
    contractPair: (id) => pairs[id - 1],
    isOpen: () => true,
    lastPrice: (_, pair) => priceOf(pair),
    markPrice: priceOf,
    fundingRate: () => 0.0003,
    // Twenty rows a side, 0.02 apart: at a price of 1000, sellers stand from 1000.02 to 1000.40
    // and buyers from 999.98 down to 999.60.
    *orders(_, pair, side) {
      const direction = side === 'SELL' ? 1 : -1
      for (let row = 1; row <= 20; row++)
        yield { price: Math.round((priceOf(pair) + direction * row * 0.02) * 100) / 100, amount: 0.1 }
    },
    joinBook: () => {},
    watch,
  }
  return {
    market,
    jump(pair: Pair, factor: number) {
      // Prices stay between 20 and 5,000, so a jump by 10 from 1000 ends at 5000.
      prices.set(pair, Math.min(5_000, Math.max(20, Math.round(priceOf(pair) * factor * 100) / 100)))
      for (const watched of watches)
        for (let round = 0; watched.pair === pair && round < 50; round++) {
          const price = priceOf(pair)
          if (price > watched.low && price < watched.high) break
          // The bounds are cleared before the call, so a watch that isn't set again ends the loop.
          // If the callback sets bounds that the price has already left, it is called again, up to
          // 50 times.
          Object.assign(watched, { low: -Infinity, high: Infinity })
          watched.reached()
        }
    },
  }
}

/** Bills of trades have contracts as their amount. */
export const billed = (ledger: Ledger, member: number): Decimal =>
  ledger
    .bills(member)
    .filter(({ account }) => account === accounts.contract)
    .reduce((sum, { kind, amount, fee = zero, coupon = zero, profit = zero, trial }) => {
      // Bills that are not of trades count with their amount, except trial ones, which leave the
      // member's money alone. A trade with a fee of 3, a coupon of 1 and a profit of 10 counts as
      // 8.
      if (!/^(open|close|liquidation)/.test(kind)) return trial ? sum : sum.plus(amount)
      // Trial funds pay all costs and losses.
      return sum
        .minus(fee)
        .plus(coupon)
        .plus(trial && profit.isNegative() ? 0 : profit)
    }, zero)
