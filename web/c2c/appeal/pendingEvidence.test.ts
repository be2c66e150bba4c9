import { appeals } from '@common/backend/c2c'
import { testRuntime } from '@common/runtime/testing'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { waitForPendingEvidence, mergeChanges } from './pendingEvidence'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test.each([
  ['arrives after 25 s', 25, 27],
  ['never arrives', Infinity, 62],
])('the next evidence waits for the last, which %s', async (_, arrivesAfter, settlesWithin) => {
  const start = Date.now()
  const isPending = () => Date.now() - start < arrivesAfter * 1000
  testRuntime({
    pendingRequests: async () => (isPending() ? [{ path: appeals.addEvidence.path, at: start }] : []),
  })
  let isSettled = false
  void waitForPendingEvidence().then(() => (isSettled = true))
  await vi.advanceTimersByTimeAsync(Math.min(arrivesAfter, 59) * 1000 - 1000)
  expect(isSettled).toBe(false)
  await vi.advanceTimersByTimeAsync(settlesWithin * 1000)
  expect(isSettled).toBe(true)
})

test.each([
  ['adds to what has come meanwhile', ['a'], ['a', 'late'], ['a', 'new'], ['a', 'late', 'new']],
  ['takes one out', ['a', 'b'], ['a', 'b', 'late'], ['b'], ['b', 'late']],
  ['shows again what has got lost', ['a', 'lost'], ['a'], ['a', 'lost'], ['a', 'lost']],
])('a user who %s', (_, before, now, chosen, shown) => {
  expect(mergeChanges(now, before, chosen)).toEqual(shown)
})
