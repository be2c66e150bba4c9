/** What fingers (or a mouse) ask of the chart; places are in pixels of the page. */
export interface ChartMoves {
  /** A finger holds the chart: whatever still moves stops. */
  hold(): void
  /** The candles follow the finger by so many pixels. */
  move(by: number): void
  /** It was let go with this speed, in pixels a millisecond; 0 if it rested. */
  release(speed: number): void
  /** Candles get wider or narrower by a factor, around a place. */
  zoom(factor: number, at: number): void
  /** The user points at a single candle and a price... */
  point(x: number, y: number): void
  /** ...and no longer does. */
  leave(): void
}

/** A finger that has rested so long, in milliseconds, points. */
const longPress = 500
/** It rests as long as it moves less than this, in pixels. */
const slack = 5
/** A chart that is let go flies on as fast as it was moved in so many last milliseconds. */
const swing = 100
/** So many pixels of a wheel make the candles e times narrower. */
const wheelZoom = 500

interface Place {
  x: number
  y: number
  time: number
}

/** Where the fingers have hold of the chart: the middle between them, and how far apart they are. */
interface Grip extends Place {
  span: number
}

/**
 * What the fingers do now:
 * - `waiting`: one has come down, and may yet scroll the page, tap, move the candles or point
 * - `moving`: one moves the candles, or two move and zoom them
 * - `pointing`: one shows single candles
 */
type Doing = 'nothing' | 'waiting' | 'moving' | 'pointing'

const isHeld = (doing: Doing) => doing === 'waiting' || doing === 'moving'

/**
 * Each `hold` is followed by one `release`, whatever becomes of the fingers. The element needs `touch-action: pan-y`:
 * then the browser takes those that scroll the page around the chart, and no others.
 */
export function hearFingers(element: HTMLElement, moves: ChartMoves): void {
  const fingers = new Map<number, Place>()
  let doing: Doing = 'nothing'
  /** The way of the fingers since they took hold; the chart has followed them to its end. */
  let way: Grip[] = []
  let frame = 0
  let patience = 0

  function turnTo(next: Doing, speed = 0): void {
    const wasHeld = isHeld(doing)
    doing = next
    clearTimeout(patience)
    if (isHeld(next) && !wasHeld) moves.hold()
    if (!isHeld(next) && wasHeld) moves.release(speed)
    if (next === 'moving') moves.leave()
    // Not earlier: where a listener may prevent it, scrolling doesn't start before this thread finds time to answer.
    if (next === 'moving' || next === 'pointing')
      element.addEventListener('touchmove', keepFromPage, { passive: false })
    else element.removeEventListener('touchmove', keepFromPage)
  }

  function follow(): void {
    cancelAnimationFrame(frame)
    frame = 0
    const last = way.at(-1)
    const now = gripOf(fingers)
    if (!last || !now) return
    const across = now.x - last.x
    if (doing === 'pointing') moves.point(now.x, now.y)
    else if (doing === 'moving') {
      if (across) moves.move(across)
      if (now.span !== last.span) moves.zoom(now.span / last.span, now.x)
      way.push(now)
    } else if (Math.abs(across) >= slack && Math.abs(across) > Math.abs(now.y - last.y)) {
      turnTo('moving')
      way.push(now) // The candles follow from here, without a jump.
    }
  }

  function point(): void {
    const start = way.at(-1)
    const now = gripOf(fingers)
    if (!start || !now || Math.hypot(now.x - start.x, now.y - start.y) >= slack) return
    turnTo('pointing')
    follow()
  }

  function letGo(finger: number, speed = 0): void {
    if (!fingers.delete(finger)) return
    const rest = gripOf(fingers)
    // A finger that stays holds the chart where it is. It has no speed yet: nobody ends a zoom with a throw.
    way = rest ? [{ ...rest, time: 0 }] : []
    if (!rest) turnTo('nothing', speed)
  }

  element.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return
    if (frame) follow()
    // This is the only one on the screen: whatever is known of others got lost.
    if (event.isPrimary) fingers.clear()
    fingers.set(event.pointerId, placeOf(event))
    element.setPointerCapture(event.pointerId)
    const grip = gripOf(fingers)
    way = grip ? [grip] : []
    turnTo(fingers.size > 1 || event.pointerType === 'mouse' ? 'moving' : 'waiting')
    if (doing === 'waiting') patience = window.setTimeout(point, longPress)
  })
  element.addEventListener('pointermove', (event) => {
    if (fingers.has(event.pointerId)) {
      fingers.set(event.pointerId, placeOf(event))
      frame ||= requestAnimationFrame(follow)
    } else if (event.pointerType === 'mouse') moves.point(event.clientX, event.clientY)
  })
  element.addEventListener('pointerup', (event) => {
    if (frame) follow()
    if (doing === 'waiting') moves.leave()
    letGo(event.pointerId, speedOf(way, event.timeStamp))
  })
  // Follows on everything that takes a finger away, such as the page that scrolls with it.
  element.addEventListener('lostpointercapture', (event) => letGo(event.pointerId))
  document.addEventListener('visibilitychange', () => {
    for (const finger of fingers.keys()) letGo(finger)
  })
  element.addEventListener('pointerleave', (event) => {
    if (event.pointerType === 'mouse') moves.leave()
  })
  // The menu of a long press would take the finger away.
  element.addEventListener('contextmenu', (event) => event.preventDefault())
  // WebKit hears a listener that comes while a finger is down only if there was one before.
  if ('ongesturestart' in window) element.addEventListener('touchmove', () => {}, { passive: false })

  element.addEventListener(
    'wheel',
    (event) => {
      event.preventDefault()
      if (doing !== 'nothing') return
      moves.hold()
      if (event.deltaX) moves.move(-event.deltaX)
      if (event.deltaY) moves.zoom(Math.exp(-event.deltaY / wheelZoom), event.clientX)
      moves.release(0)
    },
    { passive: false },
  )
}

function keepFromPage(event: TouchEvent): void {
  if (event.cancelable) event.preventDefault()
}

const placeOf = ({ clientX, clientY, timeStamp }: PointerEvent): Place => ({
  x: clientX,
  y: clientY,
  time: timeStamp,
})

function gripOf(fingers: ReadonlyMap<number, Place>): Grip | undefined {
  const [one, other = one] = fingers.values()
  if (!one || !other) return undefined
  return {
    x: (one.x + other.x) / 2,
    y: (one.y + other.y) / 2,
    time: Math.max(one.time, other.time),
    span: Math.hypot(one.x - other.x, one.y - other.y) || 1,
  }
}

function speedOf(way: readonly Grip[], now: number): number {
  const start = way.findLast(({ time }) => now - time >= swing) ?? way[0]
  const end = way.at(-1)
  if (!start || !end) return 0
  return (end.x - start.x) / (Math.min(swing, now - start.time) || swing)
}
