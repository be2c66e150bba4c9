import type { Pair } from '@common/records/markets'
import { marketsArea } from '../../markets'
import { couponsArea } from '../../money/coupons'
import { openJournal } from '../../money/journal'
import { contractFree, outside } from '../../money/purses'
import { frameForTests } from '../../frame/testing'
import { contractsArea } from './index'

/** Contracts on a real market, whose clock the test turns. Member 1 has 10,000 USDT in his contract account. */
export function contractsForTests(money = 10_000) {
  const office = frameForTests(Date.UTC(2027, 0, 1, 9, 41, 17, 250))
  const journal = openJournal(office.clock)
  const markets = marketsArea(office.frame)
  const coupons = couponsArea(office.frame)
  const floor = contractsArea(office.frame, journal, markets, coupons)
  journal.move(outside.chains, contractFree(1), 'USDT', money)
  const id = (pair: Pair) => String(markets.contractTerms(pair)?.id)
  return { ...office, journal, markets, coupons, floor, id }
}
