import { bus } from '@kit'
import type { SentRequest } from '@kit/testing'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { App } from './App'
import { restore } from '../session/restore'
import { useRootStore } from '../session/root'
import { useUserStore } from '../session/user'
import { testSettings, testShell } from '../testing'

const member = {
  quon_token: 'token-1',
  quon_user: JSON.stringify({ id: 7, uid: 'U7' }),
  tarv_lumo_user: JSON.stringify({ id: 7, uid: 'U7' }),
  tarv_lumo_token: 'token-1',
}

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

async function launched(options: Parameters<typeof testShell>[0]) {
  const device = testShell(options)
  await restore()
  new App().onLaunch()
  await vi.advanceTimersByTimeAsync(0)
  const sent = (part: string) => device.http.requests.filter(({ url }) => url.includes(part)).length
  return { device, sent }
}

test('the session is asked about every five seconds while the app is in front', async () => {
  const { device, sent } = await launched({ stored: member })
  device.runtime.toForeground()
  await vi.advanceTimersByTimeAsync(2000)
  expect(sent('/uc/check/login?v=')).toBe(1)
  await vi.advanceTimersByTimeAsync(8000)
  expect(sent('/uc/check/login?v=')).toBe(3)
  device.runtime.toBackground()
  await vi.advanceTimersByTimeAsync(20_000)
  expect(sent('/uc/check/login?v=')).toBe(3)
})

test.each([
  ['does not know any more', 4000],
  ['finds too old', 401],
])('a session that the exchange %s ends everywhere', async (_, code) => {
  const { device } = await launched({ stored: member })
  const heard: string[] = []
  for (const name of ['tokenExpired', 'quon_logout', 'logout'] as const)
    bus.once(name, () => void heard.push(name))
  await vi.advanceTimersByTimeAsync(2000)
  device.http.last('/uc/check/login').answer({ code })
  await vi.advanceTimersByTimeAsync(0)

  expect(heard).toEqual(['tokenExpired', 'quon_logout', 'logout'])
  expect(useUserStore().isLoggedIn).toBe(false)
  expect(Object.keys(device.storage.all()).filter((key) => key in member)).toEqual([])
})

test.each([
  ['the connection is lost', (request: SentRequest) => request.fail()],
  ['the exchange refuses', (request: SentRequest) => request.answer({ code: 1 })],
])('the member stays logged in when %s', async (_, happen) => {
  const { device } = await launched({ stored: member })
  await vi.advanceTimersByTimeAsync(2000)
  happen(device.http.last('/uc/check/login'))
  await vi.advanceTimersByTimeAsync(0)
  expect(useUserStore().isLoggedIn).toBe(true)
  expect(device.storage.get('quon_token')).toBe('token-1')
})

test('a late no to the last session does not end the new one', async () => {
  const { device } = await launched({ stored: member })
  await vi.advanceTimersByTimeAsync(2000)
  device.storage.set('quon_token', 'token-2')
  device.http.last('/uc/check/login').answer({ code: 4000 })
  await vi.advanceTimersByTimeAsync(0)
  expect(useUserStore().isLoggedIn).toBe(true)
  expect(device.storage.get('quon_token')).toBe('token-2')
})

test('without a network nothing is looked for until it comes back', async () => {
  const { device, sent } = await launched({ networkType: 'none' })
  const asked = () => ['base.json', 'lumoConfig', 'currency/findAll'].map(sent)
  expect(asked()).toEqual([0, 0, 0])
  device.network.change('wifi')
  await vi.advanceTimersByTimeAsync(0)
  expect(asked()).toEqual([1, 1, 1])
  expect(device.http.requests.map(({ url }) => url)).toEqual(
    expect.arrayContaining(testSettings.lines.map((line) => `${line}/uc/check/login`)),
  )
})

test('a line fixed by hand is not measured against the others', async () => {
  const [line = ''] = testSettings.lines
  const { sent } = await launched({ stored: { select_quon_api: line, quon_api: line } })
  expect(sent('base.json')).toBe(1)
  expect(sent('b.lines.test')).toBe(0)
})

test.each([
  ['ios', { appStatus: true, homeBanner: false, googleStatus: false }],
  ['android', { appStatus: false, homeBanner: true, googleStatus: true }],
] as const)('the configuration sets the switches of %s', async (platform, switches) => {
  const { device } = await launched({ system: { platform } })
  const app = new App()
  const loaded = app.init()
  device.http.last('lumoConfig').answer({ code: 200, data: '{"appStatus":true,"googleStatus":true}' })
  await loaded
  expect(useRootStore()).toMatchObject(switches)

  const again = app.init()
  device.http.last('lumoConfig').answer({ code: 200, data: 'alert(1)' })
  await again
  expect(useRootStore()).toMatchObject(switches)
})
