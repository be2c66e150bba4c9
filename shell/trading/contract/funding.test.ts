/*
 * Checks the hours left until the next funding, whose times count from midnight at +08:00: exactly
 * on one, the full interval remains, and without an interval 0.
 */
import { expect, test } from 'vitest'
import { msUntilFunding } from './funding'

test.each([
  ['06:00:00+08:00', 8, 2],
  ['08:15:00+08:00', 8, 7.75],
  ['08:00:00+08:00', 8, 8],
  ['23:30:00+08:00', 8, 0.5],
  ['06:00:00+08:00', 24, 18],
  ['06:30:00+08:00', 1, 0.5],
  // Funding is paid at nine o'clock in Seoul.
  ['08:30:00+09:00', 8, 0.5],
  ['06:00:00+08:00', 0, 0],
  ['06:00:00+08:00', undefined, 0],
])('at %s, with funding every %s hours, the next one is in %s hours', (time, interval, hours) => {
  expect(msUntilFunding(Date.parse(`2027-03-05T${time}`), interval) / 3_600_000).toBe(hours)
})
