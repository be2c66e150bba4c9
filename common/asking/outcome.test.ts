/*
 * Follows changes whose answer got lost, with fake timers, and checks two things: what `outcomeOf`
 * returns to the waiting form, and which toast comes later. Each row of the table combines an
 * optional late answer with a course of what `look` finds over time. The last test changes the
 * member while a search is still going on.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Envelope } from '../backend/endpoint'
import { testHalf } from '../halves/testing'
import { sayFrom } from '../texts/say'
import { webTexts } from '../texts/web'
import { outcomeOf, type Reached } from './outcome'

const texts = webTexts('en')
beforeEach(() => {
  vi.useFakeTimers()
  sayFrom(() => texts)
})
afterEach(() => void vi.useRealTimers())

const after = <Value>(seconds: number, value: Value) =>
  new Promise<Value>((resolve) => setTimeout(() => resolve(value), seconds * 1000))
const unknown = 'unknown'

/** What a look finds after so many seconds: the last one that has begun. */
type Course = [from: number, found: Reached | undefined][]
/**
 * While `look` finds nothing, the 20 seconds that a change may still need don't begin. In the
 * course with 15 and 28 they count from second 15, so the find after second 28 is in time.
 */
const away: Course[number] = [0, undefined]

test.each<
  [what: string, late: [seconds: number, answer: Envelope] | undefined, Course, now: unknown, later: string]
>([
  [
    'is there at the second look',
    undefined,
    [
      [0, false],
      [2, true],
    ],
    0,
    '',
  ],
  ['has ended elsewhere', undefined, [[0, 'missed']], texts.stepTooLate, ''],
  ['isn’t there as long as it may still come', undefined, [[0, false]], unknown, ''],
  ['comes when the line has been back for some seconds', undefined, [away, [15, false], [28, true]], 0, ''],
  [
    'comes when nobody waits in front of the form any more',
    undefined,
    [away, [60, false], [75, true]],
    unknown,
    texts.doneAfterAll,
  ],
  ['is answered late', [8, { code: 0 }], [[0, false]], 0, ''],
  [
    'is refused much later',
    [50, { code: 1, msg: 'Closed' }],
    [[0, false]],
    unknown,
    'What you sent earlier was refused: Closed',
  ],
])('a change without an answer that %s', async (_, late, course, now, later) => {
  const toast = vi.fn()
  testHalf({ toast })
  const start = Date.now()
  // With `[0, false], [2, true]`, the looks at 0 and 1.5 seconds give false and the one at 3
  // seconds gives true.
  const look = async () => course.findLast(([from]) => Date.now() - start >= from * 1000)?.[1]
  const known = outcomeOf(Promise.resolve({ code: 500, isLost: true, late: late && after(...late) }), look)
  // Just past the 30 seconds of patience, so `known` has settled in every row.
  await vi.advanceTimersByTimeAsync(31_000)
  const { code, msg, isUnknown } = await known
  expect(isUnknown ? unknown : (msg ?? code)).toBe(now)
  // Longer than the five minutes for which a lost change is looked for, so whatever is said late
  // has been said by now.
  await vi.advanceTimersByTimeAsync(600_000)
  const said = toast.mock.calls.flat().filter((text) => text !== texts.stillLooking)
  expect(said.join()).toBe(later)
})

test.each([
  ['was given up', 0],
  ['is still waited for', 40],
])('what the next member has says nothing about a change of the last one that %s', async (_, lostAfter) => {
  const toast = vi.fn()
  const { logIn } = testHalf({ toast })
  logIn('7')
  let isOther = false
  // With 0 the form has given up before the other member logs in; with 40 the loss is only noticed
  // after that. The asker is noted at the call, so it is member 7 both times.
  const known = outcomeOf(after(lostAfter, { code: 500, isLost: true }), async () => isOther || undefined)
  await vi.advanceTimersByTimeAsync(31_000)
  isOther = true
  logIn('8')
  await vi.advanceTimersByTimeAsync(600_000)
  expect(await known).toMatchObject({ isUnknown: true })
  expect(toast.mock.calls.flat()).not.toContain(texts.doneAfterAll)
})
