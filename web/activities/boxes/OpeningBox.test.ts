/*
 * Checks that `OpeningBox` emits `end` exactly once, whether the animation finishes, draws
 * nothing, can't be loaded, loads too slowly or is unwanted. The player is mocked and time is
 * faked, so each row can state the exact delay after which the end is due.
 */
import { mount } from '@vue/test-utils'
import type { LottiePlayer } from 'lottie-web'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { openingDurationMs } from './openingAnimation'
import OpeningBox from './OpeningBox.vue'
import { loadPlayer } from './player'

vi.mock('./player')
beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

/**
 * With `isDrawn` false the listener is accepted but never called, so the component has to end by
 * its own timer.
 */
const createPlayer = (isDrawn: boolean) =>
  ({
    loadAnimation: () => ({
      addEventListener: (_: string, end: () => void) => void (isDrawn && setTimeout(end, openingDurationMs)),
      destroy() {},
    }),
  }) as unknown as LottiePlayer

test.each([
  ['at the end of its animation', async () => createPlayer(true), false, openingDurationMs],
  [
    'a moment later when no frames are drawn',
    async () => createPlayer(false),
    false,
    openingDurationMs + 300,
  ],
  ['at once when the player fails to load', async () => undefined, false, 0],
  ['after a timeout while the player is loading', () => new Promise<never>(() => {}), false, 800],
  ['at once with reduced motion', async () => createPlayer(true), true, 0],
])('emits the end once, %s', async (_, load, prefersReducedMotion, delayMs) => {
  vi.stubGlobal('matchMedia', () => ({ matches: prefersReducedMotion }))
  vi.mocked(loadPlayer).mockImplementation(load)
  const wrapper = mount(OpeningBox, { props: { colour: 2 } })
  // Stops one millisecond before the end is due, when nothing may have been emitted. With a delay
  // of 0 no time passes, and the event must be there already.
  await vi.advanceTimersByTimeAsync(Math.max(0, delayMs - 1))
  expect(wrapper.emitted('end')?.length ?? 0).toBe(delayMs ? 0 : 1)
  // Runs far past every delay in the table, so a timer left over after the end would show up as a
  // second event.
  await vi.advanceTimersByTimeAsync(5_000)
  expect(wrapper.emitted('end')).toHaveLength(1)
})
