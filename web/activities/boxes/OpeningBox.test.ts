import { mount } from '@vue/test-utils'
import type { LottiePlayer } from 'lottie-web'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { film } from './openingAnimation'
import OpeningBox from './OpeningBox.vue'
import { loadPlayer } from './player'

vi.mock('./player')
beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

const length = (film.frames / film.rate) * 1000
/** Plays, and says so at its end unless the phone draws nothing meanwhile. */
const player = (isDrawn: boolean) =>
  ({
    loadAnimation: () => ({
      addEventListener: (_: string, end: () => void) => void (isDrawn && setTimeout(end, length)),
      destroy() {},
    }),
  }) as unknown as LottiePlayer

test.each([
  ['at the end of its film', async () => player(true), false, length],
  ['a moment later where no frame is drawn', async () => player(false), false, length + 300],
  ['at once without a player', async () => undefined, false, 0],
  ['soon when the player never comes', () => new Promise<never>(() => {}), false, 800],
  ['at once for who wants less movement', async () => player(true), true, 0],
])('a box is open %s, once', async (_, load, wantsStillness, after) => {
  vi.stubGlobal('matchMedia', () => ({ matches: wantsStillness }))
  vi.mocked(loadPlayer).mockImplementation(load)
  const box = mount(OpeningBox, { props: { colour: 2 } })
  await vi.advanceTimersByTimeAsync(Math.max(0, after - 1))
  expect(box.emitted('end')?.length ?? 0).toBe(after ? 0 : 1)
  await vi.advanceTimersByTimeAsync(5_000)
  expect(box.emitted('end')).toHaveLength(1)
})
