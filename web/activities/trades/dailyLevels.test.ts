/*
 * Checks the bar, the best box and the next level for turnovers below, on, between and beyond the
 * levels.
 */
import type { DailyLevel } from '@common/records/rewards'
import { expect, test } from 'vitest'
import { bestBoxOf, findLevels, barPercent } from './dailyLevels'

/**
 * The amounts rise and the box types count from 1, so the box equals the number of levels reached.
 */
const levels = [100, 500, 1000, 5000, 10000].map(
  (tradeAmount, index) => ({ tradeAmount, blindBoxType: index + 1, coinUnit: 'USDT' }) as DailyLevel,
)

test.each([
  [0, 0, 0, 100],
  [50, 2.35, 0, 100],
  [100, 9, 1, 500],
  [300, 21.5, 1, 500],
  [499, 33.9375, 1, 500],
  [500, 29, 2, 1000],
  [1000, 48, 3, 5000],
  [20000, 100, 5, undefined],
])('for %d USDT, fills %d %% of the bar, with box %d and the next level at %s', (turnover, ...expected) => {
  const { next } = findLevels(turnover, levels)
  expect([barPercent(turnover, levels), bestBoxOf(turnover, levels), next?.tradeAmount]).toEqual(expected)
})
