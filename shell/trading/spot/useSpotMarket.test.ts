/*
 * Runs useSpotMarket in a mounted page and answers its requests by hand under fake timers. Each
 * test controls the order in which terms, trades and order book arrive, then reads the terms,
 * prices and book back from the result. The cases cover late and refused responses, switching
 * between pairs, and prices from the symbol list or the socket.
 */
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
/**
 * Shared by the tests and set back to BTC/USDT before each one.
 */
const pair = shallowRef('')

beforeEach(() => {
  // Comes before the shell and the page are created, so that timers they start are fake as well.
  vi.useFakeTimers()
  phone = testShell()
  pair.value = 'BTC/USDT'
  screen = showPageWith(() => (spot = useSpotMarket(pair)))
})
afterEach(() => {
  screen.unmount()
  vi.useRealTimers()
})

/**
 * Even with 0 this runs the timers that are due and lets pending promises continue, so it is
 * needed after each answer or change of pair.
 */
const after = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds)
const request = (path: string) => phone.http.last(path)
const termsOf = (coinSymbol: string) => ({
  coinSymbol,
  baseSymbol: 'USDT',
  priceScale: 2,
  coinScale: 5,
  onlineTime: 0,
})
/**
 * The ask is one above the bid, so bookOf(3000) shows up as bids of [3000].
 */
const bookOf = (price: number) => ({
  bid: { items: [{ price, amount: 1 }] },
  ask: { items: [{ price: price + 1, amount: 1 }] },
})
const shown = () => [
  spot.terms.value?.coinSymbol,
  spot.prices.value?.last,
  spot.book.value?.bids.map(({ price }) => price),
]

test('drops late responses about the previous pair', async () => {
  await after()
  // Picked up before the switch, because request() returns the latest match and would find the ETH
  // requests afterwards.
  const lateRequests = ['symbol-info', 'latest-trade', 'plate-mini'].map(request)
  pair.value = 'ETH/USDT'
  await after()
  lateRequests[0]?.answer(termsOf('BTC'))
  lateRequests[1]?.answer([{ price: 60_000, direction: 'BUY' }])
  lateRequests[2]?.answer(bookOf(60_000))
  await after(1000)
  expect(shown()).toEqual([undefined, undefined, undefined])

  // Price and book show as soon as they arrive, while the terms are still pending.
  request('latest-trade').answer([{ price: 3000, direction: 'BUY' }])
  request('plate-mini').answer(bookOf(3000))
  await after(1000)
  expect(shown()).toEqual([undefined, 3000, [3000]])
  request('symbol-info').answer(termsOf('ETH'))
  await after()
  expect(shown()).toEqual(['ETH', 3000, [3000]])
})

test('keeps its data after a refusal and remembers the terms of earlier pairs', async () => {
  await after()
  request('symbol-info').answer(termsOf('BTC'))
  await after()
  // Not awaited, because its requests are answered further down.
  void spot.load.refresh()
  await after()
  for (const path of ['symbol-info', 'latest-trade', 'plate-mini'])
    request(path).answer({ code: 500, msg: 'no' })
  await after(1000)
  // The BTC terms survive the refused refresh. Price and book were never answered with data, so
  // they stay empty.
  expect(shown()).toEqual(['BTC', undefined, undefined])

  pair.value = 'SOL/USDT'
  expect(shown()[0]).toBeUndefined()
  pair.value = 'BTC/USDT'
  // There is no wait after the switch back, so the terms must come from memory and not from a new
  // response.
  expect(shown()[0]).toBe('BTC')
})

test("shows the exchange's reason for a pair that isn't traded", async () => {
  await after()
  request('symbol-info').answer({ code: 1, msg: 'Not traded here' })
  await after()
  expect([spot.load.state, spot.load.reason]).toEqual(['failed', 'Not traded here'])
})

test('does not show a price of an earlier visit as live', async () => {
  useSymbolStore().setSpotList([{ symbol: 'ETH/USDT', usdRate: 2900, close: 2900 } as Ticker])
  await after(6000)
  const shownPrice = () => [spot.prices.value?.last, spot.isLive.value]
  // The user has just seen the price of another pair.
  request('latest-trade').answer([{ price: 60_000, direction: 'BUY' }])
  await after()
  pair.value = 'ETH/USDT'
  // Without a wait, the price is already ETH's 2900 from the symbol list, not the 60000 just seen
  // for BTC, and it isn't marked as live.
  expect(shownPrice()).toEqual([2900, false])
  await after()
  request('symbol-info').answer(termsOf('ETH'))
  await after()
  phone.network.change('wifi')
  // Terms and a network change don't make the listed price live. That takes the trade response
  // below.
  expect(shownPrice()).toEqual([2900, false])
  await after()
  request('latest-trade').answer([{ price: 3000, direction: 'BUY' }])
  await after()
  expect(shownPrice()).toEqual([3000, true])
})

test('suggests the current price, whether loaded or received live', async () => {
  await after()
  phone.sockets.last('market-ws').open()
  request('latest-trade').answer([{ price: 60_000, direction: 'BUY' }])
  await after()
  expect(spot.loadedPrices.value?.last).toBe(60_000)

  pair.value = 'ETH/USDT'
  // The BTC price must be gone at once, or it would be suggested for ETH.
  expect(spot.loadedPrices.value).toBeUndefined()
  await after()
  request('latest-trade').answer({ code: 500, msg: 'no' })
  // The trade request was refused, so 3000 can come from the socket message alone.
  sayOf(phone, topics.thumb('market'), { symbol: 'ETH/USDT', usdRate: 3000, close: 3000 })
  await after(1000)
  expect(spot.loadedPrices.value?.last).toBe(3000)
})
