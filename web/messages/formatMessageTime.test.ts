/*
 * Checks the label of a message at several ages against a fixed noon, so the result doesn't depend
 * on the day of the run.
 */
import { formatDate } from '@common/time/dates'
import { expect, test } from 'vitest'
import { formatMessageTime } from './formatMessageTime'

const now = new Date(2027, 5, 15, 12).getTime()
const hoursAgo = (hours: number) => now - hours * 3_600_000

// 30 hours are one full day, 50 are two.
test.each([
  [-1, '13:00'], // by a clock that is ahead
  [10, '02:00'],
  [30, 'Yesterday'],
  [50, '06/13 10:00'],
  [400 * 24, formatDate(new Date(hoursAgo(400 * 24)), 'yyyy/MM/dd hh:mm')],
])('formats the time of %s hours ago as "%s"', (hours, label) => {
  expect(formatMessageTime(hoursAgo(hours), 'Yesterday', now)).toBe(label)
})
