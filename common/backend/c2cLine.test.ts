/*
 * Tests the `say` and `hear` connection of `c2cLine` without a network or real waiting.
 * `beforeEach` opens a fresh line whose fake sockets collect in `connections`, and a test drives
 * the newest one through `last()`. Visibility and channels are refs, so changing one triggers the
 * line's watchers at once, with no tick to await.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import type { ChannelFrame } from './c2cSocket'
import { type C2cConnection, openC2cConnection } from './c2cLine'

const join = (otcOrderNo: string): ChannelFrame => ({
  event: 'addChannel',
  channel: 'ORDER_CHAT',
  otcOrderNo,
  fromUid: 'U7',
  source: '1',
})

let connections: { sent: string[]; open(): void; message(text: string): void; close(): void }[]
let isSeen = shallowRef(true)
let channels = shallowRef<ChannelFrame[]>([])
let line: C2cConnection
/**
 * Created once for all tests, so its calls have to be cleared before each of them.
 */
const hear = vi.fn()
const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)
const last = () => connections.at(-1)

beforeEach(() => {
  vi.useFakeTimers()
  connections = []
  isSeen = shallowRef(true)
  channels = shallowRef([join('1')])
  hear.mockClear()
  line = openC2cConnection({
    open(handlers) {
      const sent: string[] = []
      connections.push({ ...handlers, sent })
      return { send: (text) => void sent.push(text), close: () => {} }
    },
    isSeen: () => isSeen.value,
    channels: () => channels.value,
    hear,
  })
})
// The line is closed while the timers are still fake, so that it clears the same timers it has
// set.
afterEach(() => {
  line.close()
  vi.useRealTimers()
})

test('each connection joins the channels, and what is added while it is there', () => {
  expect(line.say(join('9'))).toBe(false)
  last()?.open()
  channels.value = [join('1'), join('2')]
  expect(last()?.sent.map((text) => JSON.parse(text).otcOrderNo)).toEqual(['1', '2'])
  expect(line.say(join('9'))).toBe(true)
  line.renew()
  expect([connections.length, line.isLive.value]).toEqual([2, false])
  last()?.open()
  expect(last()?.sent).toHaveLength(2)
})

// While the page is hidden, the timer fires after 5 s but `connect` returns without opening
// anything. No timer is pending after that, so becoming visible connects immediately.
test('it comes back after five seconds while somebody looks, else when somebody does', async () => {
  last()?.open()
  last()?.close()
  expect(line.isLive.value).toBe(false)
  await pass(4.9)
  expect(connections).toHaveLength(1)
  await pass(0.1)
  expect(connections).toHaveLength(2)
  last()?.close()
  isSeen.value = false
  await pass(60)
  expect(connections).toHaveLength(2)
  isSeen.value = true
  expect(connections).toHaveLength(3)
})

// For 60 s the missed beats pile up without effect, as no answer has ever come. 'pong' isn't JSON:
// it resets the count and makes missed beats matter from then on, yet never reaches `hear`.
test('a connection that never opens, or has stopped to answer, is given up', async () => {
  await pass(15)
  expect(connections).toHaveLength(2)
  last()?.open()
  await pass(60)
  expect(line.isLive.value).toBe(true) // this one has never answered a sign of life
  last()?.message('pong')
  await pass(30)
  expect(line.isLive.value).toBe(false)
  expect(hear).not.toHaveBeenCalled()
})

// The clock jumps by 60 s without running a timer. The next beat, 10 s later, sees a gap of about
// 70 s, more than the 20 s allowed, and reconnects without the usual delay of 5 s.
test('who has slept has lost the connection without hearing of it', async () => {
  last()?.open()
  vi.setSystemTime(Date.now() + 60_000)
  await pass(10)
  expect(connections).toHaveLength(2)
})

test('a line that is closed is heard of no more', async () => {
  const old = last()
  line.close()
  old?.open()
  old?.message('[]')
  await pass(60)
  expect([connections.length, line.isLive.value, hear.mock.calls.length]).toEqual([1, false, 0])
})
