/*
 * Tests the socket class against a simulated phone, whose sockets open, drop and speak when a test
 * says so. Time is simulated too, so delays of seconds or minutes pass at once. The helpers wrap
 * and unwrap the SockJS lists, which lets the tests compare plain STOMP frames. `openSocket` wires
 * the error handler to `reconnection()`, since the class leaves reconnecting to its owner.
 */
import type { TestPhone } from '@kit/testing'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { testShell } from '../testing'
import { socket } from './socket'

const thumbs = '/topic/market/thumb'
let phone: TestPhone

// Fake timers come first, so that whatever the new shell schedules already runs on simulated time.
beforeEach(() => {
  vi.useFakeTimers()
  phone = testShell()
})
afterEach(() => void vi.useRealTimers())

/**
 * Each text sent is a JSON list of frames. They are joined into one list, for the latest
 * connection only: after a reconnect it starts again with CONNECT.
 */
const sent = () => phone.sockets.last().sent.flatMap((text): string[] => JSON.parse(text))
const message = (topic: string, body: string) =>
  `MESSAGE\nsubscription:sub-1\ndestination:${topic}\n\n${body}\0`
const receive = (...frames: string[]) => phone.sockets.last().message(`a${JSON.stringify(frames)}`)
const connectServer = (heartBeat: string) => receive(`CONNECTED\nversion:1.1\nheart-beat:${heartBeat}\n\n\0`)

function openSocket() {
  const client = new socket('https://line.test/market/market-ws')
  const onError = vi.fn(() => client.reconnection())
  client.on('error', onError)
  void client.connect()
  phone.sockets.last().open()
  return { client, onError }
}

test('uses a new transport address for every connection', async () => {
  const { client } = openSocket()
  phone.sockets.last().drop()
  // Connects at once instead of waiting for the error handler, and `open()` clears the pending
  // timer.
  client.reconnection()
  const [first, second] = phone.sockets.opened.map(({ address }) => address)
  expect(first).toMatch(/^wss:\/\/line\.test\/market\/market-ws\/\d{1,4}\/[A-Za-z0-9]{8}\/websocket$/)
  expect(first).not.toBe(second)
})

test('sends well-formed frames and strips header injections from topics', () => {
  const { client } = openSocket()
  client.subscribe(thumbs, () => {})
  // Without its line break and NUL the topic stays one header value. Kept, they would start a
  // `receipt` header and end the frame early.
  client.subscribe('/topic/a\nreceipt:1\0', () => {})
  client.unsubscribe('sub-1')
  expect(sent()).toEqual([
    'CONNECT\naccept-version:1.1,1.0\nheart-beat:10000,10000\n\n\0',
    `SUBSCRIBE\nid:sub-1\ndestination:${thumbs}\n\n\0`,
    'SUBSCRIBE\nid:sub-2\ndestination:/topic/areceipt:1\n\n\0',
    'UNSUBSCRIBE\nid:sub-1\n\n\0',
  ])
})

test('delivers every frame of a message in order and with its whole body', () => {
  const { client } = openSocket()
  const received: string[] = []
  client.subscribe(thumbs, (body) => received.push(body))
  // The first body holds a line break of its own: only the first blank line separates head and
  // body. The last message has a topic without a subscription and is dropped.
  receive(
    message(thumbs, '{"n":\n1}'),
    'RECEIPT\nreceipt-id:1\n\n\0',
    message(thumbs, '2'),
    message('/else', '3'),
  )
  // An open and a heartbeat signal, an empty frame, broken JSON, a close notice and an ERROR
  // frame: none may throw or reach the listener.
  for (const noise of ['o', 'h', 'a["\\n"]', 'a[', 'c[3000,"Go away!"]', 'a["ERROR\\n\\n\\u0000"]'])
    phone.sockets.last().message(noise)
  expect(received).toEqual(['{"n":\n1}', '2'])
})

test('keeps the id of a topic that is subscribed again and calls only the new listener', () => {
  const { client } = openSocket()
  const [old, latest] = [vi.fn(), vi.fn()]
  expect([client.subscribe(thumbs, old), client.subscribe(thumbs, latest)]).toEqual(['sub-1', 'sub-1'])
  receive(message(thumbs, '1'))
  expect([old.mock.calls, latest.mock.calls]).toEqual([[], [['1']]])
  // Ids are counted up and not reused, so the topic comes back as `sub-2` once its subscription
  // was removed.
  client.unsubscribe('sub-1')
  expect(client.subscribe(thumbs, latest)).toBe('sub-2')
})

