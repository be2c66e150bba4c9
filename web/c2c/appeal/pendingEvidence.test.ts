/*
 * Covers both halves of adding evidence: waiting for uploads that are still on their way, and
 * merging the files that arrived with the user's own choice. Fake timers let the waits of up to a
 * minute pass at once.
 */
import { appeals } from '@common/backend/c2c'
import { testRuntime } from '@common/runtime/testing'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { waitForPendingEvidence, mergeChanges } from './pendingEvidence'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

// Polling every 1.5 s notices an arrival at 25 s after 25.5 s. Evidence that never arrives is
// given up after 60 s.
test.each([
  ['arrives after 25 s', 25, 27],
  ['never arrives', Infinity, 62],
])('waits for earlier evidence that %s', async (_, arrivesAfter, settlesWithin) => {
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

// The columns are the files before editing, those there now, the user's choice and the result.
// "late" was in neither of the first and third, so the user can't have removed it, and it stays.
test.each([
  ['adds a file to evidence that has just arrived', ['a'], ['a', 'late'], ['a', 'new'], ['a', 'late', 'new']],
  ['removes a file', ['a', 'b'], ['a', 'b', 'late'], ['b'], ['b', 'late']],
  ['adds a lost file again', ['a', 'lost'], ['a'], ['a', 'lost'], ['a', 'lost']],
])('%s', (_, before, now, chosen, shown) => {
  expect(mergeChanges(now, before, chosen)).toEqual(shown)
})
