// @vitest-environment node
import type { LatestTrade, Ticker, OrderBookSide } from '@common/records/markets'
import { expect, test } from 'vitest'
import { marketsForTests } from './testing'

/**
 * STOMP frames as a client writes them: a command, header lines, an empty line, and a NUL
 * character as the end. The heart-beat header offers and requests a sign of life every 10,000 ms.
 */
const connect = 'CONNECT\naccept-version:1.1,1.0\nheart-beat:10000,10000\n\n\0'
const subscribe = (id: string, topic: string) => `SUBSCRIBE\nid:${id}\ndestination:${topic}\n\n\0`
const unsubscribe = (id: string) => `UNSUBSCRIBE\nid:${id}\n\n\0`

/**
 * Every test gets an exchange and a clock of its own, with one socket already open on the spot
 * path. The exchange's connect function stays available for tests that need a further client or
 * the contract path.
 */
function open() {
  const exchange = marketsForTests()
  return { ...exchange, socket: exchange.connect('/market/market-ws/17/abcdEFG8/websocket') }
}

test('sends topics and heart-beats to a connected client', () => {
  const { socket, clock, plain } = open()
  expect(JSON.parse(String(plain('/market/market-ws/info')?.body))).toMatchObject({ websocket: true })
  // SockJS greets with 'o' before the client has said anything. Each read returns only what has
  // arrived since the one before, which is why 'o' is missing from the next expectation.
  expect(socket.read()).toEqual(['o'])
  socket.say(connect, subscribe('sub-1', '/topic/market/trade/BTC/USDT'))
  expect(socket.read()).toEqual([
    `a${JSON.stringify(['CONNECTED\nversion:1.1\nheart-beat:10000,10000\n\n\0'])}`,
  ])
  clock.advance(1_000)
  // A SockJS data frame is the letter 'a' followed by a JSON array of strings. Cutting off the
  // letter leaves JSON, whose first string is the STOMP frame.
  const [message = ''] = socket.read()
  const [text] = JSON.parse(message.slice(1)) as [string]
  expect(text).toMatch(
    /^MESSAGE\ndestination:\/topic\/market\/trade\/BTC\/USDT\nsubscription:sub-1\nmessage-id:1\n\n\[.*\]\0$/,
  )

  // Thirty seconds without a subscription bring three STOMP heart-beats, one for every 10 seconds,
  // each a single line feed. The 'h' is the heart-beat of SockJS itself, which runs at its own
  // slower pace and falls between the second and the third. A MESSAGE frame among them would show
  // that the topic was still being sent.
  socket.say(unsubscribe('sub-1'))
  clock.advance(30_000)
  expect(socket.read()).toEqual(['a["\\n"]', 'a["\\n"]', 'h', 'a["\\n"]'])
})

test('keeps a subscription sent before CONNECT', () => {
  const { socket, clock } = open()
  socket.say(subscribe('sub-1', '/topic/market/thumb'))
  // A full second passes in which tickers would be due, yet only the greeting arrives: the
  // subscription waits for CONNECT and is not lost.
  clock.advance(1_000)
  expect(socket.read()).toEqual(['o'])
  socket.say(connect)
  clock.advance(1_000)
  expect(socket.bodies().length).toBeGreaterThan(300)
})

// One name is lengthened at a time, the topic to 60,000 characters or the id to as many, so each
// case tests its own limit.
test.each([
  ['a topic', subscribe('a', '/topic/market/thumb'.padEnd(60_000, 'b'))],
  ['a subscription', subscribe('a'.repeat(60_000), '/topic/market/thumb')],
])('disconnects a client that sends %s with an overlong name', (_, message) => {
  const { socket } = open()
  socket.say(connect, message)
  expect(socket.peer.closed).toBe(true)
})

test('sends one ticker per second and pair, and none without listeners', () => {
  const { socket, clock } = open()
  socket.say(connect, subscribe('a', '/topic/market/thumb'))
  clock.advance(10_000)
  const tickers = socket.bodies<Ticker>().filter(({ symbol }) => symbol === 'BTC/USDT')
  // One ticker each second makes about ten in 10 seconds. The margin of one on either side allows
  // for where the pair stands in the round when the client subscribes.
  expect(tickers.length).toBeGreaterThanOrEqual(9)
  expect(tickers.length).toBeLessThanOrEqual(11)
  socket.leave()
  clock.advance(10_000)
  expect(socket.read()).toEqual([])
})

