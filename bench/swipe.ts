import { setTimeout as wait } from 'node:timers/promises'
import type { Phone } from './context'

export interface Point {
  x: number
  y: number
}

const touchIntervalMs = 8

/**
 * Moves a finger in a straight line and lifts it while it moves, so that the page scrolls on. Doesn't await each move: the
 * browser confirms several at once, which would make the finger move less often than on a phone.
 */
export async function swipe(
  { devtools }: Pick<Phone, 'devtools'>,
  from: Point,
  to: Point,
  pixelsPerSecond: number,
): Promise<void> {
  const responses: Promise<unknown>[] = []
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: Point[]) =>
    responses.push(devtools.send('Input.dispatchTouchEvent', { type, touchPoints }))

  const duration = (Math.hypot(to.x - from.x, to.y - from.y) / pixelsPerSecond) * 1000
  const start = performance.now()
  touch('touchStart', [from])
  for (let progress = 0; progress < 1;) {
    await wait(touchIntervalMs)
    progress = Math.min(1, (performance.now() - start) / duration)
    touch('touchMove', [{ x: from.x + (to.x - from.x) * progress, y: from.y + (to.y - from.y) * progress }])
  }
  touch('touchEnd', [])
  await Promise.all(responses)
}
