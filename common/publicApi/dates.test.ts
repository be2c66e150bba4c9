/*
 * Checks the shift to another time zone and the limits of a week.
 */
import { expect, test, vi } from 'vitest'
import { getCurDateWeek, installDateMethods } from './dates'

test('converts a date to another time zone', () => {
  installDateMethods()
  expect(new Date(Date.UTC(2024, 2, 5, 22)).zonetime(8).format('MM/dd hh:mm')).toBe('03/06 06:00')
})

// 3 January 2027 is a Sunday, so its week began in the old year; the next day starts a new one.
test.each([
  [new Date(2027, 0, 3), '2026-12-28', '2027-01-03'],
  [new Date(2027, 0, 4), '2027-01-04', '2027-01-10'],
])('returns the week of %s', (now, startDate, endDate) => {
  vi.useFakeTimers({ now })
  expect(getCurDateWeek()).toEqual({ startDate, endDate })
  vi.useRealTimers()
})
