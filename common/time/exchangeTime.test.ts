/*
 * Checks the correction of the phone's clock by simulating responses under fake timers. `syncTime`
 * plays one request and returns how far `exchangeNow` is from the true time.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { exchangeNow, syncExchangeTime, storeClockOffsetIn } from './exchangeTime'

const noon = Date.parse('2024-03-05T12:00:00Z')
const hour = 3_600_000

// The module keeps its storage between tests, so a new map resets the offset to 0.
beforeEach(() => {
  vi.useFakeTimers()
  const storage = new Map<string, string>()
  storeClockOffsetIn({
    get: (name) => storage.get(name) ?? '',
    set: (name, value) => void storage.set(name, value),
  })
})
afterEach(() => void vi.useRealTimers())

/** Simulates a request on a phone whose clock is `offsetMs` ahead, and returns the remaining error. */
function syncTime(offsetMs: number, at: number, responseMs = 300) {
  vi.setSystemTime(at + offsetMs)
  const requestedAt = Date.now()
  vi.setSystemTime(at + offsetMs + responseMs)
  // The server stamps the response halfway, and `toUTCString` drops the milliseconds, as the real
  // header does.
  syncExchangeTime(new Date(at + responseMs / 2).toUTCString(), requestedAt)
  return exchangeNow() - (at + responseMs)
}

test.each([
  ['an hour ahead', hour],
  ['an hour behind', -hour],
])('corrects a phone clock that is %s to within a second', (_, offsetMs) => {
  // An hour ahead leaves an error of 300 ms, an hour behind exactly -1000 ms, so the limit must be
  // inclusive.
  expect(Math.abs(syncTime(offsetMs, noon + 700))).toBeLessThanOrEqual(1000)
  // Later responses only make it more exact, even slow ones.
  for (const [at, responseMs] of [[10_100], [20_900], [30_400, 20_000]] as const)
    expect(Math.abs(syncTime(offsetMs, noon + at, responseMs))).toBeLessThanOrEqual(1000)
})

test('keeps a correct clock, and trusts one that was corrected', () => {
  for (const at of [0, 400, 999]) expect(syncTime(0, noon + at)).toBe(0)
  // Leaves a stored offset of about minus an hour, which the next response has to undo.
  syncTime(hour, noon + 5000)
  expect(Math.abs(syncTime(0, noon + 9000))).toBeLessThanOrEqual(1000)
})

test('considers the age of a cached response', () => {
  vi.setSystemTime(noon + 60_000)
  // Without the age of 60 s, the offset would become -58,700 ms.
  syncExchangeTime(new Date(noon).toUTCString(), noon + 59_700, '60')
  expect(exchangeNow()).toBe(noon + 60_000)
})

test('ignores a response without a date', () => {
  syncExchangeTime(undefined, noon)
  syncExchangeTime('soon', noon)
  expect(exchangeNow()).toBe(Date.now())
})
