/*
 * Turns the tape of a listing into the figures that are shown: last and mark price, funding rate,
 * the last 24 hours and single trades. Tapes count prices in units of the pair's last decimal and
 * amounts in lots; toDecimalNumber converts them by priceScale or lotScale. Nothing is stored
 * here, so each figure follows from the listing and the given time.
 */
import type { LatestTrade, Ticker } from '@common/records/markets'
import type { Bar } from './bars'
import { toDecimalNumber } from './decimals'
import type { Listing } from './listings'
import { noiseAt } from './noise'
import { slotAt, slots } from './tape'
import type { Trade } from './tape'

export const isOpen = ({ coin }: Listing, now: number): boolean => now >= coin.opensAt

export const lastPrice = ({ tape, priceScale }: Listing, now: number): number =>
  toDecimalNumber(tape.lastPrice(now), priceScale)

export const fundingHours = 8
const fundingSlots = fundingHours * slots.hour

/** The rate that longs pay to shorts for the current period, as a fraction. Negative if shorts pay. */
export function fundingRate({ tape }: Listing, now: number): number {
  // The index is the same for all slots of an eight-hour period, which keeps the rate constant
  // until the next one.
  const leaning = noiseAt(tape.profile.seed + 64, Math.floor(slotAt(now) / fundingSlots))
  // In millionths. A leaning of 0.45 gives 100, a rate of 0.0001; 0 gives -410 and values close to
  // 1 give about 1,032. The cube keeps most rates near the middle.
  return toDecimalNumber(Math.round(100 + 700 * (leaning - 0.45) ** 3 * 8), 6)
}

/** The spot price plus the funding due until the next settlement. */
export function markPrice(contract: Listing, spot: Listing, now: number): number {
  // The part of the period that is left: 0.75 after two hours, so a rate of 0.0004 then adds
  // 0.0003 of the spot price.
  const left = 1 - (slotAt(now) % fundingSlots) / fundingSlots
  const price = spot.tape.lastPrice(now) * (1 + fundingRate(contract, now) * left)
  // The spot price is still in units of its last decimal, so this relies on both listings of a
  // coin having the same priceScale.
  return toDecimalNumber(Math.round(price), contract.priceScale)
}

/** Over 24 hours, in USDT. */
export const turnover = (
  { open, high, low, close, volume }: Bar,
  { priceScale, lotScale }: Listing,
): number =>
  Math.round((toDecimalNumber(volume, lotScale) * (open + high + low + close)) / 4 / 10 ** priceScale)

export const relativeChange = ({ open, close }: Bar): number =>
  Math.round(((close - open) / open) * 1e6) / 1e6

/**
 * A spot listing is passed only for contracts. Then the close is the mark price while usdRate
 * remains the last traded one, and the funding rate is added.
 */
export function thumb(listing: Listing, now: number, spot?: Listing): Ticker {
  const { pair, priceScale, lotScale, coin } = listing
  const day = listing.tape.lastDay(now)
  const last = toDecimalNumber(day.close, priceScale)
  const figures = {
    symbol: pair,
    open: toDecimalNumber(day.open, priceScale),
    high: toDecimalNumber(day.high, priceScale),
    low: toDecimalNumber(day.low, priceScale),
    close: spot ? markPrice(listing, spot, now) : last,
    change: toDecimalNumber(day.close - day.open, priceScale),
    chg: relativeChange(day),
    volume: toDecimalNumber(day.volume, lotScale),
    turnover: turnover(day, listing),
    usdRate: last,
    baseUsdRate: 1,
    priceScale,
  }
  if (spot) return { ...figures, feePercent: fundingRate(listing, now) }
  return coin.zones.length ? { ...figures, label: coin.zones.join(',') } : figures
}

export const tradeRecord = ({ priceScale, lotScale }: Listing, trade: Trade): LatestTrade => ({
  time: trade.time,
  direction: trade.side,
  price: toDecimalNumber(trade.price, priceScale),
  amount: toDecimalNumber(trade.lots, lotScale),
})

export function latestTrades(listing: Listing, now: number, count: number): LatestTrade[] {
  const { tape } = listing
  const latest = tape.latestSlot(now)
  // Both ends count, so slots 10 to 12 hold three trades. A negative number becomes 0.
  const available = Math.max(0, Math.min(count, latest - tape.firstSlot + 1))
  // Newest first, going back from the latest slot.
  return Array.from({ length: available }, (_, back) => tradeRecord(listing, tape.trade(latest - back)))
}