describe('after a loss', () => {
  test('calls the error handler once after five seconds and subscribes again', () => {
    const { client, onError } = openSocket()
    client.subscribe(thumbs, () => {})
    client.subscribe('/topic/market/trade/BTC/USDT', () => {})
    client.unsubscribe('sub-1')
    phone.sockets.last().drop()
    vi.advanceTimersByTime(4999)
    expect(onError).not.toHaveBeenCalled()
    vi.advanceTimersByTime(1)
    phone.sockets.last().open()
    // Another five seconds show that the error handler isn't called a second time after the
    // reconnect.
    vi.advanceTimersByTime(5000)
    expect(onError).toHaveBeenCalledOnce()
    // The first frame is CONNECT. Only the remaining topic follows, under its old id, as `sub-1`
    // was removed before the loss.
    expect(sent().slice(1)).toEqual(['SUBSCRIBE\nid:sub-2\ndestination:/topic/market/trade/BTC/USDT\n\n\0'])
  })

  test('opens one connection for repeated requests', () => {
    const { client } = openSocket()
    phone.sockets.last().drop()
    // The first request opens the connection. The others find `socketInstance` set and merely wait
    // for it to open.
    client.reconnection()
    client.reconnection()
    void client.connect()
    vi.advanceTimersByTime(5000)
    expect(phone.sockets.opened).toHaveLength(2)
  })
})

test('resolves connect() with the next connection when the first one fails', async () => {
  const client = new socket('http://line.test/swap/swap-ws')
  client.on('error', () => client.reconnection())
  const opened = client.connect()
  // The loss leaves the listener of `connect()` in place, so the connection opened five seconds
  // later resolves the same promise.
  phone.sockets.last().drop()
  vi.advanceTimersByTime(5000)
  phone.sockets.last().open()
  expect(await opened).toBe(true)
  // An open socket resolves at once, without a third connection.
  expect(await client.connect()).toBe(true)
  expect(phone.sockets.opened).toHaveLength(2)
})

describe('silence', () => {
  test('for three heartbeats counts as a loss', () => {
    const { onError } = openSocket()
    connectServer('10000,0')
    vi.advanceTimersByTime(25_000)
    // Any message counts as a sign of life. This one, at 25 s, moves the deadline from 30 to 55 s,
    // so the socket is still open at 50 s and closed by 60 s.
    phone.sockets.last().message('h')
    vi.advanceTimersByTime(25_000)
    expect(phone.sockets.last().isOpen).toBe(true)
    vi.advanceTimersByTime(10_000)
    // Looks at the first socket by index, as its replacement may have been opened by now.
    expect(phone.sockets.opened[0]?.isOpen).toBe(false)
    vi.advanceTimersByTime(5000)
    expect(onError).toHaveBeenCalledOnce()
  })

  test('is accepted from a server without heartbeats', () => {
    openSocket()
    connectServer('0,0')
    // An offered interval of 0 ends the silence check that began with the connection, so even ten
    // minutes change nothing. The one frame sent is CONNECT.
    vi.advanceTimersByTime(600_000)
    expect(phone.sockets.last().isOpen).toBe(true)
    expect(sent()).toHaveLength(1)
  })

  test('during a connection attempt counts as a loss', () => {
    const client = new socket('http://line.test/market/market-ws')
    client.on('error', () => client.reconnection())
    void client.connect()
    // 30 s without any message are three intervals of 10 s, and the error handler follows 5 s
    // later.
    vi.advanceTimersByTime(35_000)
    expect(phone.sockets.opened).toHaveLength(2)
  })
})

test('sends heartbeats to a server that requests them', () => {
  openSocket()
  connectServer('0,15000')
  // The server asks for 15 s, which is above the minimum of 10 s, so 45 s bring three heartbeats.
  vi.advanceTimersByTime(45_000)
  expect(sent().slice(1)).toEqual(['\n', '\n', '\n'])
})

test('calls no handler and opens no connection once closed', async () => {
  const { client, onError } = openSocket()
  const received = vi.fn()
  client.subscribe(thumbs, received)
  client.close()
  // The closed socket no longer has a current connection, so a late message is ignored, and
  // `reconnection()` opens nothing.
  receive(message(thumbs, '1'))
  client.reconnection()
  vi.advanceTimersByTime(60_000)
  expect([received, onError].map((listener) => listener.mock.calls.length)).toEqual([0, 0])
  expect(phone.sockets.opened).toHaveLength(1)
})

test('delivers nothing more when a listener closes the socket', () => {
  const { client } = openSocket()
  const received = vi.fn(() => client.close())
  client.subscribe(thumbs, received)
  // All three frames arrive in one message. The loop has to stop after the first: CONNECTED would
  // otherwise start new timers on a closed socket.
  receive(message(thumbs, '1'), 'CONNECTED\nheart-beat:10000,10000\n\n\0', message(thumbs, '2'))
  expect(received).toHaveBeenCalledOnce()
  expect(vi.getTimerCount()).toBe(0)
})

test('does not reconnect when closed right after a loss', () => {
  const { client, onError } = openSocket()
  phone.sockets.last().drop()
  // `close()` has to clear the reconnect timer that the loss has just started.
  client.close()
  vi.advanceTimersByTime(60_000)
  expect(onError).not.toHaveBeenCalled()
})
