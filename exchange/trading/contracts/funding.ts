/*
 * Settles funding between long and short positions at the end of eight-hour periods. A call to
 * schedule books one timer for the next period end, and further calls do nothing until it fires.
 * Then pay goes through both sides of the position pairs, settles each open position and passes it
 * to the engine.
 */
import { hour } from '../../core/clock'
import type { Clock } from '../../core/clock'
import type { Markets } from '../../markets'
import { toDecimal } from '../../money/amounts'
import type { Accounts } from './account'
import type { MatchingEngine } from './matchingEngine'
import { toMoney, valueOf } from './margin'
import { pairOf, sides } from './positions'
import type { PositionPairs } from './positions'
import type { Settlement } from './settlement'

interface Dependencies {
  clock: Clock
  markets: Pick<Markets, 'fundingRate'>
  positionPairs: PositionPairs
  accounts: Accounts
  settlement: Settlement
  engine: MatchingEngine
}

const fundingIntervalMs = 8 * hour

/** Runs only while there are positions. */
export function createFunding({ clock, markets, positionPairs, accounts, settlement, engine }: Dependencies) {
  let isScheduled = false

  function pay(): void {
    // The rate of the period that ends now.
    const lastMoment = clock.now() - 1
    for (const pairs of positionPairs.all())
      for (const positionPair of pairs)
        for (const position of sides(positionPair)) {
          if (!position.contracts) continue
          const { contract } = positionPair
          // Without a known rate the amount is 0.
          const rate = toDecimal(markets.fundingRate(pairOf(positionPair), lastMoment) ?? 0)
          const amount = toMoney(valueOf(position.contracts, accounts.mark(position), contract).times(rate))
          settlement.settleFunding(position, position.isLong ? amount : amount.negated())
          engine.update(position)
        }
  }

  return {
    schedule(): void {
      if (isScheduled) return
      isScheduled = true
      // Three hours into a period the wait is 5 hours; exactly on a boundary it is the full 8.
      clock.after(fundingIntervalMs - (clock.now() % fundingIntervalMs), () => {
        // Reset before paying, so that a schedule call made during pay can book the next period.
        isScheduled = false
        pay()
      })
    },
  }
}
