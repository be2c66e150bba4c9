/*
 * Plays the browser's part with mocked history calls and hand-made `popstate` events, and counts
 * the Escape keys sent for back presses.
 */
import { expect, test, vi } from 'vitest'
import { addHistoryEntry, watchBackPresses } from './backpress'

test('handles a back press once when a history entry is due while the browser goes forward again', () => {
  const controller = new AbortController()
  const onKey = vi.fn()
  addEventListener('keydown', onKey, { signal: controller.signal })
  const push = vi.spyOn(history, 'pushState').mockReturnValue()
  const forward = vi.spyOn(history, 'forward').mockReturnValue()
  const arriveAt = (step: number) => dispatchEvent(new PopStateEvent('popstate', { state: { step } }))
  watchBackPresses(controller.signal)
  addHistoryEntry()
  addHistoryEntry()

  arriveAt(1)
  expect(forward).toHaveBeenCalledOnce()
  // The browser is at step 1 of 2, so this entry only becomes due.
  addHistoryEntry()
  expect(push).toHaveBeenCalledTimes(2)
  // No step back, so no second Escape; the due entry follows as step 3.
  arriveAt(2)
  expect(onKey).toHaveBeenCalledOnce()
  expect(push).toHaveBeenLastCalledWith({ step: 3 }, '')
  controller.abort()
})
