import type { LatestTrade, Thumb } from '@common/records/markets'
import type { Bar } from './bars'
import { decimal } from './decimals'
import type { Listing } from './listings'
import { noiseAt } from './noise'
import { slotAt, slots } from './tape'
import type { Trade } from './tape'

export const isOpen = ({ coin }: Listing, now: number): boolean => now >= coin.opens

export const lastPrice = ({ tape, priceScale }: Listing, now: number): number =>
  decimal(tape.lastPrice(now), priceScale)

/** Funding is paid every eight hours, at 0, 8 and 16 o'clock. */
export const fundingHours = 8
const fundingSlots = fundingHours * slots.hour

/** What longs pay shorts for the eight hours that a moment lies in, as a fraction; negative: shorts pay. */
export function fundingRate({ tape }: Listing, now: number): number {
  const leaning = noiseAt(tape.character.seed + 64, Math.floor(slotAt(now) / fundingSlots))
  return decimal(Math.round(100 + 700 * (leaning - 0.45) ** 3 * 8), 6)
}

/** The coin's spot price, and on top of it what a holder has still to pay until the next funding. */
export function markPrice(contract: Listing, spot: Listing, now: number): number {
  const left = 1 - (slotAt(now) % fundingSlots) / fundingSlots
  const price = spot.tape.lastPrice(now) * (1 + fundingRate(contract, now) * left)
  return decimal(Math.round(price), contract.priceScale)
}

/** Traded in the last 24 hours, in USDT. */
export const turnover = (
  { open, high, low, close, volume }: Bar,
  { priceScale, lotScale }: Listing,
): number => Math.round((decimal(volume, lotScale) * (open + high + low + close)) / 4 / 10 ** priceScale)

export const changeOf = ({ open, close }: Bar): number => Math.round(((close - open) / open) * 1e6) / 1e6

export function thumb(listing: Listing, now: number, spot?: Listing): Thumb {
  const { pair, priceScale, lotScale, coin } = listing
  const day = listing.tape.lastDay(now)
  const last = decimal(day.close, priceScale)
  const figures = {
    symbol: pair,
    open: decimal(day.open, priceScale),
    high: decimal(day.high, priceScale),
    low: decimal(day.low, priceScale),
    close: spot ? markPrice(listing, spot, now) : last,
    change: decimal(day.close - day.open, priceScale),
    chg: changeOf(day),
    volume: decimal(day.volume, lotScale),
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
  price: decimal(trade.price, priceScale),
  amount: decimal(trade.lots, lotScale),
})

/** Newest first. */
export function latestTrades(listing: Listing, now: number, count: number): LatestTrade[] {
  const { tape } = listing
  const latest = tape.latestSlot(now)
  const known = Math.max(0, Math.min(count, latest - tape.firstSlot + 1))
  return Array.from({ length: known }, (_, back) => tradeRecord(listing, tape.trade(latest - back)))
}
