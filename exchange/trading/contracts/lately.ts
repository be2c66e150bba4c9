import type { Pair } from '@common/records/markets'
import { hour } from '../../frame/clock'
import { exact } from '../../money/amounts'
import { close, closeAll } from './closing'
import type { Floor } from './floor'
import { open } from './opening'
import type { Opening } from './opening'

export const threeDays = 70 * hour

/** What a member who trades now and then has done in the last three days, at the prices of those days. */
export function tradeLately(floor: Floor, turn: (milliseconds: number) => void, member: number): void {
  const order = (pair: Pair, worth: number, leverage: number, fields: Partial<Opening> = {}) => {
    const contract = floor.contract(pair)
    if (contract)
      open(floor, {
        member,
        model: 1,
        contract,
        long: true,
        leverage,
        size: { turnover: exact(worth) },
        ...fields,
      })
  }
  const position = (pair: Pair, side: 'long' | 'short') => {
    const contract = floor.contract(pair)
    return contract && floor.holdings.of(member, 1, contract)[side]
  }
  const leave = (pair: Pair, side: 'long' | 'short') => {
    const held = position(pair, side)
    if (held) closeAll(floor, held)
  }
  /** A price so many percent away from the latest one. */
  const away = (pair: Pair, percent: number) => {
    const scale = floor.contract(pair)?.priceScale ?? 2
    const last = floor.markets.lastPrice('contract', pair) ?? 0
    return exact(last)
      .times(1 + percent / 100)
      .toDecimalPlaces(Math.max(0, scale - 1))
  }

  order('BTC/USDT', 6_000, 20)
  turn(5 * hour)
  const half = position('BTC/USDT', 'long')
  if (half) close(floor, { position: half, contracts: Math.ceil(half.contracts / 2) })
  turn(9 * hour)
  leave('BTC/USDT', 'long')
  order('XRP/USDT', 2_500, 10, { long: false })
  turn(16 * hour)
  leave('XRP/USDT', 'short')
  order('BTC/USDT', 4_000, 20, { price: away('BTC/USDT', -9) })
  turn(8 * hour)
  for (const waiting of floor.books.open(member)) floor.dealer.cancel(waiting)
  order('DOGE/USDT', 1_800, 10)
  turn(20 * hour)
  leave('DOGE/USDT', 'long')
  turn(4 * hour)
  order('ETH/USDT', 8_000, 10)
  turn(3 * hour)
  order('SOL/USDT', 3_000, 5, { long: false })
  turn(4 * hour)
  order('BTC/USDT', 5_000, 20, { price: away('BTC/USDT', -4) })
}

/** Fills a member's book: a small position in each of the contracts, and an order that waits far below its price. */
export function tradeMuch(floor: Floor, member: number, pairs: readonly Pair[]): void {
  for (const contract of pairs.flatMap((pair) => floor.contract(pair) ?? [])) {
    const last = exact(floor.markets.lastPrice('contract', contract.symbol) ?? 0)
    const wish = { member, model: 1 as const, contract, long: true, size: { volume: exact(1) } }
    open(floor, wish)
    open(floor, { ...wish, price: last.times(0.8).toDecimalPlaces(contract.priceScale) })
  }
}
