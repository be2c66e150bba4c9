/*
 * Checks that times are formatted by pattern, that the various notations of one instant parse to
 * the same date, and that durations become minutes and seconds.
 */
import { expect, test } from 'vitest'
import { formatDate, formatTime, parseTime, SecondsTommss, toExchangeTime } from './dates'

/**
 * Months count from 0, so 2 is March.
 */
const time = new Date(2024, 2, 5, 9, 7, 3, 123)

// `SS` keeps the last two digits of 123 ms, hence "23".
test.each([
  ['yyyy/MM/dd hh:mm:ss', '2024/03/05 09:07:03'],
  ['YYYY-M-d', '2024-3-5'],
  ['yy年M月d日 第q季', '24年3月5日 第1季'],
  ['hh:mm:ss.SS', '09:07:03.23'],
  ['hh:mm hh', '09:07 hh'],
])('formats a time by %s as %s', (pattern, text) => {
  expect(formatDate(time, pattern)).toBe(text)
})

test('parses all time formats of responses', () => {
  const second = new Date('2024-03-05T09:07:03+08:00')
  for (const value of [
    second.getTime(),
    second.getTime() / 1000,
    String(second.getTime()),
    '2024-03-05 09:07:03',
    '2024/3/5 9:07:03',
    '2024-03-05T09:07:03.000',
    '2024-03-05T01:07:03Z',
    toExchangeTime(second),
  ]) {
    expect(parseTime(value)).toEqual(second)
  }
  // A date alone means local midnight, not the exchange's.
  expect(parseTime('2024-03-05')).toEqual(new Date(2024, 2, 5))
  // Month 13 matches the text pattern but gives an invalid date.
  for (const missing of [0, '0', '', null, undefined, 'not a date', '2024-13-05 09:07:03']) {
    expect(formatTime(missing, undefined, '--')).toBe('--')
  }
})

test('formats a duration with hours as minutes', () => {
  expect([3725, '59'].map(SecondsTommss)).toEqual(['62:05', '00:59'])
})
