import { topics } from '@common/backend/markets'
import type { Ticker } from '@common/records/markets'
import { showPageWith } from '@kit/screen/testing'
import type { TestPhone } from '@kit/testing'
import type { VueWrapper } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import { useSymbolStore } from '../../markets/symbol'
import { sayOf, testShell } from '../../testing'
import { useSpotMarket } from './useSpotMarket'

let phone: TestPhone
let screen: VueWrapper
let spot: ReturnType<typeof useSpotMarket>
const pair = shallowRef('')

beforeEach(() => {
  vi.useFakeTimers()
  phone = testShell()
  pair.value = 'BTC/USDT'
  screen = showPageWith(() => (spot = useSpotMarket(pair)))
})
afterEach(() => {
  screen.unmount()
  vi.useRealTimers()
})

const after = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds)
const asked = (path: string) => phone.http.last(path)
const termsOf = (coinSymbol: string) => ({
  coinSymbol,
  baseSymbol: 'USDT',
  priceScale: 2,
  coinScale: 5,
  onlineTime: 0,
})
const bookOf = (price: number) => ({
  bid: { items: [{ price, amount: 1 }] },
  ask: { items: [{ price: price + 1, amount: 1 }] },
})
const shown = () => [
  spot.terms.value?.coinSymbol,
  spot.prices.value?.last,
  spot.book.value?.bids.map(({ price }) => price),
]

test('what comes late about one pair never stands under another', async () => {
  await after()
  const late = ['symbol-info', 'latest-trade', 'plate-mini'].map(asked)
  pair.value = 'ETH/USDT'
  await after()
  late[0]?.answer(termsOf('BTC'))
  late[1]?.answer([{ price: 60_000, direction: 'BUY' }])
  late[2]?.answer(bookOf(60_000))
  await after(1000)
  expect(shown()).toEqual([undefined, undefined, undefined])

  asked('latest-trade').answer([{ price: 3000, direction: 'BUY' }])
  asked('plate-mini').answer(bookOf(3000))
  await after(1000)
  expect(shown()).toEqual([undefined, 3000, [3000]])
  asked('symbol-info').answer(termsOf('ETH'))
  await after()
  expect(shown()).toEqual(['ETH', 3000, [3000]])
})

test('a refusal replaces nothing, and a pair that was seen before is known at once', async () => {
  await after()
  asked('symbol-info').answer(termsOf('BTC'))
  await after()
  void spot.load.renew()
  await after()
  for (const path of ['symbol-info', 'latest-trade', 'plate-mini'])
    asked(path).answer({ code: 500, msg: 'no' })
  await after(1000)
  expect(shown()).toEqual(['BTC', undefined, undefined])

  pair.value = 'SOL/USDT'
  expect(shown()[0]).toBeUndefined()
  pair.value = 'BTC/USDT'
  expect(shown()[0]).toBe('BTC')
})

test('a pair that the exchange doesn’t trade says so, and not that the line is bad', async () => {
  await after()
  asked('symbol-info').answer({ code: 1, msg: 'Not traded here' })
  await after()
  expect([spot.load.state, spot.load.reason]).toEqual(['failed', 'Not traded here'])
})

test('the price of an earlier visit is shown, but not as a live one', async () => {
  useSymbolStore().setSpotList([{ symbol: 'ETH/USDT', usdRate: 2900, close: 2900 } as Ticker])
  await after(6000)
  const seen = () => [spot.prices.value?.last, spot.isLive.value]
  // He has just seen another pair's.
  asked('latest-trade').answer([{ price: 60_000, direction: 'BUY' }])
  await after()
  pair.value = 'ETH/USDT'
  expect(seen()).toEqual([2900, false])
  await after()
  asked('symbol-info').answer(termsOf('ETH'))
  await after()
  phone.network.change('wifi')
  expect(seen()).toEqual([2900, false])
  await after()
  asked('latest-trade').answer([{ price: 3000, direction: 'BUY' }])
  await after()
  expect(seen()).toEqual([3000, true])
})

test('a form begins with the price of now, be it told or heard', async () => {
  await after()
  phone.sockets.last('market-ws').open()
  asked('latest-trade').answer([{ price: 60_000, direction: 'BUY' }])
  await after()
  expect(spot.asked.value?.last).toBe(60_000)

  pair.value = 'ETH/USDT'
  expect(spot.asked.value).toBeUndefined()
  await after()
  asked('latest-trade').answer({ code: 500, msg: 'no' })
  sayOf(phone, topics.thumb('market'), { symbol: 'ETH/USDT', usdRate: 3000, close: 3000 })
  await after(1000)
  expect(spot.asked.value?.last).toBe(3000)
})
