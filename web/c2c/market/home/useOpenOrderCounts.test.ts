/*
 * Checks that both counts follow an order update from the app without waiting for the next poll.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { keepSession } from '../../../requests/session'
import { openScreen, testPage } from '../../../testing'
import { useOpenOrderCounts } from './useOpenOrderCounts'

test('counts a new order as soon as the app reports it', async () => {
  // Read anew for each response, so raising it later changes what the next request returns.
  let total = 1
  testPage(() => ({ body: { code: 0, data: { records: [], total } } }))
  keepSession({ token: 'T', id: 7 })
  const counts = openScreen(useOpenOrderCounts)
  await flushPromises()
  expect(counts).toEqual({ taker: 1, merchant: 1 })
  total = 2
  // Calls the global function through which the app reports a moved order.
  Reflect.get(window, 'orderMoved')()
  await flushPromises()
  expect(counts).toEqual({ taker: 2, merchant: 2 })
})
