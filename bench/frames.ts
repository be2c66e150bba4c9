import type { Phone } from './stand'

export type Turn = Pick<Phone, 'page' | 'devtools'>

/** Two screens down and up again, as quickly as a thumb does it. */
export async function scroll({ devtools }: Turn): Promise<void> {
  for (const yDistance of [-2500, -2500, 2500, 2500])
    await devtools.send('Input.synthesizeScrollGesture', {
      x: 180,
      y: 450,
      yDistance,
      speed: 3000,
      gestureSourceType: 'touch',
    })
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
