/*
 * Checks the times of the filters by converting them back: a single chosen day runs from its first
 * to its last second in local time, and no range gives empty texts.
 */
import { expect, test } from 'vitest'
import { parseTime } from '../time/dates'
import { toChosenRange } from '../views/dateRange'
import { filterFields } from './useFilters'

test('converts days of the phone’s time zone to the exchange’s time', () => {
  const day = { year: 2027, month: 1, day: 2 }
  const { startTime, endTime } = filterFields({ coin: '', range: toChosenRange({ start: day, end: day }) })
  expect([startTime, endTime].map(parseTime)).toEqual([
    new Date(2027, 0, 2),
    new Date(2027, 0, 2, 23, 59, 59),
  ])
  expect(filterFields({ coin: '', range: undefined })).toMatchObject({ startTime: '', endTime: '' })
})
