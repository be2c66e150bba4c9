/** All distances are in CSS pixels. */
export interface ChartGestures {
  /** A finger has touched the chart, which stops moving. */
  hold(): void
  move(by: number): void
  /** The last finger was lifted at this speed, in pixels a millisecond. */
  release(speed: number): void
  showCrosshair(x: number, y: number): void
  zoom(factor: number, x: number): void
  hideCrosshair(): void
}

const longPressMs = 500
const maxRestPx = 5
const speedWindowMs = 100
/** This distance on the wheel makes the candles narrower by the factor e. */
const wheelZoomPx = 500

interface Point {
  x: number
  y: number
  time: number
}

/** The middle between the fingers, and their distance. */
interface Grip extends Point {
  span: number
}

/**
 * - `waiting`: one finger is down, and may still scroll the page, tap, move the candles or open the crosshair
 * - `moving`: one finger moves the candles, or two move and zoom them
 * - `pointing`: one finger moves the crosshair
 */
type Gesture = 'nothing' | 'waiting' | 'moving' | 'pointing'

const isHeld = (gesture: Gesture) => gesture === 'waiting' || gesture === 'moving'

/**
 * Turns touches and mouse events into gestures. Each `hold` is followed by one `release`. The element needs
 * `touch-action: pan-y`, so that the browser takes over only touches that scroll the page.
 */
export function watchGestures(element: HTMLElement, chart: ChartGestures): void {
  const fingers = new Map<number, Point>()
  let gesture: Gesture = 'nothing'
  /** The positions since the last finger came down or was lifted. The chart has followed them to the last one. */
  let grips: Grip[] = []
  let frame = 0
  let longPressTimer = 0

  function setGesture(next: Gesture, speed = 0): void {
    const wasHeld = isHeld(gesture)
    gesture = next
    clearTimeout(longPressTimer)
    if (isHeld(next) && !wasHeld) chart.hold()
    if (!isHeld(next) && wasHeld) chart.release(speed)
    if (next === 'moving') chart.hideCrosshair()
    // Added late, because the browser delays scrolling for a listener that may prevent it.
    if (next === 'moving' || next === 'pointing')
      element.addEventListener('touchmove', preventScrolling, { passive: false })
    else element.removeEventListener('touchmove', preventScrolling)
  }

  function follow(): void {
    cancelAnimationFrame(frame)
    frame = 0
    const last = grips.at(-1)
    const grip = gripOf(fingers)
    if (!last || !grip) return
    const distanceX = grip.x - last.x
    if (gesture === 'pointing') chart.showCrosshair(grip.x, grip.y)
    else if (gesture === 'moving') {
      if (distanceX) chart.move(distanceX)
      if (grip.span !== last.span) chart.zoom(grip.span / last.span, grip.x)
      grips.push(grip)
    } else if (Math.abs(distanceX) >= maxRestPx && Math.abs(distanceX) > Math.abs(grip.y - last.y)) {
      setGesture('moving')
      grips.push(grip) // The candles follow from here, so that they don't jump.
    }
  }

  function startPointing(): void {
    const start = grips.at(-1)
    const grip = gripOf(fingers)
    if (!start || !grip || Math.hypot(grip.x - start.x, grip.y - start.y) >= maxRestPx) return
    setGesture('pointing')
    follow()
  }

  function removeFinger(finger: number, speed = 0): void {
    if (!fingers.delete(finger)) return
    const remaining = gripOf(fingers)
    // After a zoom the remaining finger has no speed yet.
    grips = remaining ? [{ ...remaining, time: 0 }] : []
    if (!remaining) setGesture('nothing', speed)
  }

  element.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return
    if (frame) follow()
    // A primary pointer is the only one: the `pointerup` of others was lost.
    if (event.isPrimary) fingers.clear()
    fingers.set(event.pointerId, pointOf(event))
    element.setPointerCapture(event.pointerId)
    const grip = gripOf(fingers)
    grips = grip ? [grip] : []
    setGesture(fingers.size > 1 || event.pointerType === 'mouse' ? 'moving' : 'waiting')
    if (gesture === 'waiting') longPressTimer = window.setTimeout(startPointing, longPressMs)
  })
  element.addEventListener('pointermove', (event) => {
    if (fingers.has(event.pointerId)) {
      fingers.set(event.pointerId, pointOf(event))
      frame ||= requestAnimationFrame(follow)
    } else if (event.pointerType === 'mouse') chart.showCrosshair(event.clientX, event.clientY)
  })
  element.addEventListener('pointerup', (event) => {
    if (frame) follow()
    if (gesture === 'waiting') chart.hideCrosshair()
    removeFinger(event.pointerId, releaseSpeed(grips, event.timeStamp))
  })
  // Also comes when the browser takes over the touch to scroll the page.
  element.addEventListener('lostpointercapture', (event) => removeFinger(event.pointerId))
  document.addEventListener('visibilitychange', () => {
    for (const finger of fingers.keys()) removeFinger(finger)
  })
  element.addEventListener('pointerleave', (event) => {
    if (event.pointerType === 'mouse') chart.hideCrosshair()
  })
  // The context menu of a long press would end the touch.
  element.addEventListener('contextmenu', (event) => event.preventDefault())
  // WebKit ignores a listener added during a touch unless there was one before.
  if ('ongesturestart' in window) element.addEventListener('touchmove', () => {}, { passive: false })

  element.addEventListener(
    'wheel',
    (event) => {
      event.preventDefault()
      if (gesture !== 'nothing') return
      chart.hold()
      if (event.deltaX) chart.move(-event.deltaX)
      if (event.deltaY) chart.zoom(Math.exp(-event.deltaY / wheelZoomPx), event.clientX)
      chart.release(0)
    },
    { passive: false },
  )
}

function preventScrolling(event: TouchEvent): void {
  if (event.cancelable) event.preventDefault()
}

const pointOf = ({ clientX, clientY, timeStamp }: PointerEvent): Point => ({
  x: clientX,
  y: clientY,
  time: timeStamp,
})

function gripOf(fingers: ReadonlyMap<number, Point>): Grip | undefined {
  const [first, second = first] = fingers.values()
  if (!first || !second) return undefined
  return {
    x: (first.x + second.x) / 2,
    y: (first.y + second.y) / 2,
    time: Math.max(first.time, second.time),
    span: Math.hypot(first.x - second.x, first.y - second.y) || 1,
  }
}

function releaseSpeed(grips: readonly Grip[], now: number): number {
  const start = grips.findLast(({ time }) => now - time >= speedWindowMs) ?? grips[0]
  const end = grips.at(-1)
  if (!start || !end) return 0
  return (end.x - start.x) / (Math.min(speedWindowMs, now - start.time) || speedWindowMs)
}
