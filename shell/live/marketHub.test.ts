/*
 * Drives the shared hub from outside: `ask` sends bus events, `say` plays the server, and
 * `topicsOf` works out from the sent frames what a connection still follows. The hub is started
 * once, above all tests, and its sockets and relays outlive each of them. So order counts: the
 * first test brings up the swap socket, and the last ones replace the sockets that the others use.
 */
import { bus } from '@kit'
import type { TestSocket } from '@kit/testing'
import { afterAll, afterEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { useRootStore } from '../session/root'
import { testSettings, testShell } from '../testing'
import { globalSocket } from './marketHub'

// There is one hub for the whole run of the app, and so for all tests.
vi.useFakeTimers()
afterAll(() => void vi.useRealTimers())
const phone = testShell()
// The second call must change nothing; otherwise the first test would find two opened sockets
// instead of one.
globalSocket()
globalSocket()
phone.sockets.last('market-ws').open()

// Relays stay in the hub until they are ended, so both pairs are ended in both markets. Ending one
// that was never started does no harm.
afterEach(() => {
  for (const market of ['market', 'swap'] as const)
    for (const symbol of ['BTC/USDT', 'ETH/USDT']) ask('removeKline', market, symbol)
})

/** The topics that a connection follows now. */
function topicsOf({ sent }: TestSocket): string[] {
  // Replays the frames in order: a SUBSCRIBE files its topic under the id, and an UNSUBSCRIBE,
  // which names only the id, takes it out again.
  const topics = new Map<string, string>()
  for (const text of sent) {
    const [frame = ''] = JSON.parse(text)
    const id = /\nid:(.*)/.exec(frame)?.[1] ?? ''
    if (frame.startsWith('SUBSCRIBE')) topics.set(id, /destination:(.*)/.exec(frame)?.[1] ?? '')
    if (frame.startsWith('UNSUBSCRIBE')) topics.delete(id)
  }
  return [...topics.values()]
}

/**
 * Built the way `framesOf` reads it: one letter, then a JSON list of frames, where an empty line
 * ends the headers and a NUL ends the body.
 */
const say = (socket: TestSocket, topic: string, body: unknown) =>
  socket.message(`a${JSON.stringify([`MESSAGE\ndestination:${topic}\n\n${JSON.stringify(body)}\0`])}`)

const ask = (eventName: 'addKline' | 'removeKline', symbolType: 'market' | 'swap', symbol = 'BTC/USDT') =>
  bus.emit('kline_event', { eventName, symbolType, symbol })

const btc = (market: string) => [`/topic/${market}/trade-plate/BTC/USDT`, `/topic/${market}/trade/BTC/USDT`]

test('what is asked for before a socket is there, or while it is down, waits for it', () => {
  ask('addKline', 'swap')
  expect(phone.sockets.opened).toHaveLength(1)
  vi.advanceTimersByTime(1000)
  const contracts = phone.sockets.last('swap-ws')
  contracts.open()
  expect(topicsOf(contracts)).toEqual(btc('swap'))

  // The second pair is asked for while the line is down. After the reconnection both pairs must be
  // followed, with two topics each, hence four.
  contracts.drop()
  ask('addKline', 'swap', 'ETH/USDT')
  vi.advanceTimersByTime(5000)
  phone.sockets.last('swap-ws').open()
  expect(topicsOf(phone.sockets.last('swap-ws'))).toHaveLength(4)
})

test('book and trades of a pair are relayed to all who listen, until one of them ends it', () => {
  const spot = phone.sockets.last('market-ws')
  const heard: unknown[] = []
  bus.on('deep_market_BTC/USDT', (side) => heard.push(side))
  bus.on('order_market_BTC/USDT', (trades) => heard.push(trades))

  ask('addKline', 'market')
  // A topic already relayed isn't subscribed to again, so each message below is heard once.
  // Requests aren't counted either: a single `removeKline` ends what was asked for twice.
  ask('addKline', 'market')
  expect(topicsOf(spot)).toEqual(btc('market'))
  say(spot, '/topic/market/trade-plate/BTC/USDT', { direction: 'BUY', items: [] })
  say(spot, '/topic/market/trade/BTC/USDT', [{ price: 1 }])
  expect(heard).toEqual([{ direction: 'BUY', items: [] }, [{ price: 1 }]])

  ask('removeKline', 'market', 'ETH/USDT')
  ask('removeKline', 'market')
  expect(topicsOf(spot)).toEqual([])
})

test('tickers flow while somebody listens', () => {
  const spot = phone.sockets.last('market-ws')
  expect(topicsOf(spot)).toEqual([])
  const stop = bus.on('thumb_market', () => {})
  expect(topicsOf(spot)).toEqual(['/topic/market/thumb'])
  stop()
  expect(topicsOf(spot)).toEqual([])
})

test.each([
  ['on another line', 'b.lines', () => useRootStore().setExchangeUrl(testSettings.lines[1] ?? '')],
  ['after a time without network', 'lines', () => phone.network.change('wifi')],
  [
    'after a long sleep',
    'lines',
    () => {
      // A minute is well beyond `shortAbsence`. Only the clock is moved, no timer runs, so it is
      // the return to the foreground that brings the new socket.
      phone.runtime.toBackground()
      vi.setSystemTime(Date.now() + 60_000)
      phone.runtime.toForeground()
    },
  ],
])('%s everything goes on over new sockets', async (_, line, happen) => {
  const before = phone.sockets.last('market-ws')
  ask('addKline', 'market')
  happen()
  // The watcher of the exchange's address runs a tick after the change, not within it.
  await nextTick()
  const spot = phone.sockets.last(`${line}.test/market`)
  spot.open()
  expect(before.isOpen).toBe(false)
  expect(topicsOf(spot)).toEqual(btc('market'))
})
