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
export function contractsArea(frame: Frame, journal: Journal, markets: Markets, coupons: Coupons) {
  const changed = new Set<number>()
  /** Tells a member once of all that happens to him at a time. */
  function tell(): void {
    for (const member of changed) markets.publish('contract', topics.contractOrderChanged(member), {})
    changed.clear()
  }
  const floor = openFloor(frame.clock, journal, markets, (member) => {
    if (!changed.size) frame.clock.after(0, tell)
    changed.add(member)
  })
  agreementArea(frame)
  orderAnswers(frame, floor, markets, coupons)
  positionAnswers(frame, floor)
  return floor
}
