import { expect, test } from 'vitest'
import { waitingTime } from './gate'

test.each([
  [5400, 1, 30],
  [3600, 1, 0],
  [30, 0, 1],
  [0, 0, 1],
  [86_400, 24, 0],
  [90_000, 25, 0],
])('%i seconds are %i hours and %i minutes', (seconds, hours, minutes) => {
  expect(waitingTime(seconds)).toEqual({ hours, minutes })
})
