/*
 * Runs `cancelOrder` on a waiting order of either market, with a stubbed `call` in place of the
 * exchange. Each row gives the status that the order has by then and the envelope expected.
 */
import { expect, test } from 'vitest'
import { contracts } from '../backend/contracts'
import type { Half } from '../halves/half'
import { orders } from '../backend/orders'
import { testHalf } from '../halves/testing'
import type { ContractOrder, SpotOrder } from '../records/orders'
import { cancelOrder } from './cancelling'

const waiting = {
  spot: { orderId: 'A7', status: 'TRADING' } as SpotOrder,
  contract: { id: 7, entrustType: 'OPEN', status: 'ENTRUST_ING' } as ContractOrder,
}
const refusal = { code: 500, msg: 'Already filled or cancelled' }

test.each([
  ['spot', 'CANCELED', { code: 0 }],
  ['contract', 'ENTRUST_MANUAL_CANCEL', { code: 0 }],
  ['spot', 'COMPLETED', refusal],
  ['contract', 'ENTRUST_ING', refusal],
] as const)(
  'a %s order whose second cancelling is refused is cancelled if it is: %s',
  async (market, status, outcome) => {
    const order = { ...waiting[market], status }
    // The path alone decides the answer: both cancelling endpoints refuse, and another request
    // gets the order with the status of the row.
    const call = async ({ path }: { path: string }) =>
      path === orders.cancel.path || path === contracts.cancel.path ? refusal : order
    testHalf({ call: call as unknown as Half['call'] })
    expect(await cancelOrder(waiting[market], 1)).toEqual(outcome)
  },
)
