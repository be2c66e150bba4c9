/*
 * Checks which price converts an order's contracts, and when there is no result.
 */
import { expect, test } from 'vitest'
import type { ContractOrder } from '../records/orders'
import { orderAmountInUnit } from './units'

/**
 * Ten contracts of 0.001 coins at 60,000 make 600. At 65,000.129 they make 650.00129, which two
 * decimals reduce to 650.
 */
const order = { unitType: 3, shareNumber: '0.001', entrustPrice: 60_000, tradedPrice: 0 } as ContractOrder

test.each<[string, Partial<ContractOrder>, amount: string | undefined]>([
  ['that is open at its own price', {}, '600'],
  ['that is filled at its average price', { tradedPrice: '65000.129' }, '650'],
  ['at the market that is not filled as undefined', { entrustPrice: 0 }, undefined],
  ['counted in coins without a price', { unitType: 2, entrustPrice: 0 }, '0.01'],
])('converts an order %s', (_, change, amount) => {
  expect(orderAmountInUnit({ ...order, ...change }, 10)?.toString()).toBe(amount)
})
