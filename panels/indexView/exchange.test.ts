import { testFetch } from '@kit/page/testing'
import { expect, test, vi } from 'vitest'
import { openExchange } from './exchange'
import { intervalOf } from './intervals'
import type { TopicListener } from './line'

const lines: { endpoint: string; isClosed: boolean; topic?: string }[] = []
vi.mock('./line', () => ({
  openLine(endpoint: string) {
    const line: (typeof lines)[number] = { endpoint, isClosed: false }
    lines.push(line)
    return {
      follow: ({ topic }: TopicListener) => (line.topic = topic),
      close: () => (line.isClosed = true),
    }
  },
}))

test('live candles and history go on at another address of the exchange', async () => {
  const requests: string[] = []
  const fetch = testFetch(({ url }) => {
    requests.push(url)
    return new Response('[]')
  })
  vi.stubGlobal('fetch', fetch)
  const exchange = openExchange('https://a.line')
  const series = { pair: 'BTC/USDT', market: 'spot' as const, interval: intervalOf('60') }
  exchange.live(
    series,
    () => {},
    () => {},
  )
  exchange.moveTo('https://b.line')
  await exchange.history(series, 0, 1)
  vi.unstubAllGlobals()

  const topic = '/topic/market/kline/list/BTC/USDT'
  expect(lines).toEqual([
    { endpoint: 'https://a.line/market/market-ws', isClosed: true, topic },
    { endpoint: 'https://b.line/market/market-ws', isClosed: false, topic },
  ])
  expect(requests[0]).toContain('https://b.line/market/history?')
})