test('sends trades in order, the book one side at a time, and candles', () => {
  const { connect: dial, clock, markets } = open()
  const socket = dial('/swap/swap-ws/4/abcdEFG8/websocket')
  socket.say(connect, subscribe('t', '/topic/swap/trade/ETH/USDT'))
  clock.advance(20_000)
  const trades = socket.bodies<LatestTrade[]>().flat()
  // Trades come at about two a second, so 20 seconds give 40, or 39 if the period starts within a
  // slot. One message may carry several trades, hence the flattening.
  expect(trades.length).toBeGreaterThanOrEqual(39)
  // The first trade has no predecessor and passes through !place. Equal times are allowed.
  expect(trades.every(({ time }, place) => !place || time >= (trades[place - 1]?.time ?? 0))).toBe(true)
  expect(trades.at(-1)?.price).toBe(markets.lastPrice('contract', 'ETH/USDT'))

  socket.say(unsubscribe('t'), subscribe('b', '/topic/swap/trade-plate/ETH/USDT'))
  // At the default of four changes a second, 10 seconds give 40 messages. The sides take turns, so
  // exactly half are BUY.
  clock.advance(10_000)
  const sides = socket.bodies<OrderBookSide>().map(({ direction }) => direction)
  expect(sides).toHaveLength(40)
  expect(sides.filter((side) => side === 'BUY')).toHaveLength(20)

  socket.say(unsubscribe('b'), subscribe('c', '/topic/swap/kline/current/ETH/USDT'))
  // One second is 20 steps of the feed, and any 20 steps in a row contain exactly one at which
  // candles are sent. The contract market sends a separate body for each period, so the nine names
  // arrive once and in order.
  clock.advance(1_000)
  const candles = socket.bodies<{ period: string; closePrice: number; amount: number }>()
  expect(candles.map(({ period }) => period)).toEqual([
    '1min',
    '5min',
    '15min',
    '30min',
    '1hour',
    '4hour',
    '1day',
    '1week',
    '1mon',
  ])
  // The running candles of all periods end with the same trade, so the set of their closing prices
  // shrinks to one value.
  expect(new Set(candles.map(({ closePrice }) => closePrice))).toEqual(
    new Set([markets.lastPrice('contract', 'ETH/USDT')]),
  )
})

test('skips tickers for slow clients only', () => {
  const { socket, connect: dial, clock } = open()
  const quick = dial('/market/market-ws/18/abcdEFG8/websocket')
  for (const client of [socket, quick]) client.say(connect, subscribe('a', '/topic/market/thumb'))
  // Pretends that 10 MB are still waiting to go out to this client, while the other one on the
  // same topic has no backlog.
  socket.peer.bufferedBytes = 10_000_000
  clock.advance(2_000)
  expect(socket.bodies()).toEqual([])
  expect(quick.bodies().length).toBeGreaterThan(600)
  // Once the backlog is gone, tickers flow again with the next steps. The client gets new ones;
  // the two seconds it missed are not made up for.
  socket.peer.bufferedBytes = 0
  clock.advance(1_000)
  expect(socket.bodies().length).toBeGreaterThan(300)
})

test('delivers published messages to both subscriptions of one topic', () => {
  const { socket, markets } = open()
  const topic = '/topic/market/order-trade/member/42'
  socket.say(connect, subscribe('a', topic), subscribe('b:\\c', topic))
  // Clears the greeting and the CONNECTED frame, so that the next read holds only the published
  // messages.
  socket.read()
  markets.publish('spot', topic, {})
  // The second id is sent as b:\c. STOMP reads \c as a colon, so the id is b::, and writing it
  // back escapes both colons to b\c\c. The frame is matched while still JSON, which doubles each
  // backslash to b\\c\\c. The pattern looks for a written-out \n for the same reason.
  expect(socket.read().map((text) => /subscription:(.*?)\\n/.exec(text)?.[1])).toEqual(['a', 'b\\\\c\\\\c'])
})

test('closes the connection on an invalid message', () => {
  const { socket } = open()
  // The message is valid JSON but not a STOMP frame. The server names the reason in a SockJS close
  // frame, code 1002, before it hangs up.
  socket.sayRaw('{"not": "a frame"}')
  expect(socket.read()).toEqual(['o', 'c[1002,"Broken framing."]'])
  expect(socket.peer.closed).toBe(true)
})

test('disconnects a client with too many subscriptions', () => {
  const { socket } = open()
  // Each subscription has its own id and topic, so none can count as a repetition of another. The
  // topics carry no market data, which shows that the limit applies to these as well.
  socket.say(connect, ...Array.from({ length: 1_001 }, (_, id) => subscribe(String(id), `/topic/${id}`)))
  expect(socket.peer.closed).toBe(true)
})
