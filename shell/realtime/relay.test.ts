/*
 * Checks that relayMarkets passes messages from the market sockets on to bus events, and
 * subscribes only as long as someone needs them. Order book and trades are started and ended by a
 * kline_event for a pair, while tickers depend on whether their bus event has listeners.
 */
import { bus } from '@kit'
import { beforeEach, expect, test } from 'vitest'
import { sayOf, testShell, topicsOf } from '../testing'
import { relayMarkets } from './relay'

let phone: ReturnType<typeof testShell>
beforeEach(() => {
  phone = testShell()
  relayMarkets()
})

const requestRelay = (
  eventName: 'addKline' | 'removeKline',
  symbolType: 'market' | 'swap',
  symbol = 'BTC/USDT',
) => bus.emit('kline_event', { eventName, symbolType, symbol })

test('relays the order book and trades of a pair until the relay is ended', () => {
  const events: unknown[] = []
  bus.on('deep_market_BTC/USDT', (side) => events.push(side))
  bus.on('order_market_BTC/USDT', (trades) => events.push(trades))
  requestRelay('addKline', 'market')
  // A repeated request must neither subscribe twice nor deliver an event twice, and a single
  // removal ends it.
  requestRelay('addKline', 'market')
  // Contracts have a socket of their own, so this pair must not show up among the spot topics.
  requestRelay('addKline', 'swap')
  const spot = phone.sockets.last('market-ws')
  spot.open()
  expect(topicsOf(spot)).toEqual(['/topic/market/trade-plate/BTC/USDT', '/topic/market/trade/BTC/USDT'])
  sayOf(phone, '/topic/market/trade-plate/BTC/USDT', { direction: 'BUY', items: [] })
  sayOf(phone, '/topic/market/trade/BTC/USDT', [{ price: 1 }])
  expect(events).toEqual([{ direction: 'BUY', items: [] }, [{ price: 1 }]])

  // No relay runs for this pair, so there is nothing to end.
  requestRelay('removeKline', 'market', 'ETH/USDT')
  requestRelay('removeKline', 'market')
  expect(topicsOf(spot)).toEqual([])
})

test('relays tickers while the event has listeners', () => {
  const events: unknown[] = []
  // Setting up the relay alone opens no socket; the first listener does.
  expect(phone.sockets.opened).toHaveLength(0)
  const stop = bus.on('thumb_swap', (ticker) => events.push(ticker))
  const contracts = phone.sockets.last('swap-ws')
  contracts.open()
  sayOf(phone, '/topic/swap/thumb', { symbol: 'BTC/USDT' })
  expect(events).toEqual([{ symbol: 'BTC/USDT' }])
  stop()
  // The subscription ends right away, although the feed closes the socket itself only after a
  // delay.
  expect(topicsOf(contracts)).toEqual([])
})
