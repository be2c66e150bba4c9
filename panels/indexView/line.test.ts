/*
 * Runs openLine on fake timers, with Wire in place of the global WebSocket, so that delays of
 * seconds pass at once. Wire.opened collects the sockets in the order of their opening and is
 * emptied before each test, which is why the tests can address them by index.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Wire } from '../socket/testing'
import { openLine } from './line'

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('WebSocket', Wire)
  Wire.opened = []
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('a line follows one topic at a time; a lost one comes back after five seconds, however often it is lost', async () => {
  const line = openLine('http://a.lines/market/market-ws')
  const heard: string[] = []
  const missed = vi.fn()
  const follow = (topic: string) => line.follow({ topic, hear: (body) => heard.push(topic + body), missed })
  follow('/btc')
  await vi.advanceTimersByTimeAsync(0)
  const [first] = Wire.opened
  expect(first?.url).toMatch(/^ws:\/\/a\.lines\/market\/market-ws\/\d{1,4}\/\w{8}\/websocket$/)
  first?.accept()
  follow('/eth')
  expect(first?.topics).toEqual(['/btc', '-', '/eth'])
  // The listener followed second has the subscription id sub-1, as the client counts from sub-0. A
  // blank line ends the headers and a NUL ends the frame.
  first?.say('MESSAGE\ndestination:/eth\nsubscription:sub-1\nmessage-id:1\n\n{}\0')
  expect(heard).toEqual(['/eth{}'])
  expect(missed).not.toHaveBeenCalled()

  for (const times of [1, 2]) {
    Wire.opened.at(-1)?.onclose?.()
    // 4900 and then 200 milliseconds enclose the delay of 5000. The second round loses a socket
    // that was never accepted, so missed is still due just once.
    await vi.advanceTimersByTimeAsync(4900)
    expect(Wire.opened).toHaveLength(times)
    await vi.advanceTimersByTimeAsync(200)
    expect(Wire.opened).toHaveLength(times + 1)
  }
  Wire.opened.at(-1)?.accept()
  expect(Wire.opened.at(-1)?.topics).toEqual(['/eth'])
  expect(missed).toHaveBeenCalledOnce()
})

test('a phone that wakes up has a new line at once, one that rests none, and a closed line stays closed', async () => {
  const line = openLine('https://a.lines/swap/swap-ws')
  await vi.advanceTimersByTimeAsync(0)
  Wire.opened[0]?.accept()
  line.reconnect()
  await vi.advanceTimersByTimeAsync(0)
  expect(Wire.opened).toHaveLength(2)
  Wire.opened[1]?.accept()
  const missed = vi.fn()
  line.follow({ topic: '/btc', hear() {}, missed })
  line.rest()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(Wire.opened).toHaveLength(2)
  line.reconnect()
  await vi.advanceTimersByTimeAsync(0)
  Wire.opened[2]?.accept()
  expect(Wire.opened[2]?.topics).toEqual(['/btc'])
  expect(missed).toHaveBeenCalledOnce()
  line.close()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(Wire.opened).toHaveLength(3)
})
