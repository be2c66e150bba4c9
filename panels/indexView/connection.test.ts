/*
 * Drives a connection through a fake WebSocket that records each opened socket and the topics
 * subscribed on it. Fake timers make the reconnect delay exact, and the tests accept, close or
 * feed a socket by hand to see when topics are subscribed again and when a gap is reported.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { FakeWebSocket } from '../socket/testing'
import { openConnection } from './connection'

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('WebSocket', FakeWebSocket)
  // The list is shared by all tests, so it has to start empty for the indexes below to hold.
  FakeWebSocket.opened = []
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('follows one topic at a time, and reconnects five seconds after each loss', async () => {
  const connection = openConnection('http://a.lines/market/market-ws')
  const received: string[] = []
  const onGap = vi.fn()
  const follow = (topic: string) =>
    connection.follow({ topic, onMessage: (body) => received.push(topic + body), onGap })
  // Nothing is connected yet; the topic is kept and subscribed once the socket is accepted.
  follow('/btc')
  await vi.advanceTimersByTimeAsync(0)
  const [first] = FakeWebSocket.opened
  expect(first?.url).toMatch(/^ws:\/\/a\.lines\/market\/market-ws\/\d{1,4}\/\w{8}\/websocket$/)
  first?.accept()
  follow('/eth')
  // The dash stands for an unsubscribe, which must come before the next topic.
  expect(first?.topics).toEqual(['/btc', '-', '/eth'])
  // A STOMP frame: command, headers, an empty line, the body and a closing null character. The
  // client numbers its subscriptions from 0, so sub-1 is the second topic.
  first?.receive('MESSAGE\ndestination:/eth\nsubscription:sub-1\nmessage-id:1\n\n{}\0')
  expect(received).toEqual(['/eth{}'])
  expect(onGap).not.toHaveBeenCalled()

  // The second round closes a socket that was never accepted, so failed attempts are retried after
  // the same five seconds.
  for (const times of [1, 2]) {
    FakeWebSocket.opened.at(-1)?.onclose?.()
    await vi.advanceTimersByTimeAsync(4900)
    expect(FakeWebSocket.opened).toHaveLength(times)
    await vi.advanceTimersByTimeAsync(200)
    expect(FakeWebSocket.opened).toHaveLength(times + 1)
  }
  FakeWebSocket.opened.at(-1)?.accept()
  expect(FakeWebSocket.opened.at(-1)?.topics).toEqual(['/eth'])
  // Two losses in a row count as one gap, reported when the connection is back.
  expect(onGap).toHaveBeenCalledOnce()
})

test('reconnects at once on request, stays disconnected during a pause, and never reopens after closing', async () => {
  const connection = openConnection('https://a.lines/swap/swap-ws')
  await vi.advanceTimersByTimeAsync(0)
  FakeWebSocket.opened[0]?.accept()
  connection.reconnect()
  await vi.advanceTimersByTimeAsync(0)
  expect(FakeWebSocket.opened).toHaveLength(2)
  FakeWebSocket.opened[1]?.accept()
  const onGap = vi.fn()
  connection.follow({ topic: '/btc', onMessage() {}, onGap })
  connection.pause()
  // Far longer than the reconnect delay, so an automatic attempt would have shown up.
  await vi.advanceTimersByTimeAsync(60_000)
  expect(FakeWebSocket.opened).toHaveLength(2)
  connection.reconnect()
  await vi.advanceTimersByTimeAsync(0)
  FakeWebSocket.opened[2]?.accept()
  expect(FakeWebSocket.opened[2]?.topics).toEqual(['/btc'])
  expect(onGap).toHaveBeenCalledOnce()
  connection.close()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(FakeWebSocket.opened).toHaveLength(3)
})
