/*
 * Mounts a component that renders only the notice, and plays through polls with fake timers. The
 * runtime's `pendingRequests` reads the variable `pending` at each call, so a test changes the
 * outcome by assigning to it.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { tickets } from '../backend/support'
import { testRuntime } from '../runtime/testing'
import type { PendingRequest } from '../runtime/runtime'
import { setDictionary } from '../texts/translate'
import { webTexts } from '../texts/web'
import { usePendingNotice } from './usePendingNotice'

beforeEach(() => {
  // The notice shows hours and minutes, so the clock has to start at a known time.
  vi.useFakeTimers({ now: new Date(2027, 0, 2, 13, 5) })
  setDictionary(() => webTexts('en'))
})
afterEach(() => void vi.useRealTimers())

test('refreshes the list and shows a notice until the outcome is known', async () => {
  // Only the first belongs to the kinds asked for; the other must never cause a notice.
  let pending: PendingRequest[] = [
    { path: tickets.add.path, at: Date.now() },
    { path: '/other', at: Date.now() },
  ]
  const refresh = vi.fn()
  testRuntime({ pendingRequests: async () => pending })
  const list = mount({
    setup() {
      const text = usePendingNotice(() => [tickets.add], refresh)
      return () => text.value
    },
  })
  // After one second the request is younger than the delay of 3 seconds, so there is no notice
  // yet.
  await vi.advanceTimersByTimeAsync(1000)
  expect(list.text()).toBe('')
  await vi.advanceTimersByTimeAsync(10_000)
  expect(list.text()).toBe('Looking for what you sent at 13:05…')
  const refreshCount = refresh.mock.calls.length
  expect(refreshCount).toBeGreaterThan(2)

  // Drops the ticket and keeps `/other`, which stays pending to the end.
  pending = pending.slice(1)
  await vi.advanceTimersByTimeAsync(60_000)
  expect(list.text()).toBe('')
  // The first poll without the ticket still finds `sentAt` set and refreshes once more. It then
  // clears `sentAt`, so the later polls of this minute don't refresh.
  expect(refresh).toHaveBeenCalledTimes(refreshCount + 1)
})

test('also finds a change that was sent after the list was opened', async () => {
  let pending: PendingRequest[] = []
  testRuntime({ pendingRequests: async () => pending })
  const list = mount({
    setup() {
      const text = usePendingNotice(
        () => [tickets.add],
        () => {},
      )
      return () => text.value
    },
  })
  await vi.advanceTimersByTimeAsync(60_000)
  pending = [{ path: tickets.add.path, at: Date.now() }]
  await vi.advanceTimersByTimeAsync(10_000)
  // The clock started at 13:05 and ran for a minute before the request was sent.
  expect(list.text()).toContain('13:06')
})
