import { manualClock } from '../core/clock'
import { testContext } from '../core/testing'
import { serveMarkets } from './index'
import type { MarketOptions } from './index'

export function marketsForTests(
  options: MarketOptions = {},
  clock = manualClock(Date.UTC(2027, 0, 1, 9, 41, 17, 250)),
) {
  const test = testContext(clock)
  return { ...test, markets: serveMarkets(test.context, options) }
}
