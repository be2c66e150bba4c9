import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { tickets } from '../backend/support'
import { testRuntime } from '../runtime/testing'
import type { PendingRequest } from '../runtime/runtime'
import { setDictionary } from '../texts/translate'
import { webTexts } from '../texts/web'
import { usePendingNotice } from './usePendingNotice'

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2027, 0, 2, 13, 5) })
  setDictionary(() => webTexts('en'))
})
afterEach(() => void vi.useRealTimers())

test('a list is renewed, and says what it looks for, until it is known what has become of that', async () => {
  let open: PendingRequest[] = [
    { path: tickets.add.path, at: Date.now() },
    { path: '/other', at: Date.now() },
  ]
  const look = vi.fn()
  testRuntime({ pendingRequests: async () => open })
  const list = mount({
    setup() {
      const text = usePendingNotice(() => [tickets.add], look)
      return () => text.value
    },
  })
  await vi.advanceTimersByTimeAsync(1000)
  expect(list.text()).toBe('')
  await vi.advanceTimersByTimeAsync(10_000)
  expect(list.text()).toBe('Looking for what you sent at 13:05…')
  const looks = look.mock.calls.length
  expect(looks).toBeGreaterThan(2)

  open = open.slice(1)
  await vi.advanceTimersByTimeAsync(60_000)
  expect(list.text()).toBe('')
  expect(look).toHaveBeenCalledTimes(looks + 1)
})

test('what is sent from the page of its own list is looked for as well', async () => {
  let open: PendingRequest[] = []
  testRuntime({ pendingRequests: async () => open })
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
  open = [{ path: tickets.add.path, at: Date.now() }]
  await vi.advanceTimersByTimeAsync(10_000)
  expect(list.text()).toContain('13:06')
})
