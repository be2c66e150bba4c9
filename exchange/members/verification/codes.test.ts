/*
 * Tests how wrong codes are counted and blocked, with a manual clock and a constant random source
 * that makes each code 500000.
 */
import { expect, test } from 'vitest'
import { manualClock } from '../../core/clock'
import { createCodes } from './codes'

test('limits wrong codes to a few hundred a day per address', () => {
  const clock = manualClock()
  const codes = createCodes(
    clock,
    () => 0.5,
    () => {},
  )
  const isWrong = (purpose: string) => codes.check(purpose, 'anna@example.com', '000000') !== undefined
  let guesses = 0
  // Covers one day: 24 hours of 120 half minutes, which is also the delay before a code can be
  // sent again.
  for (let halfMinutes = 0; halfMinutes < 24 * 120; halfMinutes++) {
    for (const purpose of ['LOGIN1', 'RESET', 'BIND'])
      if (!codes.send(purpose, 'Anna@Example.com'))
        for (let tries = 0; tries < 5; tries++) guesses += Number(isWrong(purpose))
    clock.advance(30_000)
  }
  expect(guesses).toBeLessThan(500)
  expect(guesses).toBeGreaterThan(100)
})

test('resets the count of wrong codes after a correct one', () => {
  const clock = manualClock()
  const codes = createCodes(
    clock,
    () => 0.5,
    () => {},
  )
  for (let round = 0; round < 5; round++) {
    expect(codes.send('LOGIN1', 'anna@example.com')).toBeUndefined()
    // Four wrong codes stay one below the block. Without the reset, the first wrong code of the
    // second round would be the fifth.
    for (let tries = 0; tries < 4; tries++) codes.check('LOGIN1', 'anna@example.com', '000000')
    expect(codes.check('LOGIN1', 'anna@example.com', '500000')).toBeUndefined()
  }
})
