import type { DailyLevel } from '@common/records/rewards'
import { expect, test } from 'vitest'
import { boxAt, levelsAt, percentAt } from './dailyLevels'

const levels = [100, 500, 1000, 5000, 10000].map(
  (tradeAmount, place) => ({ tradeAmount, blindBoxType: place + 1, coinUnit: 'USDT' }) as DailyLevel,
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
])(
  'after %d USDT the bar stands at %d %%, box %d is the best and %s the next level',
  (turnover, ...expected) => {
    const { next } = levelsAt(turnover, levels)
    expect([percentAt(turnover, levels), boxAt(turnover, levels), next?.tradeAmount]).toEqual(expected)
  },
)
