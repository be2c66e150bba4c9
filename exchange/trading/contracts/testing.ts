import type { Pair } from '@common/records/markets'
import { contractFree, outside } from '../../money/purses'
import { moneyForTests } from '../../money/testing'
import { contractsArea } from './index'

/** Contracts on a real market, whose clock the test turns. Member 1 has 10,000 USDT in his contract account. */
export function contractsForTests(money = 10_000) {
  const office = moneyForTests()
  const { frame, journal, markets, coupons } = office
  journal.move(outside.chains, contractFree(1), 'USDT', money)
  return {
    ...office,
    floor: contractsArea(frame, journal, markets, coupons),
    id: (pair: Pair) => String(markets.contractTerms(pair)?.id),
  }
}
