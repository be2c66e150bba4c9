/*
 * Checks how the root store chooses a line and what a network report contains, using fake timers
 * instead of real latencies. `phoneWithLatency` answers chosen addresses after a set number of
 * milliseconds, and each test starts an action, moves the clock and only then looks at the
 * outcome.
 */
import { app } from '@common/runtime/app'
import { useRootStore } from './root'
import { useUserStore } from './user'
import { testSettings, testShell } from '../testing'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
// Loaded lazily by the store, which would never resolve with fake timers.
import '../requests/lines'

const { lines } = testSettings
/**
 * Has to equal the address that the measurement requests, since latencies are looked up by the
 * full address. With a mismatch each line would seem dead.
 */
const probeOf = (line: string) => `${line}/uc/check/login`

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** A phone on which each address responds after its time, and all others never. */
function phoneWithLatency(latencies: Record<string, number>, body: unknown = { code: 4000 }, stored = {}) {
  const phone = testShell({ stored })
  phone.http.onRequest = (request) => {
    const latency = latencies[request.url]
    if (latency !== undefined) setTimeout(() => request.answer(body), latency)
  }
  return phone
}

describe('the line in use becomes', () => {
  test.each([
    ['the fastest', [300, 80, 40, 90, 200], 2],
    ['the first of two equally fast ones', [300, 80, 90, 80, 200], 1],
    ['no other one that is hardly faster', [300, 80, 40, 90, 55], 4],
    ['the only one that responds', [undefined, undefined, undefined, 4900], 3],
    ['the first when none responds', [], 0],
  ])('%s', async (_, latencies, fastest) => {
    const latency = lines.flatMap((line, index) =>
      latencies[index] === undefined ? [] : [[probeOf(line), latencies[index]]],
    )
    const { storage } = phoneWithLatency(Object.fromEntries(latency))
    // Awaiting this at once would hang, because the probes answer only when the fake clock moves.
    const checked = useRootStore().checkLine()
    await vi.advanceTimersByTimeAsync(5000)
    await checked
    expect(useRootStore().exchangeUrl).toBe(lines[fastest])
    expect(storage.get('quon_api')).toBe(lines[fastest])
  })

  // The first line answers after 10 ms and would win, but `checkLine` looks for a fixed line after
  // the measurement, not before it.
  test('the one that the user fixes during the measurement', async () => {
    const [first = '', second = ''] = lines
    const { storage } = phoneWithLatency({ [probeOf(first)]: 10 })
    const checked = useRootStore().checkLine()
    await vi.advanceTimersByTimeAsync(1000)
    useRootStore().setExchangeUrl(second)
    storage.set('select_quon_api', second)
    await vi.advanceTimersByTimeAsync(4000)
    await checked
    expect(useRootStore().exchangeUrl).toBe(second)
  })
})

test('sends a network report with the device, each probe and the user', async () => {
  const probes = lines.slice(0, 4).map(probeOf)
  const [first = '', second = '', third = ''] = probes
  // The fourth line and the international site have no latency here, so they have to appear as
  // timeouts.
  const latency = { [first]: 30, [second]: 45, [third]: 20, [testSettings.referenceSites.domestic]: 5 }
  const { http } = phoneWithLatency(latency, { code: 4000 }, { Tarvello_OPENID: 'device-1' })
  useUserStore().setUserInfo({ id: 7, uid: 'U7' })
  void useRootStore().postLog({ point: 'Home' })
  await vi.advanceTimersByTimeAsync(30_000)

  const { url, body } = http.last('reports')
  expect(url).toBe('https://reports.test/api/network')
  // `result` is JSON text inside the body and is parsed separately, so that the order of its keys
  // doesn't matter.
  const { result, ...report } = Object(body)
  expect(JSON.parse(result)).toEqual({
    'a.lines.test': '30 ms|OK',
    'b.lines.test': '45 ms|OK',
    'c.lines.test': '20 ms|OK',
    'd.lines.test': 'timeout|ERROR',
    京东: '5 ms',
    Google: 'timeout',
  })
  expect(report).toEqual({
    uid: 'U7',
    guid: 'device-1',
    type: 0,
    version: app.version,
    platform: 'apple',
    platform_verision: 'ios 17.0',
    browser: '',
    model: 'test phone',
    resolution: '1624x750',
    point: 'Home',
    is_slow: 1,
    is_login: 1,
  })
})
