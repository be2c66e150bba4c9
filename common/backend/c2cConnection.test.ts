/*
 * Tests `openC2cConnection` with fake timers and a fake socket. Each attempt to connect adds an
 * entry to `sockets`, holding the handlers that the connection passed in and the texts it has
 * sent. The tests play the server by calling those handlers through `last()`, and count attempts
 * by the length of the list.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import type { ChannelFrame } from './c2cSocket'
import { type C2cConnection, openC2cConnection } from './c2cConnection'

const join = (otcOrderNo: string): ChannelFrame => ({
  event: 'addChannel',
  channel: 'ORDER_CHAT',
  otcOrderNo,
  fromUid: 'U7',
  source: '1',
})

/**
 * `close()` of an entry reports a loss to the connection. It isn't the `close` that the connection
 * calls itself, which does nothing here.
 */
let sockets: { sent: string[]; open(): void; message(text: string): void; close(): void }[]
let isSeen = shallowRef(true)
let channels = shallowRef<ChannelFrame[]>([])
let connection: C2cConnection
const onMessage = vi.fn()
const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)
const last = () => sockets.at(-1)

// The fake timers have to come first, because opening the connection already starts its ping
// interval.
beforeEach(() => {
  vi.useFakeTimers()
  sockets = []
  isSeen = shallowRef(true)
  channels = shallowRef([join('1')])
  onMessage.mockClear()
  connection = openC2cConnection({
    open(handlers) {
      const sent: string[] = []
      sockets.push({ ...handlers, sent })
      return { send: (text) => void sent.push(text), close: () => {} }
    },
    isSeen: () => isSeen.value,
    channels: () => channels.value,
    onMessage,
  })
})
afterEach(() => {
  connection.close()
  vi.useRealTimers()
})

// Order 9 is lost before the socket opens and isn't kept for later. When order 2 is added, only
// its frame goes out, as 1 was already sent. The renewed socket gets 1 and 2 but not 9, which was
// sent directly and isn't in `channels`.
test('joins all channels on each connection, and new ones at once', () => {
  expect(connection.send(join('9'))).toBe(false)
  last()?.open()
  channels.value = [join('1'), join('2')]
  expect(last()?.sent.map((text) => JSON.parse(text).otcOrderNo)).toEqual(['1', '2'])
  expect(connection.send(join('9'))).toBe(true)
  connection.renew()
  expect([sockets.length, connection.isLive.value]).toEqual([2, false])
  last()?.open()
  expect(last()?.sent).toHaveLength(2)
})

test('reconnects after five seconds, or when the page is visible again', async () => {
  last()?.open()
  last()?.close()
  expect(connection.isLive.value).toBe(false)
  await pass(4.9)
  expect(sockets).toHaveLength(1)
  await pass(0.1)
  expect(sockets).toHaveLength(2)
  last()?.close()
  isSeen.value = false
  await pass(60)
  expect(sockets).toHaveLength(2)
  isSeen.value = true
  expect(sockets).toHaveLength(3)
})

// The ping at 10 s finds the socket still unopened and gives it up, and 5 s later the second one
// follows. After the pong, the pings at 10 s and 20 s go unanswered, and the one at 30 s ends the
// connection.
test('replaces a socket that never opens or has stopped answering pings', async () => {
  await pass(15)
  expect(sockets).toHaveLength(2)
  last()?.open()
  await pass(60)
  expect(connection.isLive.value).toBe(true) // it has never answered a ping
  last()?.message('pong')
  await pass(30)
  expect(connection.isLive.value).toBe(false)
  expect(onMessage).not.toHaveBeenCalled()
})

test('reconnects after the phone has slept', async () => {
  last()?.open()
  vi.setSystemTime(Date.now() + 60_000)
  await pass(10)
  expect(sockets).toHaveLength(2)
})

// '[]' is valid JSON, so it would reach `onMessage` if the handlers of a closed connection still
// worked.
test('ignores everything after it was closed', async () => {
  const old = last()
  connection.close()
  old?.open()
  old?.message('[]')
  await pass(60)
  expect([sockets.length, connection.isLive.value, onMessage.mock.calls.length]).toEqual([1, false, 0])
})
