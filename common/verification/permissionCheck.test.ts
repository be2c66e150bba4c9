import { expect, test, vi } from 'vitest'
import type { Envelope } from '../backend/endpoint'
import { testRuntime } from '../runtime/testing'
import { setDictionary } from '../texts/translate'
import { webTexts } from '../texts/web'
import { createPermissionCheck, waitingTime } from './permissionCheck'

test.each([
  [5400, 1, 30],
  [3600, 1, 0],
  [30, 0, 1],
  [0, 0, 1],
  [86_400, 24, 0],
  [90_000, 25, 0],
])('%i seconds are %i hours and %i minutes', (seconds, hours, minutes) => {
  expect(waitingTime(seconds)).toEqual({ hours, minutes })
})

test.each([
  ['has gone elsewhere meanwhile is asked nothing there', '/help', 0],
  ['has waited hears what is missing', '/withdraw', 1],
])('who %s', async (_, next, asked) => {
  let place = '/withdraw'
  const showNeeds = vi.fn()
  const may = createPermissionCheck({
    security: () => ({ id: 7, allowWithdrawal: true }),
    renew: async () => ((place = next), { code: 0 }),
    place: () => place,
    confirm: async () => false,
    showNeeds,
  })
  expect(await may('payment')).toBe(false)
  expect(showNeeds).toHaveBeenCalledTimes(asked)
})

test.each<[string, Envelope, string]>([
  ['the exchange refuses to say', { code: 500, msg: 'Maintenance until noon' }, 'Maintenance until noon'],
  ['there is no connection', { code: 500, msg: 'Timeout', isLost: true }, webTexts('en').networkError],
])('where %s what a user may do, they read why', async (_, answer, shown) => {
  const toast = vi.fn()
  testRuntime({ toast })
  setDictionary(() => webTexts('en'))
  const may = createPermissionCheck({
    security: () => ({}),
    renew: async () => answer,
    place: () => '/withdraw',
    confirm: async () => false,
    showNeeds: vi.fn(),
  })
  expect(await may('withdrawal')).toBe(false)
  expect(toast.mock.calls).toEqual([[shown]])
})
