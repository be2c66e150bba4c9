import { topics } from '@common/backend/markets'
import type { Frame } from '../../frame/frame'
import type { Markets } from '../../markets'
import type { Coupons } from '../../money/coupons'
import type { Journal } from '../../money/journal'
import { agreementArea } from './agreement'
import { openFloor } from './floor'
import { orderAnswers } from './orderAnswers'
import { positionAnswers } from './positionAnswers'

/** Orders and positions of perpetual contracts. */
export function contractsArea(context: Frame, ledger: Journal, markets: Markets, coupons: Coupons) {
  const changed = new Set<number>()
  /** Tells a member once of all that happens to him at a time. */
  function tell(): void {
    for (const member of changed) markets.publish('contract', topics.contractOrderChanged(member), {})
    changed.clear()
  }
  const floor = openFloor(context.clock, ledger, markets, (member) => {
    if (!changed.size) context.clock.after(0, tell)
    changed.add(member)
  })
  agreementArea(context)
  orderAnswers(context, floor, markets, coupons)
  positionAnswers(context, floor)
  return floor
}
