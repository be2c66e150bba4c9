import { swipe } from './swipe'
import type { Phone } from './context'

export type OpenPage = Pick<Phone, 'page' | 'devtools'>

export async function scrollDownAndUp({ page, devtools }: OpenPage): Promise<void> {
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

interface FrameLog {
  frames: number[]
  tasks: number[]
}

/** Runs in the page: records its frames and long tasks for `readFrames`. */
export function watchFrames(): void {
  const frameLog: FrameLog = { frames: [], tasks: [] }
  Object.assign(window, { frameLog })
  new PerformanceObserver((list) => {
    for (const { duration } of list.getEntries()) frameLog.tasks.push(duration)
  }).observe({ type: 'longtask' })
  const record = (time: number) => {
    frameLog.frames.push(time)
    requestAnimationFrame(record)
  }
  requestAnimationFrame(record)
}

/** Runs in the page: returns what was recorded since the last call. */
export function readFrames() {
  const { frames, tasks } = (window as unknown as { frameLog: FrameLog }).frameLog
  const frameTimes = frames.splice(0)
  return {
    frameTime: ((frameTimes.at(-1) ?? NaN) - (frameTimes[0] ?? NaN)) / (frameTimes.length - 1),
    longestTask: Math.max(0, ...tasks.splice(0)),
  }
}

/** Measures the frame time of `scrollDownAndUp`, so many times. `watchFrames` must run in the page. */
export async function measureScrollFrames(openPage: OpenPage, rounds: number): Promise<number[]> {
  const times: number[] = []
  for (let round = 0; round < rounds; round++) {
    await openPage.page.evaluate(readFrames)
    await scrollDownAndUp(openPage)
    times.push((await openPage.page.evaluate(readFrames)).frameTime)
  }
  return times
}
