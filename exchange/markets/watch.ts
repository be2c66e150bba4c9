import type { LatestTrade } from '@common/records/markets'
import type { Clock } from '../frame/clock'
import type { Listing } from './listings'
import { tradeRecord } from './quotes'
import { slots, timeOfSlot } from './tape'

/**
 * Waits for the first trade at `low` or below, or at `high` or above, that it hasn't told of yet. It tells of one: a
 * caller who wants the next says so again. Without prices it rests.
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
  /** Before this slot nothing is left to be told of. At rest there is nothing at all. */
  let next = Infinity
  let cancel = () => {}
  let borders: [low: number, high: number] = [-Infinity, Infinity]

  function wait(low: number, high: number): void {
    cancel()
    if (low === -Infinity && high === Infinity) return void (next = Infinity)
    const latest = tape.latestSlot(clock.now())
    const until = latest + slots.day
    // A new wait is for coming trades. One that goes on catches up, when the machine has slept for example.
    const slot = tape.reach(Math.min(next, latest + 1), until, low, high)
    next = slot ?? until
    const due = slot === undefined ? timeOfSlot(until) : tape.trade(slot).time
    const stop = clock.after(Math.max(0, due - clock.now()), () => {
      if (slot === undefined) return wait(low, high)
      next = slot + 1
      borders = [-Infinity, Infinity]
      reached(tradeRecord(listing, tape.trade(slot)))
      if (cancel === stop) next = Infinity
    })
    cancel = stop
  }
  tape.pushed.add(() => wait(...borders))
  return (low = -Infinity, high = Infinity) => {
    borders = [Math.floor(ticks(low) + crumb), Math.ceil(ticks(high) - crumb)]
    wait(...borders)
  }
}
