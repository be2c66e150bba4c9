import { whenPreloadingAllowed, isPreloadingPaused } from '../preloading'
import type { CloseAnimation, ShowAnimation } from '../pages'

export type Motion = ShowAnimation | CloseAnimation | 'slide-in-right' | 'slide-out-right'

const above = { transform: 'translateY(-100%)' }
const below = { transform: 'translateY(100%)' }
const beside = { transform: 'translateX(100%)' }
const inPlace = { transform: 'none' }

const ways: Record<Exclude<Motion, 'none'>, [Keyframe, Keyframe]> = {
  'fade-in': [{ opacity: 0 }, { opacity: 1 }],
  'fade-out': [{ opacity: 1 }, { opacity: 0 }],
  'slide-in-bottom': [below, inPlace],
  'slide-out-bottom': [inPlace, below],
  'slide-in-top': [above, inPlace],
  'slide-out-top': [inPlace, above],
  'slide-in-right': [beside, inPlace],
  'slide-out-right': [inPlace, beside],
}

/** Asking an element for its animations would make the browser work out its looks first. */
const moving = new WeakMap<HTMLElement, Animation>()

/** Moves a layer in or out. What has moved out stays there until it is moved in again or removed. */
export async function move(element: HTMLElement | undefined, motion: Motion, duration = 300): Promise<void> {
  if (!element) return
  moving.get(element)?.cancel()
  moving.delete(element)
  if (!element.animate || motion === 'none' || duration <= 0) return
  if (matchMedia('(prefers-reduced-motion: reduce)').matches) return
  const animation = element.animate(ways[motion], {
    duration,
    easing: 'cubic-bezier(0.2, 0.7, 0.2, 1)',
    fill: motion.includes('-out') ? 'forwards' : 'none',
  })
  moving.set(element, animation)
  // A browser tab in the background stops its animations, but what waits for this one has to go on.
  await Promise.race([animation.finished.catch(() => {}), delay(duration + 100)])
}

export const delay = (duration: number) => new Promise<void>((resolve) => setTimeout(resolve, duration))

/** Settles once what has been changed just now can be seen. */
export const nextPaint = () =>
  Promise.race([
    new Promise<void>((resolve) => requestAnimationFrame(() => setTimeout(resolve))),
    delay(100), // a browser tab in the background paints nothing
  ])

/** Settles when the phone has nothing better to do, or after as many milliseconds as it may take at most. */
export const idleTime = (atMost?: number) =>
  new Promise<void>((resolve) => {
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => resolve(), { timeout: atMost })
    // WebKit doesn't tell. A moment is enough to let what is under way come first.
    else setTimeout(resolve, Math.min(atMost ?? 50, 50))
  })

/** Settles when the phone has nothing better to do, and nothing that the app waits for is on its way to it. */
export async function networkIdle(atMost?: number): Promise<void> {
  do {
    await whenPreloadingAllowed()
    await idleTime(atMost)
  } while (isPreloadingPaused())
}

/**
 * Runs something that the user hasn't asked for yet and that takes a while: once the phone has been left alone for so
 * long, and has nothing better to do. Returns a function that calls it off.
 */
export function runWhenIdle(milliseconds: number, run: () => void): () => void {
  const over = new AbortController()
  let timer: ReturnType<typeof setTimeout> | undefined
  const wait = () => {
    clearTimeout(timer)
    timer = setTimeout(async () => {
      await networkIdle()
      if (over.signal.aborted) return
      over.abort()
      run()
    }, milliseconds)
  }
  for (const touch of ['pointerdown', 'scroll'])
    addEventListener(touch, wait, { capture: true, passive: true, signal: over.signal })
  wait()
  return () => {
    over.abort()
    clearTimeout(timer)
  }
}
