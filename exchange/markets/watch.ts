import type { LatestTrade } from '@common/records/markets'
import type { Clock } from '../core/clock'
import type { Listing } from './listings'
import { tradeRecord } from './quotes'
import { slots, timeOfSlot } from './tape'

/**
 * Reports the next unreported trade at or below `low`, or at or above `high`. Reports one trade only; call
 * again for the next. Without prices it stops.
 */
export type PriceWatch = (low?: number, high?: number) => void

/** In ticks. Compensates floating-point errors. */
const toleranceTicks = 1e-4

/** Future trades are known, so one timer at the right moment is enough. */
export function watchPrice(
  clock: Clock,
  listing: Listing,
  reached: (trade: LatestTrade) => void,
): PriceWatch {
  const { tape, priceScale } = listing
  const toTicks = (price: number) => price * 10 ** priceScale
  /** The first slot that hasn't been reported. Infinite while stopped. */
  let next = Infinity
  let cancel = () => {}
  let limits: [low: number, high: number] = [-Infinity, Infinity]

  function wait(low: number, high: number): void {
    cancel()
    if (low === -Infinity && high === Infinity) return void (next = Infinity)
    const latest = tape.latestSlot(clock.now())
    const until = latest + slots.day
    // A repeated call also catches up on missed trades, for example after the machine has slept.
    const slot = tape.findPrice(Math.min(next, latest + 1), until, low, high)
    next = slot ?? until
    const due = slot === undefined ? timeOfSlot(until) : tape.trade(slot).time
    const stop = clock.after(Math.max(0, due - clock.now()), () => {
      if (slot === undefined) return wait(low, high)
      next = slot + 1
      limits = [-Infinity, Infinity]
      reached(tradeRecord(listing, tape.trade(slot)))
      if (cancel === stop) next = Infinity
    })
    cancel = stop
  }
  tape.pushListeners.add(() => wait(...limits))
  return (low = -Infinity, high = Infinity) => {
    limits = [Math.floor(toTicks(low) + toleranceTicks), Math.ceil(toTicks(high) - toleranceTicks)]
    wait(...limits)
  }
}
