import { whenPreloadingAllowed, isPreloadingPaused } from '../preloading'
import type { CloseAnimation, ShowAnimation } from '../pages'

export type Motion = ShowAnimation | CloseAnimation | 'slide-in-right' | 'slide-out-right'

const offTop = { transform: 'translateY(-100%)' }
const offBottom = { transform: 'translateY(100%)' }
const offRight = { transform: 'translateX(100%)' }
const inPlace = { transform: 'none' }

const keyframes: Record<Exclude<Motion, 'none'>, [Keyframe, Keyframe]> = {
  'fade-in': [{ opacity: 0 }, { opacity: 1 }],
  'fade-out': [{ opacity: 1 }, { opacity: 0 }],
  'slide-in-bottom': [offBottom, inPlace],
  'slide-out-bottom': [inPlace, offBottom],
  'slide-in-top': [offTop, inPlace],
  'slide-out-top': [inPlace, offTop],
  'slide-in-right': [offRight, inPlace],
  'slide-out-right': [inPlace, offRight],
}

/** `element.getAnimations()` would force a layout. */
const animations = new WeakMap<HTMLElement, Animation>()

/** Animates a layer in or out. A layer that has moved out stays there until the next call. */
export async function animate(
  element: HTMLElement | undefined,
  motion: Motion,
  durationMs = 300,
): Promise<void> {
  if (!element) return
  animations.get(element)?.cancel()
  animations.delete(element)
  if (!element.animate || motion === 'none' || durationMs <= 0) return
  if (matchMedia('(prefers-reduced-motion: reduce)').matches) return
  const animation = element.animate(keyframes[motion], {
    duration: durationMs,
    easing: 'cubic-bezier(0.2, 0.7, 0.2, 1)',
    fill: motion.includes('-out') ? 'forwards' : 'none',
  })
  animations.set(element, animation)
  // Animations stop in a background tab, but callers must not wait for that.
  await Promise.race([animation.finished.catch(() => {}), delay(durationMs + 100)])
}

export const delay = (durationMs: number) => new Promise<void>((resolve) => setTimeout(resolve, durationMs))

export const nextPaint = () =>
  Promise.race([
    new Promise<void>((resolve) => requestAnimationFrame(() => setTimeout(resolve))),
    delay(100), // a background tab paints nothing
  ])

/** Resolves when the main thread is idle, at the latest after the timeout. */
export const idleTime = (timeoutMs?: number) =>
  new Promise<void>((resolve) => {
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => resolve(), { timeout: timeoutMs })
    // WebKit has no `requestIdleCallback`. A short delay lets pending work run first.
    else setTimeout(resolve, Math.min(timeoutMs ?? 50, 50))
  })

/** Resolves when the main thread is idle and the user isn't waiting for a response. */
export async function networkIdle(timeoutMs?: number): Promise<void> {
  do {
    await whenPreloadingAllowed()
    await idleTime(timeoutMs)
  } while (isPreloadingPaused())
}

/** Runs work ahead of its use once the user hasn't touched the phone for this long and the network is idle. */
export function runWhenIdle(idleMs: number, run: () => void): () => void {
  const controller = new AbortController()
  let timer: ReturnType<typeof setTimeout> | undefined
  const wait = () => {
    clearTimeout(timer)
    timer = setTimeout(async () => {
      await networkIdle()
      if (controller.signal.aborted) return
      controller.abort()
      run()
    }, idleMs)
  }
  for (const touch of ['pointerdown', 'scroll'])
    addEventListener(touch, wait, { capture: true, passive: true, signal: controller.signal })
  wait()
  return () => {
    controller.abort()
    clearTimeout(timer)
  }
}
