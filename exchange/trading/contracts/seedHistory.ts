/*
 * Plays a fixed script of contract trades for one member, moving the clock between steps through
 * the callback it is given, so that the resulting orders and closed positions lie hours apart. The
 * trades go through the same opening, closing and cancelling functions that serve requests, so
 * balances and records follow from them. The script ends with a long, a short and a waiting limit
 * order still open. A second function opens positions in bulk without touching the clock.
 */
import type { Pair } from '@common/records/markets'
import { hour } from '../../core/clock'
import { toDecimal } from '../../money/amounts'
import { closePosition, closeAll } from './closing'
import type { ContractMarket } from './contractMarket'
import { openPosition } from './opening'
import type { OpenRequest } from './opening'

/**
 * The advances in the script add up to 69 hours (5 + 9 + 16 + 8 + 20 + 4 + 3 + 4), which fits in
 * this span. Lengthening the script means checking this value too.
 */
export const contractHistoryMs = 70 * hour

export function seedContractTrades(
  contractMarket: ContractMarket,
  advance: (milliseconds: number) => void,
  member: number,
): void {
  // The extra fields are spread last, so they can turn the long default into a short or add a
  // price, which makes it a limit order.
  const open = (pair: Pair, turnover: number, leverage: number, fields: Partial<OpenRequest> = {}) => {
    const contract = contractMarket.contract(pair)
    if (contract)
      openPosition(contractMarket, {
        member,
        isTrial: false,
        contract,
        isLong: true,
        leverage,
        size: { turnover: toDecimal(turnover) },
        ...fields,
      })
  }
  const position = (pair: Pair, side: 'long' | 'short') => {
    const contract = contractMarket.contract(pair)
    return contract && contractMarket.positionPairs.of({ member, isTrial: false, contract })[side]
  }
  const close = (pair: Pair, side: 'long' | 'short') => {
    const held = position(pair, side)
    if (held) closeAll(contractMarket, held)
  }
  // With a last price of 60,000 and a percent of -9 this gives 54,600. Rounding to one decimal
  // fewer than the contract allows keeps the price valid for it.
  const priceAt = (pair: Pair, percent: number) => {
    const scale = contractMarket.contract(pair)?.priceScale ?? 2
    const last = contractMarket.markets.lastPrice('contract', pair) ?? 0
    return toDecimal(last)
      .times(1 + percent / 100)
      .toDecimalPlaces(Math.max(0, scale - 1))
  }

  open('BTC/USDT', 6_000, 20)
  advance(5 * hour)
  const half = position('BTC/USDT', 'long')
  // Rounding up closes 4 of 7 contracts and leaves 3 for the later close, so this position gives
  // two history records.
  if (half) closePosition(contractMarket, { position: half, contracts: Math.ceil(half.contracts / 2) })
  advance(9 * hour)
  close('BTC/USDT', 'long')
  open('XRP/USDT', 2_500, 10, { isLong: false })
  advance(16 * hour)
  close('XRP/USDT', 'short')
  // A buy 9% below the last price waits instead of filling, which leaves something for the loop
  // below to cancel.
  open('BTC/USDT', 4_000, 20, { price: priceAt('BTC/USDT', -9) })
  advance(8 * hour)
  for (const order of contractMarket.orderStore.open(member)) contractMarket.engine.cancel(order)
  open('DOGE/USDT', 1_800, 10)
  advance(20 * hour)
  close('DOGE/USDT', 'long')
  advance(4 * hour)
  // Nothing is closed from here on: these two positions and the last order are what the member
  // holds at the end.
  open('ETH/USDT', 8_000, 10)
  advance(3 * hour)
  open('SOL/USDT', 3_000, 5, { isLong: false })
  advance(4 * hour)
  open('BTC/USDT', 5_000, 20, { price: priceAt('BTC/USDT', -4) })
}

/** Gives a member a small position and a waiting order in each contract. */
export function openManyPositions(
  contractMarket: ContractMarket,
  member: number,
  pairs: readonly Pair[],
): void {
  // A pair without a contract becomes an empty list, which flatMap drops.
  for (const contract of pairs.flatMap((pair) => contractMarket.contract(pair) ?? [])) {
    const last = toDecimal(contractMarket.markets.lastPrice('contract', contract.symbol) ?? 0)
    const request = { member, isTrial: false, contract, isLong: true, size: { volume: toDecimal(1) } }
    openPosition(contractMarket, request)
    // The limit lies 20% under the market, for example 80 at a last price of 100, so the order
    // waits beside the filled one.
    openPosition(contractMarket, { ...request, price: last.times(0.8).toDecimalPlaces(contract.priceScale) })
  }
}
