/*
 * Sends made-up pointer, wheel and touch events to an element that hearFingers listens to, and
 * compares what it asks of the chart, written as lines of text, with the expected list. Fake
 * timers drive the long press, the animation frames and the time stamps alike, so speeds can be
 * foretold.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { hearFingers } from './fingers'

/** What the chart was asked for, one after the other: "move 10". */
let asked: string[]
let chart: HTMLElement

beforeEach(() => {
  vi.useFakeTimers()
  asked = []
  chart = document.createElement('div')
  const write =
    (name: string) =>
    (...values: number[]) =>
      void asked.push([name, ...values.map((value) => Number(value.toFixed(2)))].join(' '))
  hearFingers(chart, {
    hold: write('hold'),
    move: write('move'),
    release: write('release'),
    zoom: write('zoom'),
    point: write('point'),
    leave: write('leave'),
  })
})
afterEach(() => vi.useRealTimers())

type Change = 'down' | 'move' | 'up' | 'cancel'

/** A touch, and the 20 ms after it. */
function touch(change: Change, clientX = 0, clientY = 0, pointerId = 1, pointerType = 'touch'): void {
  const isPrimary = pointerId === 1
  const tell = (type: string) => {
    const event = new PointerEvent(type, { clientX, clientY, pointerId, pointerType, isPrimary })
    // An event's own time stamp is read-only and doesn't follow the fake clock, so it is replaced;
    // the speeds are reckoned from it.
    Object.defineProperty(event, 'timeStamp', { value: performance.now() })
    chart.dispatchEvent(event)
  }
  tell(`pointer${change}`)
  // A browser sends this by itself after a captured pointer ends; events made by a script don't
  // bring it about.
  if (change === 'up' || change === 'cancel') tell('lostpointercapture')
  // Longer than a frame, so that each move is followed before the next step.
  vi.advanceTimersByTime(20)
}
const rest = (time: number) => () => void vi.advanceTimersByTime(time)
const mouse = (change: Change, x: number, y: number) => touch(change, x, y, 1, 'mouse')

const down = () => touch('down', 100, 100)
const up = () => touch('up')

// The throw goes from 100 to 150 in the 80 ms since the touch: 50 / 80, rounded to 0.63. For the
// two fingers, 100 and 200 become 100 and 300, so the middle goes from 150 to 200 and the distance
// doubles, which gives `move 50` and `zoom 2 200`.
test.each<[string, (() => void)[], string[]]>([
  [
    'moves the candles from where it turned sideways, and throws them',
    [down, () => touch('move', 110, 102), () => touch('move', 130, 150), () => touch('move', 150, 150), up],
    ['hold', 'leave', 'move 20', 'move 20', 'release 0.63'],
  ],
  [
    'rests before it lets go',
    [down, () => touch('move', 110, 100), () => touch('move', 130, 100), rest(100), up],
    ['hold', 'leave', 'move 20', 'release 0'],
  ],
  ['scrolls the page', [down, () => touch('move', 104, 120), () => touch('cancel')], ['hold', 'release 0']],
  ['taps, which ends pointing', [down, up], ['hold', 'leave', 'release 0']],
  [
    'rests and points, also after it has left',
    [down, () => touch('move', 102, 102), rest(500), () => touch('move', 100, 160), up, rest(1000)],
    ['hold', 'release 0', 'point 102 102', 'point 100 160'],
  ],
  [
    'gets help from a second one, which then goes on alone',
    [
      down,
      () => touch('down', 200, 100, 2),
      () => touch('move', 300, 100, 2),
      up,
      () => touch('move', 310, 100, 2),
      () => touch('up', 310, 100, 2),
    ],
    ['hold', 'leave', 'move 50', 'zoom 2 200', 'move 10', 'release 0.1'],
  ],
])('a finger %s', (_, steps, expected) => {
  for (const step of steps) step()
  expect(asked).toEqual(expected)
})

test('steps within one frame are one move', () => {
  down()
  touch('move', 110, 100)
  asked = []
  // Only the last place counts when the frame comes: 125 - 110 = 15.
  for (const clientX of [115, 120, 125])
    chart.dispatchEvent(new PointerEvent('pointermove', { clientX, clientY: 100, pointerId: 1 }))
  vi.advanceTimersByTime(20)
  expect(asked).toEqual(['move 15'])
})

test('the page scrolls with a finger until that points, or is joined by another', () => {
  // dispatchEvent returns false when a listener has prevented the default, here the scrolling.
  const isKept = () => !chart.dispatchEvent(new Event('touchmove', { cancelable: true }))
  down()
  expect(isKept()).toBe(false)
  vi.advanceTimersByTime(500)
  expect(isKept()).toBe(true)
  up()
  down()
  expect(isKept()).toBe(false)
  touch('down', 200, 100, 2)
  expect(isKept()).toBe(true)
})

test('no finger that gets lost keeps hold of the chart', () => {
  down()
  touch('move', 120, 100)
  document.dispatchEvent(new Event('visibilitychange'))
  expect(asked.at(-1)).toBe('release 0')

  // The chart hasn't heard how the last one ended: the next is no second finger.
  down()
  touch('down', 200, 100, 2)
  asked = []
  down()
  touch('move', 120, 100)
  touch('move', 140, 100)
  // No `hold`: the chart was still held by the two fingers before when this one came down and took
  // their place.
  expect(asked).toEqual(['leave', 'move 20'])
})

test('a mouse points, drags and turns its wheel', () => {
  mouse('move', 10, 20)
  mouse('down', 10, 20)
  mouse('move', 14, 20)
  mouse('up', 14, 20)
  // A mouse drags at once, so 4 pixels suffice where a finger needs 5. They took 40 ms from press
  // to release, hence the speed of 0.1.
  expect(asked.splice(0)).toEqual(['point 10 20', 'hold', 'leave', 'move 4', 'release 0.1'])
  chart.dispatchEvent(Object.assign(new WheelEvent('wheel', { deltaY: -100 }), { clientX: 50 }))
  chart.dispatchEvent(new WheelEvent('wheel', { deltaX: 30 }))
  // The zoom is exp(100 / 500), about 1.22.
  expect(asked.splice(0)).toEqual(['hold', 'zoom 1.22 50', 'release 0', 'hold', 'move -30', 'release 0'])
  chart.dispatchEvent(new PointerEvent('pointerleave', { pointerType: 'mouse' }))
  expect(asked).toEqual(['leave'])
})
