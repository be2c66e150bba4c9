/*
 * Connects contract trading to the exchange: it creates the contract market, registers the
 * services that use it, and tells members when their orders or positions change. Changes are
 * collected in a set and published together by a zero-delay timer.
 */
import { topics } from '@common/backend/markets'
import type { ExchangeContext } from '../../core/context'
import type { Markets } from '../../markets'
import type { Coupons } from '../../money/coupons'
import type { Ledger } from '../../money/journal'
import { serveAgreement } from './agreement'
import { createContractMarket } from './contractMarket'
import { serveOrders } from './serveOrders'
import { servePositions } from './servePositions'

export function serveContracts(context: ExchangeContext, ledger: Ledger, markets: Markets, coupons: Coupons) {
  const changed = new Set<number>()
  /** One message per member for simultaneous changes. */
  function publishChanges(): void {
    for (const member of changed) markets.publish('contract', topics.contractOrderChanged(member), {})
    changed.clear()
  }
  const contractMarket = createContractMarket(context.clock, ledger, markets, (member) => {
    // This test must come before the add: only the first change of a batch finds the set empty and
    // starts the timer. Clearing the set after publishing lets the next batch start one again.
    if (!changed.size) context.clock.after(0, publishChanges)
    changed.add(member)
  })
  serveAgreement(context)
  serveOrders(context, contractMarket, markets, coupons)
  servePositions(context, contractMarket)
  return contractMarket
}
