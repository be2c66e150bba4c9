/*
 * Checks the date calculations behind a range picker with a fixed "today", so that the results do
 * not depend on when the tests run. Dates are written as texts and read by `day`, and most cases
 * compare the formatted result. The cases lie at the edges: the ends of months and years, the
 * limits of the window, and ranges chosen on an earlier day.
 */
import { describe, expect, test } from 'vitest'
import {
  toChosenRange,
  formatDay,
  limitRange,
  lastDays,
  countDaysUntilToday,
  parseDay,
  slidingDates,
  setDatePart,
  createWheels,
  selectableDates,
  type Day,
  type RangeEnd,
} from './dateRange'

/**
 * Throws on a mistyped date, so that a case cannot pass by comparing `undefined` values.
 */
function day(text: string): Day {
  const read = parseDay(text)
  if (!read) throw new Error(`${text} is no day`)
  return read
}

const today = day('2025/02/15')
/**
 * From 2024/11/18 to 2025/02/15: 13 days in November, 31 each in December and January, and 15 in
 * February make 90, both ends included.
 */
const offered = lastDays(today, 90)

test('starts the last 90 days 89 days ago', () => {
  expect(formatDay(offered.start)).toBe('2024/11/18')
  expect(countDaysUntilToday(offered, today)).toBe(90)
  // A range that ends yesterday is not one "until today", whatever its length.
  expect(countDaysUntilToday({ ...offered, end: day('2025/02/14') }, today)).toBe(0)
})

test.each([
  ['2024-03-07 23:59:59', '2024/03/07'],
  ['2024/3/7', '2024/03/07'],
  ['2024-02-30', undefined],
  ['yesterday', undefined],
])('parses %s as %s', (text, read) => {
  const found = parseDay(text)
  expect(found && formatDay(found)).toBe(read)
})

test('moves a range from yesterday into the selectable dates of today', () => {
  const yesterdaysRange = { start: day('2024/11/17'), end: day('2025/02/14') }
  // Only the start has dropped out, by one day, so the end is kept.
  expect(limitRange(yesterdaysRange, offered)).toEqual({ start: offered.start, end: yesterdaysRange.end })
  const oldRange = { start: day('2024/01/01'), end: day('2024/01/07') }
  // The whole range lies before the limits and shrinks to the first selectable day.
  expect(limitRange(oldRange, offered)).toEqual({ start: offered.start, end: offered.start })
})

describe('the selectable dates', () => {
  const range = { start: day('2024/11/18'), end: today }
  // `within` is the range chosen so far; its other end bounds the side that is being moved.
  const at = (date: string, end: RangeEnd, within = range) =>
    createWheels(day(date), selectableDates(end, within, offered))

  test.each([
    ['2024/11/18', [11, 12], 18, 30],
    ['2024/12/05', [11, 12], 1, 31],
    ['2025/02/03', [1, 2], 1, 15],
  ])('a start on %s can move to the months %j', (date, months, firstDay, lastDay) => {
    const wheels = at(date, 'start')
    expect(wheels.years).toEqual([2024, 2025])
    expect(wheels.months).toEqual(months)
    expect([wheels.days[0], wheels.days.at(-1)]).toEqual([firstDay, lastDay])
    // Positions are indexes into the lists, not the values themselves.
    expect(wheels.days[wheels.positions.day]).toBe(day(date).day)
  })

  test('keeps start and end in order within one month', () => {
    const within = { start: day('2025/02/03'), end: day('2025/02/10') }
    expect(at('2025/02/03', 'start', within).days.at(-1)).toBe(10)
    // The end may go from the 3rd, the chosen start, to the 15th, today. Day 10 therefore stands
    // at index 7.
    expect(at('2025/02/10', 'end', within)).toMatchObject({
      years: [2025],
      months: [2],
      positions: { day: 7 },
    })
    expect(at('2025/02/10', 'end', within).days[0]).toBe(3)
  })
})

test.each<[RangeEnd, string, string, string, string]>([
  ['start', '2025/02/09', '2025/02/15', '2024/11/18', '2025/02/15'],
  ['end', '2025/02/09', '2025/02/15', '2025/02/09', '2025/02/15'],
  ['end', '2024/11/07', '2025/02/01', '2024/11/07', '2025/02/04'],
])('limits the %s of a sliding range from %s to %s to dates between %s and %s', (end, ...days) => {
  // The first two dates are the range, the other two the expected window. In the third case,
  // 2024/11/07 plus 89 days is 2025/02/04, still before today; in the second, today cuts the
  // window short.
  const [start, last, first, latest] = days.map(day) as [Day, Day, Day, Day]
  expect(slidingDates(end, { start, end: last }, today, 90)).toEqual({ start: first, end: latest })
})

describe('choosing a date part', () => {
  const year = { start: day('2023/03/20'), end: day('2024/08/10') }
  test.each<[string, keyof Day, number, RangeEnd, string]>([
    ['2024/03/31', 'day', 7, 'start', '2024/03/07'],
    ['2024/03/15', 'month', 4, 'start', '2024/04/15'],
    ['2024/03/31', 'month', 4, 'start', '2024/04/01'], // April has no 31st: the start falls to its first day,
    ['2024/03/31', 'month', 4, 'end', '2024/04/30'], // the end to its last
    ['2024/02/05', 'year', 2023, 'start', '2023/03/20'], // February 2023 lies before all selectable dates
    ['2023/12/24', 'year', 2024, 'end', '2024/08/10'],
    ['2024/05/17', 'year', 2023, 'end', '2023/05/17'],
  ])('changes %s with its %s set to %i, as the %s of a range, to %s', (date, wheel, value, end, result) => {
    // For February 2023, the month moves to March first, and only then the day to the 20th, as
    // March starts there in this window.
    expect(formatDay(setDatePart(day(date), wheel, value, end, year))).toBe(result)
  })
})

test('converts a range from its first to its last second', () => {
  expect(toChosenRange({ start: day('2024/03/01'), end: day('2024/03/07') })).toEqual({
    startDate: '2024-03-01 00:00:00',
    startDateTimeStamp: new Date('2024-03-01T00:00:00').getTime(),
    endDate: '2024-03-07 23:59:59',
    endDateTimeStamp: new Date('2024-03-07T23:59:59').getTime(),
  })
})
