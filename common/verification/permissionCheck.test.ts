/*
 * Tests the rounding of waiting times, and what a permission check shows after it has refreshed
 * the security record. The dependencies are stubs: `refresh` can change the page or fail, and the
 * mocks record what the member would see.
 */
import { expect, test, vi } from 'vitest'
import type { Envelope } from '../backend/endpoint'
import { testRuntime } from '../runtime/testing'
import { setDictionary } from '../texts/translate'
import { webTexts } from '../texts/web'
import { createPermissionCheck, waitingTime } from './permissionCheck'

// Seconds are rounded down to minutes, but to no less than one: 5400 s are 90 minutes, so 1 hour
// and 30 minutes, while 0 s still give 1 minute.
test.each([
  [5400, 1, 30],
  [3600, 1, 0],
  [30, 0, 1],
  [0, 0, 1],
  [86_400, 24, 0],
  [90_000, 25, 0],
])('rounds %i seconds to %i hours and %i minutes', (seconds, hours, minutes) => {
  expect(waitingTime(seconds)).toEqual({ hours, minutes })
})

test.each([
  ['nothing on another page that the user has opened meanwhile', '/help', 0],
  ['what is missing', '/withdraw', 1],
])('shows %s', async (_, next, times) => {
  let page = '/withdraw'
  const showRequirements = vi.fn()
  const checkPermission = createPermissionCheck({
    // The phone isn't verified, so a payment lacks its requirement both before and after the
    // refresh.
    security: () => ({ id: 7, allowWithdrawal: true }),
    // The user goes to `next` while the record is being refreshed.
    refresh: async () => ((page = next), { code: 0 }),
    place: () => page,
    confirm: async () => false,
    showRequirements,
  })
  expect(await checkPermission('payment')).toBe(false)
  expect(showRequirements).toHaveBeenCalledTimes(times)
})

test.each<[string, Envelope, string]>([
  ['the exchange refuses', { code: 500, msg: 'Maintenance until noon' }, 'Maintenance until noon'],
  ['the connection fails', { code: 500, msg: 'Timeout', isLost: true }, webTexts('en').networkError],
])('shows the reason when %s', async (_, response, shown) => {
  const toast = vi.fn()
  testRuntime({ toast })
  setDictionary(() => webTexts('en'))
  const checkPermission = createPermissionCheck({
    // Without an `id` the record counts as unknown, which is when the answer to the refresh is
    // shown.
    security: () => ({}),
    refresh: async () => response,
    place: () => '/withdraw',
    confirm: async () => false,
    showRequirements: vi.fn(),
  })
  expect(await checkPermission('withdrawal')).toBe(false)
  expect(toast.mock.calls).toEqual([[shown]])
})
