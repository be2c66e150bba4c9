/*
 * Sends a phone to the background and back, and checks that a price held back meanwhile cannot
 * replace a newer list. Prices reach useLiveTickers through a fake socket, and the symbol store
 * shows which of them were applied.
 */
import type { Ticker } from '@common/records/markets'
import { showPageWith } from '@kit/screen/testing'
import { expect, onTestFinished, test, vi } from 'vitest'
import { testShell } from '../../testing'
import { useSymbolStore } from '../symbol'
import { useLiveTickers } from './useLiveTickers'

test('drops prices received before the app went to the background', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const phone = testShell()
  const symbols = useSymbolStore()
  const tickerAt = (close: number) => ({ symbol: 'BTC/USDT', close }) as Ticker
  symbols.setSpotList([tickerAt(1)])
  showPageWith(() => useLiveTickers(() => true))
  await vi.advanceTimersByTimeAsync(100)
  // Wraps a ticker as a STOMP MESSAGE frame, which ends in a null character, inside a SockJS array
  // frame, which starts with "a".
  const receivePrice = (close: number) => {
    const socket = phone.sockets.last('/market/market-ws')
    const frame = `MESSAGE\ndestination:/topic/market/thumb\n\n${JSON.stringify(tickerAt(close))}\0`
    socket.message(`a${JSON.stringify([frame])}`)
  }
  const shownPrice = () => symbols.spot.ticker('BTC/USDT')?.close
  phone.sockets.last('/market/market-ws').open()
  receivePrice(2)
  phone.runtime.toBackground()
  // No timer has run since price 2 arrived, so only the synchronous flush on leaving can have
  // delivered it.
  expect(shownPrice()).toBe(2)
  receivePrice(3)
  await vi.advanceTimersByTimeAsync(60_000)
  phone.runtime.toForeground()
  symbols.setSpotList([tickerAt(9)])
  await vi.advanceTimersByTimeAsync(100)
  phone.sockets.last('/market/market-ws').open()
  receivePrice(10)
  // Price 10 still waits in its batch. A 3 here would mean that the old batch was delivered after
  // the new list.
  expect(shownPrice()).toBe(9)
})
