/*
 * Checks the change in percent: the fraction 0.0125 becomes '1.25', and a tiny loss shows no minus
 * sign before zero.
 */
import type { Ticker } from '@common/records/markets'
import { expect, test } from 'vitest'
import { createPriceObject } from './priceObject'

test.each([
  [0.0125, '1.25'],
  [-0.016, '-1.60'],
  [-0.00001, '0.00'],
])('formats a change of %d as %s percent', (chg, text) => {
  expect(createPriceObject({ chg } as Ticker).RiseAndFall).toBe(text)
})
