import { expect, test } from 'vitest'
import { handClock } from './clock'

test('what happened in the past is over, and what it left behind falls due in the present', () => {
  const clock = handClock(100_000)
  const rung: [string, number][] = []
  const ring = (name: string) => () => rung.push([name, clock.now()])
  let cancel = () => {}
  clock.relive(10_000, (turn) => {
    clock.after(5_000, ring('early'))
    clock.after(95_000, ring('late'))
    cancel = clock.after(95_000, ring('cancelled'))
    turn(6_000)
    clock.after(3_000, ring('unwaited'))
  })
  expect(clock.now()).toBe(100_000)
  cancel()
  clock.turn(10_000)
  expect(rung).toEqual([
    ['early', 15_000],
    ['unwaited', 19_000],
    ['late', 105_000],
  ])
})
