/*
 * Simulates lines with chosen latencies under fake time and checks when the watch moves the app to
 * another one. `start` sets up the phone and the line in use, `latencies` decides which requests
 * are answered, and `after` advances the clock so that timers and promises run. The watch begins
 * only when a test calls `useLineWatch`.
 */
import type { TestPhone } from '@kit/testing'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import '../requests/lines' // loaded lazily in the app
import { testSettings, testShell } from '../testing'
import { useLineWatch } from './lineWatch'
import { useRootStore } from './root'

const lines = testSettings.lines
let phone: TestPhone
/** Latency of each line in ms; `undefined` for one that doesn't respond. */
let latencies: (number | undefined)[]

beforeEach(() => {
  vi.useFakeTimers()
  latencies = lines.map(() => 50)
})
afterEach(() => void vi.useRealTimers())

function start(inUse: number, fixed?: number): void {
  phone = testShell({ stored: fixed === undefined ? {} : { select_quon_api: lines[fixed] ?? '' } })
  phone.http.onRequest = (request) => {
    const latency = latencies[lines.indexOf(new URL(request.url).origin)]
    // Even an error code counts as a response; a line without a latency leaves the request open.
    if (latency !== undefined) setTimeout(() => request.answer({ code: 4000 }), latency)
  }
  useRootStore().setExchangeUrl(lines[inUse] ?? '')
}
const inUse = () => lines.indexOf(useRootStore().exchangeUrl)
const after = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

test.each([
  ['stays while it responds, even if others are faster', [50, 50, 1200], 2],
  ['is replaced when it doesn’t respond', [90, 50, undefined], 1],
  ['stays when no line responds', [], 2],
  ['stays when all are slow', [3000, 3000, 3000], 2],
])('the line in use %s', async (_, answers, expected) => {
  start(2)
  latencies = answers
  const isAlive = useLineWatch().check()
  await after(10_000)
  expect(inUse()).toBe(expected)
  expect(await isAlive).toBe(answers.length > 0)
})

test('leaves a line fixed by hand while it is down, and returns to it afterwards', async () => {
  latencies[3] = undefined
  start(3, 3)
  // A fixed line is checked as soon as the store is created, without waiting for the interval.
  useLineWatch()
  await after(3000)
  const other = inUse()
  expect(other).not.toBe(3)
  await after(60_000)
  expect(inUse()).toBe(other)
  latencies[3] = 50
  await after(20_000)
  expect(inUse()).toBe(3)
})

test('keeps a line that the user chooses during a check', async () => {
  start(2)
  latencies[2] = undefined
  void useLineWatch().check()
  await after(500)
  useRootStore().setExchangeUrl(lines[4] ?? '')
  await after(5000)
  expect(inUse()).toBe(4)
})

test('checks no lines while the app is in the background', async () => {
  start(2)
  useLineWatch()
  phone.runtime.toBackground()
  await after(60_000)
  expect(phone.http.requests).toHaveLength(0)
  phone.runtime.toForeground()
  await after(10_000)
  // The ticks in the background sent nothing; the next one asks just the line in use, which
  // answers.
  expect(phone.http.requests).toHaveLength(1)
})
