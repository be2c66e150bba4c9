import { hour } from '../../frame/clock'
import type { Clock } from '../../frame/clock'
import type { Markets } from '../../markets'
import { exact } from '../../money/amounts'
import type { Accounts } from './account'
import type { Dealer } from './dealer'
import { inMoney, valueOf } from './margin'
import { pairOf, sides } from './positions'
import type { Holdings } from './positions'
import type { Settlement } from './settlement'

interface Payers {
  clock: Clock
  markets: Pick<Markets, 'fundingRate'>
  holdings: Holdings
  accounts: Accounts
  settlement: Settlement
  dealer: Dealer
}

/** At 0, 8 and 16 o'clock in UTC+8. */
const interval = 8 * hour

/** Longs pay shorts, or the other way round. Somebody has to ask for the next time while there are positions. */
export function openFunding({ clock, markets, holdings, accounts, settlement, dealer }: Payers) {
  /** When they pay next. */
  let due: number | undefined

  /** What is paid belongs to the hours that were to end then, however late it is. */
  function ring(at: number): void {
    due = undefined
    pay(at - 1)
  }

  function pay(lastMoment: number): void {
    for (const its of holdings.all())
      for (const holding of its)
        for (const position of sides(holding)) {
          if (!position.contracts) continue
          const { contract } = holding
          const rate = exact(markets.fundingRate(pairOf(holding), lastMoment) ?? 0)
          const amount = inMoney(valueOf(position.contracts, accounts.mark(position), contract).times(rate))
          settlement.funding(position, position.long ? amount : amount.negated())
          dealer.settled(position)
        }
  }

  return {
    expect(): void {
      if (due !== undefined) return
      const now = clock.now()
      const next = (due = now - (now % interval) + interval)
      clock.after(next - now, () => ring(next))
    },
  }
}
