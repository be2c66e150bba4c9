/*
 * Checks that a change of line moves both the live connection and the history requests to the new
 * address. The connection module is replaced by one that records each endpoint, its followed topic
 * and whether it was closed.
 */
import { testFetch } from '@kit/page/testing'
import { expect, test, vi } from 'vitest'
import { openExchange } from './exchange'
import { findInterval } from './intervals'
import type { TopicListener } from './connection'

const connections: { endpoint: string; isClosed: boolean; topic?: string }[] = []
// Vitest lifts this call above the imports; that works because `connections` is read only when a
// connection is opened.
vi.mock('./connection', () => ({
  openConnection(endpoint: string) {
    const connection: (typeof connections)[number] = { endpoint, isClosed: false }
    connections.push(connection)
    return {
      follow: ({ topic }: TopicListener) => (connection.topic = topic),
      close: () => (connection.isClosed = true),
    }
  },
}))

test('loads candles and subscribes at the new address after a line change', async () => {
  const requests: string[] = []
  const fetch = testFetch(({ url }) => {
    requests.push(url)
    return new Response('[]')
  })
  vi.stubGlobal('fetch', fetch)
  const exchange = openExchange('https://a.line')
  const series = { pair: 'BTC/USDT', market: 'spot' as const, interval: findInterval('60') }
  exchange.subscribe(
    series,
    () => {},
    () => {},
  )
  exchange.changeLine('https://b.line')
  await exchange.fetchHistory(series, 0, 1)
  vi.unstubAllGlobals()

  const topic = '/topic/market/kline/list/BTC/USDT'
  // changeLine closes the first connection and has the second follow the same listener, without a
  // new subscribe.
  expect(connections).toEqual([
    { endpoint: 'https://a.line/market/market-ws', isClosed: true, topic },
    { endpoint: 'https://b.line/market/market-ws', isClosed: false, topic },
  ])
  expect(requests[0]).toContain('https://b.line/market/history?')
})
