import { expect, test } from 'vitest'
import type { ContractOrder } from '../records/orders'
import { countedIn } from './units'

const order = { unitType: 3, shareNumber: '0.001', entrustPrice: 60_000, tradedPrice: 0 } as ContractOrder

test.each<[string, Partial<ContractOrder>, sum: string | undefined]>([
  ['that waits counts at its own price', {}, '600'],
  ['that is filled, at what it was filled at', { tradedPrice: '65000.129' }, '650'],
  ['at the market that nobody has met yet can not be summed up', { entrustPrice: 0 }, undefined],
  ['counted in coins has no price', { unitType: 2, entrustPrice: 0 }, '0.01'],
])('an order %s', (_, change, sum) => {
  expect(countedIn({ ...order, ...change }, 10)?.toString()).toBe(sum)
})
