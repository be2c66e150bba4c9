import type { LatestTrade } from '@common/records/markets'
import type { Clock } from '../frame/clock'
import type { Listing } from './listings'
import { tradeRecord } from './quotes'
import { slots, timeOfSlot } from './tape'

/**
 * Waits for the first trade at `low` or below, or at `high` or above, that it hasn't told of yet. It tells of one: who
 * wants the next says so again. Without prices it rests.
 */
export type PriceWatch = (low?: number, high?: number) => void

/** In ticks: less than any price differs by, more than the error of a binary fraction. */
const crumb = 1e-4

/** A tape knows its coming trades, so there is one appointment at the right moment, and no work until then. */
export function watchPrice(
  clock: Clock,
  listing: Listing,
  reached: (trade: LatestTrade) => void,
): PriceWatch {
  const { tape, priceScale } = listing
  const ticks = (price: number) => price * 10 ** priceScale
  /** Everything up to this slot has been told, or didn't count. */
  let seen = tape.latestSlot(clock.now())
  let cancel = () => {}

  function wait(low: number, high: number): void {
    cancel()
    if (low === -Infinity && high === Infinity) return
    const latest = tape.latestSlot(clock.now())
    const until = latest + slots.day
    const slot = tape.reach(seen + 1, until, low, high)
    seen = Math.max(seen, Math.min(latest, (slot ?? until) - 1))
    const due = slot === undefined ? timeOfSlot(until) : tape.trade(slot).time
    cancel = clock.after(Math.max(0, due - clock.now()), () => {
      if (slot === undefined) return wait(low, high)
      seen = slot
      reached(tradeRecord(listing, tape.trade(slot)))
    })
  }
  return (low = -Infinity, high = Infinity) =>
    wait(Math.floor(ticks(low) + crumb), Math.ceil(ticks(high) - crumb))
}
