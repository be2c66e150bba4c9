import { bus } from '@kit'
import { beforeEach, expect, test } from 'vitest'
import { sayOf, testShell, topicsOf } from '../testing'
import { relayMarkets } from './relay'

let phone: ReturnType<typeof testShell>
beforeEach(() => {
  phone = testShell()
  relayMarkets()
})

const ask = (eventName: 'addKline' | 'removeKline', symbolType: 'market' | 'swap', symbol = 'BTC/USDT') =>
  bus.emit('kline_event', { eventName, symbolType, symbol })

test('book and trades of a pair are relayed to all who listen, until one of them ends it', () => {
  const heard: unknown[] = []
  bus.on('deep_market_BTC/USDT', (side) => heard.push(side))
  bus.on('order_market_BTC/USDT', (trades) => heard.push(trades))
  ask('addKline', 'market')
  ask('addKline', 'market')
  ask('addKline', 'swap')
  const spot = phone.sockets.last('market-ws')
  spot.open()
  expect(topicsOf(spot)).toEqual(['/topic/market/trade-plate/BTC/USDT', '/topic/market/trade/BTC/USDT'])
  sayOf(phone, '/topic/market/trade-plate/BTC/USDT', { direction: 'BUY', items: [] })
  sayOf(phone, '/topic/market/trade/BTC/USDT', [{ price: 1 }])
  expect(heard).toEqual([{ direction: 'BUY', items: [] }, [{ price: 1 }]])

  ask('removeKline', 'market', 'ETH/USDT')
  ask('removeKline', 'market')
  expect(topicsOf(spot)).toEqual([])
})

test('tickers flow while somebody listens', () => {
  const heard: unknown[] = []
  expect(phone.sockets.opened).toHaveLength(0)
  const stop = bus.on('thumb_swap', (ticker) => heard.push(ticker))
  const contracts = phone.sockets.last('swap-ws')
  contracts.open()
  sayOf(phone, '/topic/swap/thumb', { symbol: 'BTC/USDT' })
  expect(heard).toEqual([{ symbol: 'BTC/USDT' }])
  stop()
  expect(topicsOf(contracts)).toEqual([])
})
