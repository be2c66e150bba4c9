import type { Ticker } from '@common/records/markets'
import { showPageWith } from '@kit/screen/testing'
import { expect, onTestFinished, test, vi } from 'vitest'
import { testShell } from '../../testing'
import { useSymbolStore } from '../symbol'
import { useLiveTickers } from './useLiveTickers'

test('whoever comes back sees no prices from before he left', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const phone = testShell()
  const symbols = useSymbolStore()
  const at = (close: number) => ({ symbol: 'BTC/USDT', close }) as Ticker
  symbols.setSpotList([at(1)])
  showPageWith(() => useLiveTickers(() => true))
  await vi.advanceTimersByTimeAsync(100)
  const hear = (close: number) => {
    const socket = phone.sockets.last('/market/market-ws')
    const frame = `MESSAGE\ndestination:/topic/market/thumb\n\n${JSON.stringify(at(close))}\0`
    socket.message(`a${JSON.stringify([frame])}`)
  }
  const shown = () => symbols.spot.ticker('BTC/USDT')?.close
  phone.sockets.last('/market/market-ws').open()
  hear(2)
  phone.runtime.toBackground()
  expect(shown()).toBe(2)
  hear(3)
  await vi.advanceTimersByTimeAsync(60_000)
  phone.runtime.toForeground()
  symbols.setSpotList([at(9)])
  await vi.advanceTimersByTimeAsync(100)
  phone.sockets.last('/market/market-ws').open()
  hear(10)
  expect(shown()).toBe(9)
})
