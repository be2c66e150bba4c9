/*
 * Runs the app's start against a faked device and follows the session check, the loading of the
 * configuration and the choice of a line. `launchApp` restores the stored session, launches the
 * app and lets pending promises finish; the tests then move the clock and answer requests by hand.
 */
import { bus } from '@kit'
import type { SentRequest } from '@kit/testing'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { App } from './App'
import { restore } from '../session/restore'
import { useRootStore } from '../session/root'
import { useUserStore } from '../session/user'
import { testSettings, testShell } from '../testing'

/**
 * Also serves as the list of keys that must be gone from the device once the session has ended.
 */
const member = {
  quon_token: 'token-1',
  quon_user: JSON.stringify({ id: 7, uid: 'U7' }),
  tarv_lumo_user: JSON.stringify({ id: 7, uid: 'U7' }),
  tarv_lumo_token: 'token-1',
}

// Needed before the launch, because `onLaunch` sets its timers at once.
beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

async function launchApp(options: Parameters<typeof testShell>[0]) {
  const device = testShell(options)
  await restore()
  new App().onLaunch()
  // Moves no time but lets the promises settle, so the first requests have been sent when a test
  // begins.
  await vi.advanceTimersByTimeAsync(0)
  const sent = (part: string) => device.http.requests.filter(({ url }) => url.includes(part)).length
  return { device, sent }
}

test('checks the session every five seconds while the app is in the foreground', async () => {
  const { device, sent } = await launchApp({ stored: member })
  device.runtime.toForeground()
  await vi.advanceTimersByTimeAsync(2000)
  // This is the single check two seconds after the launch. The `?v=` leaves out the requests that
  // measure lines, which use the same path.
  expect(sent('/uc/check/login?v=')).toBe(1)
  await vi.advanceTimersByTimeAsync(8000)
  // Ten seconds have passed: checks at 2, 5 and 10 seconds make three. A second interval left
  // running by `toForeground` would add more.
  expect(sent('/uc/check/login?v=')).toBe(3)
  device.runtime.toBackground()
  await vi.advanceTimersByTimeAsync(20_000)
  expect(sent('/uc/check/login?v=')).toBe(3)
})

test.each([
  ['no longer knows', 4000],
  ['reports as expired', 401],
])('a session that the exchange %s ends everywhere', async (_, code) => {
  const { device } = await launchApp({ stored: member })
  const events: string[] = []
  for (const name of ['tokenExpired', 'quon_logout', 'logout'] as const)
    bus.once(name, () => void events.push(name))
  // Brings the first check, which is the request answered next.
  await vi.advanceTimersByTimeAsync(2000)
  device.http.last('/uc/check/login').answer({ code })
  await vi.advanceTimersByTimeAsync(0)

  // The order counts too: `toEqual` compares the list in the sequence in which the events came.
  expect(events).toEqual(['tokenExpired', 'quon_logout', 'logout'])
  expect(useUserStore().isLoggedIn).toBe(false)
  expect(Object.keys(device.storage.all()).filter((key) => key in member)).toEqual([])
})

test.each([
  ['the connection is lost', (request: SentRequest) => request.fail()],
  ['the exchange refuses', (request: SentRequest) => request.answer({ code: 1 })],
])('the member stays logged in when %s', async (_, fail) => {
  const { device } = await launchApp({ stored: member })
  await vi.advanceTimersByTimeAsync(2000)
  fail(device.http.last('/uc/check/login'))
  await vi.advanceTimersByTimeAsync(0)
  expect(useUserStore().isLoggedIn).toBe(true)
  expect(device.storage.get('quon_token')).toBe('token-1')
})

test('keeps a new session when a check of the old one fails late', async () => {
  const { device } = await launchApp({ stored: member })
  await vi.advanceTimersByTimeAsync(2000)
  // The token changes while the check of `token-1` is under way, so the 4000 below speaks of a
  // session that is no longer the current one.
  device.storage.set('quon_token', 'token-2')
  device.http.last('/uc/check/login').answer({ code: 4000 })
  await vi.advanceTimersByTimeAsync(0)
  expect(useUserStore().isLoggedIn).toBe(true)
  expect(device.storage.get('quon_token')).toBe('token-2')
})

test('loads nothing without a network, and everything once it is back', async () => {
  const { device, sent } = await launchApp({ networkType: 'none' })
  const requestCounts = () => ['base.json', 'lumoConfig', 'currency/findAll'].map(sent)
  expect(requestCounts()).toEqual([0, 0, 0])
  device.network.change('wifi')
  await vi.advanceTimersByTimeAsync(0)
  expect(requestCounts()).toEqual([1, 1, 1])
  // With no line selected by hand, the return of the network also measures every configured line.
  expect(device.http.requests.map(({ url }) => url)).toEqual(
    expect.arrayContaining(testSettings.lines.map((line) => `${line}/uc/check/login`)),
  )
})

test('does not measure a manually selected line', async () => {
  const [line = ''] = testSettings.lines
  const { sent } = await launchApp({ stored: { select_quon_api: line, quon_api: line } })
  // The configuration is still loaded, while the second line gets no request at all.
  expect(sent('base.json')).toBe(1)
  expect(sent('b.lines.test')).toBe(0)
})

test.each([
  ['ios', { appStatus: true, homeBanner: false, googleStatus: false }],
  ['android', { appStatus: false, homeBanner: true, googleStatus: true }],
] as const)('the configuration sets the switches of %s', async (platform, switches) => {
  const { device } = await launchApp({ system: { platform } })
  const app = new App()
  const loaded = app.init()
  // Both platforms get the same answer, so the differing switches come from the platform. `last`
  // picks the request of this `init`, not the one sent at the launch.
  device.http.last('lumoConfig').answer({ code: 200, data: '{"appStatus":true,"googleStatus":true}' })
  await loaded
  expect(useRootStore()).toMatchObject(switches)

  const again = app.init()
  // Text that is no JSON record changes nothing: the switches from the first answer stay.
  device.http.last('lumoConfig').answer({ code: 200, data: 'alert(1)' })
  await again
  expect(useRootStore()).toMatchObject(switches)
})
