/*
 * Checks times as text in several zones and the labels along the time axis. The inputs are in UTC,
 * so the expected texts show the shift by the zone.
 */
import { expect, test } from 'vitest'
import { createClock, formatDateTime, timeMarks } from './times'

const minute = 60_000
const hour = 60 * minute
const day = 24 * hour
const shanghai = createClock('Asia/Shanghai')

// An unknown zone must give the same as an empty one, since both end up with the phone's own.
test.each([
  ['Asia/Shanghai', '2027-01-01 00:30'],
  ['America/St_Johns', '2026-12-31 13:00'],
  ['nowhere', formatDateTime(createClock('')(Date.UTC(2026, 11, 31, 16, 30)), hour)],
])('formats a time in the zone %s as %s', (timeZone, text) => {
  expect(formatDateTime(createClock(timeZone)(Date.UTC(2026, 11, 31, 16, 30)), hour)).toBe(text)
})

// In Shanghai the minutes begin at 23:32. Ten candles need steps of ten minutes, and midnight
// shows the new day instead of 00:00.
test.each<[name: string, start: number, length: number, texts: string[]]>([
  ['minutes', Date.UTC(2026, 4, 5, 15, 32), minute, ['23:40', '23:50', '05-06', '00:10']],
  ['hours', Date.UTC(2026, 11, 31, 1), hour, ['12:00', '2027', '12:00', '01-02']],
  ['days', Date.UTC(2026, 4, 28), day, ['06-01', '06-11', '06-21', '07-01']],
  ['months', Date.UTC(2025, 9, 1), 31 * day, ['2026', '2027', '2028', '2029']],
])('labels %s at round times with what has changed', (_, start, length, texts) => {
  const times = Array.from({ length: 40 }, (__, index) => start + index * length)
  expect(timeMarks(times, length, 10, shanghai).map(({ text }) => text)).toEqual(texts)
})
