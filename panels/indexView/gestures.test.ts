/*
 * Plays pointer, wheel and visibility events on a bare element and compares the calls that
 * `watchGestures` makes on its chart, written as strings. Each test gets a new element and an
 * empty list, and runs on faked timers, so that its steps decide how fast a finger is and how long
 * it rests. `touch` sends one event and then lets a frame pass, because moves reach the chart only
 * with a frame.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { watchGestures } from './gestures'

/** The gestures in their order: "move 10". */
let gestures: string[]
let chart: HTMLElement

beforeEach(() => {
  vi.useFakeTimers()
  gestures = []
  chart = document.createElement('div')
  // Rounds to two decimals: 50 px in 80 ms are a speed of 0.625, written as `release 0.63`.
  const record =
    (name: string) =>
    (...values: number[]) =>
      void gestures.push([name, ...values.map((value) => Number(value.toFixed(2)))].join(' '))
  watchGestures(chart, {
    hold: record('hold'),
    move: record('move'),
    release: record('release'),
    zoom: record('zoom'),
    showCrosshair: record('show'),
    hideCrosshair: record('hide'),
  })
})
afterEach(() => vi.useRealTimers())

type Change = 'down' | 'move' | 'up' | 'cancel'

/** Dispatches a pointer event and waits 20 ms. */
function touch(change: Change, clientX = 0, clientY = 0, pointerId = 1, pointerType = 'touch'): void {
  // A primary `pointerdown` clears the other fingers, so pointer 2 must not be primary if it is to
  // join pointer 1.
  const isPrimary = pointerId === 1
  const dispatch = (type: string) => {
    const event = new PointerEvent(type, { clientX, clientY, pointerId, pointerType, isPrimary })
    // The constructor can't set `timeStamp`, but release speeds are worked out from it, so it has
    // to follow the faked clock.
    Object.defineProperty(event, 'timeStamp', { value: performance.now() })
    chart.dispatchEvent(event)
  }
  dispatch(`pointer${change}`)
  // After `up` the finger is already removed and this does nothing. After `cancel` it is what
  // removes the finger, as `watchGestures` has no listener for `pointercancel`.
  if (change === 'up' || change === 'cancel') dispatch('lostpointercapture')
  vi.advanceTimersByTime(20)
}
const wait = (time: number) => () => void vi.advanceTimersByTime(time)
const mouse = (change: Change, x: number, y: number) => touch(change, x, y, 1, 'mouse')

const down = () => touch('down', 100, 100)
const up = () => touch('up')

test.each<[string, (() => void)[], string[]]>([
  [
    'that moves sideways moves the candles, which glide on',
    [down, () => touch('move', 110, 102), () => touch('move', 130, 150), () => touch('move', 150, 150), up],
    ['hold', 'hide', 'move 20', 'move 20', 'release 0.63'],
  ],
  [
    'that rests before it is lifted stops the candles',
    [down, () => touch('move', 110, 100), () => touch('move', 130, 100), wait(100), up],
    ['hold', 'hide', 'move 20', 'release 0'],
  ],
  [
    'that moves vertically scrolls the page',
    [down, () => touch('move', 104, 120), () => touch('cancel')],
    ['hold', 'release 0'],
  ],
  ['that taps hides the crosshair', [down, up], ['hold', 'hide', 'release 0']],
  [
    'that rests shows the crosshair, which stays afterwards',
    [down, () => touch('move', 102, 102), wait(500), () => touch('move', 100, 160), up, wait(1000)],
    ['hold', 'release 0', 'show 102 102', 'show 100 160'],
  ],
  [
    'zooms with a second one, which then moves the candles alone',
    [
      down,
      () => touch('down', 200, 100, 2),
      () => touch('move', 300, 100, 2),
      up,
      () => touch('move', 310, 100, 2),
      () => touch('up', 310, 100, 2),
    ],
    ['hold', 'hide', 'move 50', 'zoom 2 200', 'move 10', 'release 0.1'],
  ],
])('a finger %s', (_, steps, expected) => {
  for (const step of steps) step()
  expect(gestures).toEqual(expected)
})

test('combines the movements of one frame', () => {
  down()
  touch('move', 110, 100)
  gestures = []
  // Dispatched without `touch`, which would let a frame pass after each event. One frame sees only
  // the last position: 125 - 110 = 15.
  for (const clientX of [115, 120, 125])
    chart.dispatchEvent(new PointerEvent('pointermove', { clientX, clientY: 100, pointerId: 1 }))
  vi.advanceTimersByTime(20)
  expect(gestures).toEqual(['move 15'])
})

test('lets the page scroll until the crosshair shows or a second finger comes down', () => {
  // `dispatchEvent` returns false once a listener has called `preventDefault` on a cancelable
  // event.
  const preventsScrolling = () => !chart.dispatchEvent(new Event('touchmove', { cancelable: true }))
  down()
  expect(preventsScrolling()).toBe(false)
  vi.advanceTimersByTime(500)
  expect(preventsScrolling()).toBe(true)
  up()
  down()
  expect(preventsScrolling()).toBe(false)
  touch('down', 200, 100, 2)
  expect(preventsScrolling()).toBe(true)
})

test('ends a gesture whose last event is missing', () => {
  down()
  touch('move', 120, 100)
  document.dispatchEvent(new Event('visibilitychange'))
  expect(gestures.at(-1)).toBe('release 0')

  // The `pointerup` of the first finger is missing: the next one isn't a second finger.
  down()
  touch('down', 200, 100, 2)
  // The chart is still held by the two fingers, so the next `down` goes from `moving` to `waiting`
  // without another `hold`.
  gestures = []
  down()
  touch('move', 120, 100)
  touch('move', 140, 100)
  expect(gestures).toEqual(['hide', 'move 20'])
})

test('supports the mouse: crosshair, dragging and wheel', () => {
  mouse('move', 10, 20)
  mouse('down', 10, 20)
  mouse('move', 14, 20)
  mouse('up', 14, 20)
  // A pressed mouse button moves the candles at once, so even 4 px count, less than a finger
  // needs. The speed is 4 px in 40 ms.
  expect(gestures.splice(0)).toEqual(['show 10 20', 'hold', 'hide', 'move 4', 'release 0.1'])
  // Each wheel event is a whole gesture with its own `hold` and `release`. The factor is exp(100 /
  // 500) = 1.22.
  chart.dispatchEvent(Object.assign(new WheelEvent('wheel', { deltaY: -100 }), { clientX: 50 }))
  chart.dispatchEvent(new WheelEvent('wheel', { deltaX: 30 }))
  expect(gestures.splice(0)).toEqual(['hold', 'zoom 1.22 50', 'release 0', 'hold', 'move -30', 'release 0'])
  chart.dispatchEvent(new PointerEvent('pointerleave', { pointerType: 'mouse' }))
  expect(gestures).toEqual(['hide'])
})
