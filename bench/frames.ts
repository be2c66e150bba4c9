import { swipe } from './finger'
import type { Phone } from './stand'

export type Turn = Pick<Phone, 'page' | 'devtools'>

/** A thumb swipes down a long page and up again, and lets it glide each time. */
export async function scroll({ page, devtools }: Turn): Promise<void> {
  const high = { x: 180, y: 250 }
  const low = { x: 180, y: 650 }
  const swipes = [
    ...Array.from({ length: 3 }, () => [low, high] as const),
    ...Array.from({ length: 3 }, () => [high, low] as const),
  ]
  for (const [from, to] of swipes) {
    await swipe({ devtools }, from, to, 2500)
    await page.waitForTimeout(400)
  }
}

interface Watched {
  frames: number[]
  tasks: number[]
}

/** Runs in the page. */
export function watchFrames(): void {
  const watched: Watched = { frames: [], tasks: [] }
  Object.assign(window, { watched })
  new PerformanceObserver((list) => {
    for (const { duration } of list.getEntries()) watched.tasks.push(duration)
  }).observe({ type: 'longtask' })
  const next = (time: number) => {
    watched.frames.push(time)
    requestAnimationFrame(next)
  }
  requestAnimationFrame(next)
}

/** Runs in the page: what has been seen since the last time. */
export function readFrames() {
  const { frames, tasks } = (window as unknown as { watched: Watched }).watched
  const seen = frames.splice(0)
  return {
    frameTime: ((seen.at(-1) ?? NaN) - (seen[0] ?? NaN)) / (seen.length - 1),
    longestTask: Math.max(0, ...tasks.splice(0)),
  }
}

/** The frame time of each of so many turns of `scroll`, in a page that watches its frames. */
export async function frameTimesOfScrolls(turn: Turn, rounds: number): Promise<number[]> {
  const times: number[] = []
  for (let round = 0; round < rounds; round++) {
    await turn.page.evaluate(readFrames)
    await scroll(turn)
    times.push((await turn.page.evaluate(readFrames)).frameTime)
  }
  return times
}
