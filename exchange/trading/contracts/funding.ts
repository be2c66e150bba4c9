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
  let isExpected = false

  function pay(): void {
    // It belongs to the hours that end now.
    const lastMoment = clock.now() - 1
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
      if (isExpected) return
      isExpected = true
      clock.after(interval - (clock.now() % interval), () => {
        isExpected = false
        pay()
      })
    },
  }
}
