/*
 * Checks which standing wins when several apply, and where an ad runs low.
 */
import { expect, test } from 'vitest'
import { standingOf } from './standing'

/**
 * 13.9 × 7.2 = 100.08 just covers the smallest order of 100; 13.8 × 7.2 = 99.36 doesn't.
 */
const ad = {
  advertiseStatus: true,
  advertiseTradeStatus: true,
  remainAmount: '13.9',
  coinPrice: '7.2',
  minLimit: 100,
}

test.each([
  [{}, 'online'],
  [{ remainAmount: '13.8' }, 'runLow'],
  [{ remainAmount: '13.8', advertiseTradeStatus: false }, 'paused'],
  [{ remainAmount: '0', advertiseStatus: false }, 'offline'],
])('an ad with %j is %s', (change, standing) => {
  expect(standingOf({ ...ad, ...change })).toBe(standing)
})
