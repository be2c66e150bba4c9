import { setTimeout as wait } from 'node:timers/promises'
import type { Phone } from './stand'

export interface Place {
  x: number
  y: number
}

/** How often a phone reports where a finger is, in ms. */
const interval = 8

/**
 * A finger goes straight from one place to another, at so many pixels a second, and is lifted while it moves: what it
 * has pushed glides on. It waits for no answer, because the browser gives one for a few moves at a time only, and a
 * finger that waited would move less often than one on a phone.
 */
export async function swipe(
  { devtools }: Pick<Phone, 'devtools'>,
  from: Place,
  to: Place,
  speed: number,
): Promise<void> {
  const answers: Promise<unknown>[] = []
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: Place[]) =>
    answers.push(devtools.send('Input.dispatchTouchEvent', { type, touchPoints }))

  const duration = (Math.hypot(to.x - from.x, to.y - from.y) / speed) * 1000
  const start = performance.now()
  touch('touchStart', [from])
  for (let way = 0; way < 1;) {
    await wait(interval)
    way = Math.min(1, (performance.now() - start) / duration)
    touch('touchMove', [{ x: from.x + (to.x - from.x) * way, y: from.y + (to.y - from.y) * way }])
  }
  touch('touchEnd', [])
  await Promise.all(answers)
}
