import type { TestPhone } from '@kit/testing'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { testShell } from '../testing'
import { socket } from './socket'

const thumbs = '/topic/market/thumb'
let phone: TestPhone

beforeEach(() => {
  vi.useFakeTimers()
  phone = testShell()
})
afterEach(() => void vi.useRealTimers())

/** What the app has sent over the latest connection, without the wrapping. */
const sent = () => phone.sockets.last().sent.flatMap((text): string[] => JSON.parse(text))
const message = (topic: string, body: string) =>
  `MESSAGE\nsubscription:sub-1\ndestination:${topic}\n\n${body}\0`
/** Several frames may share one message. */
const receive = (...frames: string[]) => phone.sockets.last().message(`a${JSON.stringify(frames)}`)
const serverSays = (heartBeat: string) => receive(`CONNECTED\nversion:1.1\nheart-beat:${heartBeat}\n\n\0`)

function openSocket() {
  const client = new socket('https://line.test/market/market-ws')
  const lost = vi.fn(() => client.reconnection())
  client.on('error', lost)
  void client.connect()
  phone.sockets.last().open()
  return { client, lost }
}

test('the transport address is new for every connection', async () => {
  const { client } = openSocket()
  phone.sockets.last().drop()
  client.reconnection()
  const [first, second] = phone.sockets.opened.map(({ address }) => address)
  expect(first).toMatch(/^wss:\/\/line\.test\/market\/market-ws\/\d{1,4}\/[A-Za-z0-9]{8}\/websocket$/)
  expect(first).not.toBe(second)
})

test('frames go out as the server reads them, and no topic writes headers of its own', () => {
  const { client } = openSocket()
  client.subscribe(thumbs, () => {})
  client.subscribe('/topic/a\nreceipt:1\0', () => {})
  client.unsubscribe('sub-1')
  expect(sent()).toEqual([
    'CONNECT\naccept-version:1.1,1.0\nheart-beat:10000,10000\n\n\0',
    `SUBSCRIBE\nid:sub-1\ndestination:${thumbs}\n\n\0`,
    'SUBSCRIBE\nid:sub-2\ndestination:/topic/areceipt:1\n\n\0',
    'UNSUBSCRIBE\nid:sub-1\n\n\0',
  ])
})

test('every frame of a message arrives, in order and with its whole body', () => {
  const { client } = openSocket()
  const heard: string[] = []
  client.subscribe(thumbs, (body) => heard.push(body))
  receive(
    message(thumbs, '{"n":\n1}'),
    'RECEIPT\nreceipt-id:1\n\n\0',
    message(thumbs, '2'),
    message('/else', '3'),
  )
  for (const noise of ['o', 'h', 'a["\\n"]', 'a[', 'c[3000,"Go away!"]', 'a["ERROR\\n\\n\\u0000"]'])
    phone.sockets.last().message(noise)
  expect(heard).toEqual(['{"n":\n1}', '2'])
})

test('a topic that is subscribed again keeps its id and answers to the new listener', () => {
  const { client } = openSocket()
  const [old, fresh] = [vi.fn(), vi.fn()]
  expect([client.subscribe(thumbs, old), client.subscribe(thumbs, fresh)]).toEqual(['sub-1', 'sub-1'])
  receive(message(thumbs, '1'))
  expect([old.mock.calls, fresh.mock.calls]).toEqual([[], [['1']]])
  client.unsubscribe('sub-1')
  expect(client.subscribe(thumbs, fresh)).toBe('sub-2')
})

describe('after a loss', () => {
  test('the handler is called once, five seconds later, and the subscriptions go out again', () => {
    const { client, lost } = openSocket()
    client.subscribe(thumbs, () => {})
    client.subscribe('/topic/market/trade/BTC/USDT', () => {})
    client.unsubscribe('sub-1')
    phone.sockets.last().drop()
    vi.advanceTimersByTime(4999)
    expect(lost).not.toHaveBeenCalled()
    vi.advanceTimersByTime(1)
    phone.sockets.last().open()
    vi.advanceTimersByTime(5000)
    expect(lost).toHaveBeenCalledOnce()
    expect(sent().slice(1)).toEqual(['SUBSCRIBE\nid:sub-2\ndestination:/topic/market/trade/BTC/USDT\n\n\0'])
  })

  test('there is one connection, however often it is asked for', () => {
    const { client } = openSocket()
    phone.sockets.last().drop()
    client.reconnection()
    client.reconnection()
    void client.connect()
    vi.advanceTimersByTime(5000)
    expect(phone.sockets.opened).toHaveLength(2)
  })
})

test('whoever waits for a first connection that failed gets the next one', async () => {
  const client = new socket('http://line.test/swap/swap-ws')
  client.on('error', () => client.reconnection())
  const opened = client.connect()
  phone.sockets.last().drop()
  vi.advanceTimersByTime(5000)
  phone.sockets.last().open()
  expect(await opened).toBe(true)
  expect(await client.connect()).toBe(true)
  expect(phone.sockets.opened).toHaveLength(2)
})

describe('silence', () => {
  test('of three heart-beats is a loss', () => {
    const { lost } = openSocket()
    serverSays('10000,0')
    vi.advanceTimersByTime(25_000)
    phone.sockets.last().message('h')
    vi.advanceTimersByTime(25_000)
    expect(phone.sockets.last().isOpen).toBe(true)
    vi.advanceTimersByTime(10_000)
    expect(phone.sockets.opened[0]?.isOpen).toBe(false)
    vi.advanceTimersByTime(5000)
    expect(lost).toHaveBeenCalledOnce()
  })

  test('of a server that promises no heart-beats is none', () => {
    openSocket()
    serverSays('0,0')
    vi.advanceTimersByTime(600_000)
    expect(phone.sockets.last().isOpen).toBe(true)
    expect(sent()).toHaveLength(1)
  })

  test('of an attempt that hangs is a loss too', () => {
    const client = new socket('http://line.test/market/market-ws')
    client.on('error', () => client.reconnection())
    void client.connect()
    vi.advanceTimersByTime(35_000)
    expect(phone.sockets.opened).toHaveLength(2)
  })
})

test('a server that wants heart-beats gets them', () => {
  openSocket()
  serverSays('0,15000')
  vi.advanceTimersByTime(45_000)
  expect(sent().slice(1)).toEqual(['\n', '\n', '\n'])
})

test('a closed socket calls nobody and opens nothing', async () => {
  const { client, lost } = openSocket()
  const heard = vi.fn()
  client.subscribe(thumbs, heard)
  client.close()
  receive(message(thumbs, '1'))
  client.reconnection()
  vi.advanceTimersByTime(60_000)
  expect([heard, lost].map((listener) => listener.mock.calls.length)).toEqual([0, 0])
  expect(phone.sockets.opened).toHaveLength(1)
})

test('who closes a socket over a message hears nothing more of it', () => {
  const { client } = openSocket()
  const heard = vi.fn(() => client.close())
  client.subscribe(thumbs, heard)
  receive(message(thumbs, '1'), 'CONNECTED\nheart-beat:10000,10000\n\n\0', message(thumbs, '2'))
  expect(heard).toHaveBeenCalledOnce()
  expect(vi.getTimerCount()).toBe(0)
})

test('a socket closed right after a loss does not come back', () => {
  const { client, lost } = openSocket()
  phone.sockets.last().drop()
  client.close()
  vi.advanceTimersByTime(60_000)
  expect(lost).not.toHaveBeenCalled()
})
