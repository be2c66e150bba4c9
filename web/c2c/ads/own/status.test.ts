/*
 * Checks the order of precedence among ad states, starting from a seller's ad whose remaining
 * value, 13.9 × 7.2 = 100.08, is barely above its minimum of 100.
 */
import type { TradeSide } from '@common/records/c2c/sides'
import { expect, test } from 'vitest'
import { adStatus } from './status'

const ad = {
  side: 'seller' as TradeSide,
  advertiseStatus: true,
  advertiseTradeStatus: true,
  remainAmount: '13.9',
  coinPrice: '7.2',
  minLimit: 100,
}

// A lock shows on sellers' ads alone, and a pause hides it.
test.each<[Partial<typeof ad>, string, boolean?]>([
  [{}, 'online'],
  [{}, 'locked', true],
  [{ side: 'buyer' as const }, 'online', true],
  [{ advertiseTradeStatus: false }, 'paused', true],
  [{ remainAmount: '13.8' }, 'runLow'],
  [{ remainAmount: '13.8', advertiseTradeStatus: false }, 'paused'],
  [{ remainAmount: '0', advertiseStatus: false }, 'offline'],
])('shows an ad with %j as %s (owner locked: %s)', (change, status, isLocked?: boolean) => {
  expect(adStatus({ ...ad, ...change }, isLocked ?? false)).toBe(status)
})
