import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { exchangeNow, hearTime, keepTimeIn } from './exchangeTime'

const noon = Date.parse('2024-03-05T12:00:00Z')
const hour = 3_600_000

beforeEach(() => {
  vi.useFakeTimers()
  const kept = new Map<string, string>()
  keepTimeIn({ get: (name) => kept.get(name) ?? '', set: (name, value) => void kept.set(name, value) })
})
afterEach(() => void vi.useRealTimers())

/** The phone believes that it is `off` ms later than it is, and an answer takes `wait` ms. */
function ask(off: number, at: number, wait = 300) {
  vi.setSystemTime(at + off)
  const askedAt = Date.now()
  vi.setSystemTime(at + off + wait)
  hearTime(new Date(at + wait / 2).toUTCString(), askedAt)
  return exchangeNow() - (at + wait)
}

test.each([
  ['an hour ahead', hour],
  ['an hour behind', -hour],
])('a phone that is %s knows the time of the exchange to the second', (_, off) => {
  expect(Math.abs(ask(off, noon + 700))).toBeLessThanOrEqual(1000)
  // Later answers only narrow it down, and a slow one unsettles nothing.
  for (const [at, wait] of [[10_100], [20_900], [30_400, 20_000]] as const)
    expect(Math.abs(ask(off, noon + at, wait))).toBeLessThanOrEqual(1000)
})

test('a clock that is right is never touched, and one that was put right is believed again', () => {
  for (const at of [0, 400, 999]) expect(ask(0, noon + at)).toBe(0)
  ask(hour, noon + 5000)
  expect(Math.abs(ask(0, noon + 9000))).toBeLessThanOrEqual(1000)
})

test("an answer that was kept on its way for a minute doesn't put the clock back", () => {
  vi.setSystemTime(noon + 60_000)
  hearTime(new Date(noon).toUTCString(), noon + 59_700, '60')
  expect(exchangeNow()).toBe(noon + 60_000)
})

test('an answer without a date says nothing', () => {
  hearTime(undefined, noon)
  hearTime('soon', noon)
  expect(exchangeNow()).toBe(Date.now())
})
