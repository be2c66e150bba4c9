/**
 * Calculates with calendar days for a range picker: parsing, limiting, listing what the wheels
 * offer, and converting the result. A `Day` has no time or zone, and its month counts from 1,
 * unlike that of `Date`. A window from `selectableDates` or `slidingDates` tells where one end of
 * the range may move; `createWheels` lists its values, and `setDatePart` keeps a changed date
 * inside it. `toChosenRange` finally turns both days into texts and timestamps in local time.
 */
export interface Day {
  year: number
  month: number
  day: number
}

/**
 * Both ends belong to the range, so a single day has the same start and end.
 */
export interface Range {
  start: Day
  end: Day
}

export type RangeEnd = keyof Range

/**
 * The lists depend on each other: the months on the year, the days on both. A position is an index
 * into its list, or -1 if the date lies outside the window.
 */
interface Wheels {
  years: number[]
  months: number[]
  days: number[]
  positions: { year: number; month: number; day: number }
}

const twoDigits = (value: number) => String(value).padStart(2, '0')

export const formatDay = ({ year, month, day }: Day, separator = '/') =>
  [year, twoDigits(month), twoDigits(day)].join(separator)

export const toDay = (time: Date): Day => ({
  year: time.getFullYear(),
  month: time.getMonth() + 1,
  day: time.getDate(),
})

/** Parses "yyyy-MM-dd" or "yyyy/MM/dd", and ignores what follows. Returns nothing for an invalid date. */
export function parseDay(text: string): Day | undefined {
  // Without a match, all three parts are undefined, and the check of `year` below returns that.
  // The lookahead rejects a third digit of the day.
  const [, year, month, day] = /^\s*(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?!\d)/.exec(text) ?? []
  const date = { year: Number(year), month: Number(month), day: Number(day) }
  // `Date` rolls impossible days over, so 2024-02-30 comes back as 2024/03/01 and differs from
  // what was read.
  return year && formatDay(date) === formatDay(addDays(date, 0)) ? date : undefined
}

/**
 * The day may leave its month in either direction; `Date` carries it over into other months and
 * years.
 */
const addDays = ({ year, month, day }: Day, days: number) => toDay(new Date(year, month - 1, day + days))
/**
 * Counts in UTC, where each day has 24 hours. In local time, a clock change would make differences
 * between days fractional.
 */
const dayNumber = ({ year, month, day }: Day) => Date.UTC(year, month - 1, day) / 86_400_000
const earliest = (a: Day, b: Day) => (dayNumber(a) <= dayNumber(b) ? a : b)
const latest = (a: Day, b: Day) => (dayNumber(a) >= dayNumber(b) ? a : b)
const isSame = (a: Day, b: Day) => dayNumber(a) === dayNumber(b)

/**
 * Today counts as one of the days, hence `1 - days`: 90 days up to 2025/02/15 start 89 days
 * earlier, on 2024/11/18.
 */
export const lastDays = (today: Day, days: number): Range => ({ start: addDays(today, 1 - days), end: today })

/** Limits a range, which may be from an earlier day, to what can be selected today. */
export function limitRange({ start, end }: Range, limits: Range): Range {
  // The end is settled first, because the start is then capped by it. This keeps them in order
  // even if the whole range lies outside the limits, which leaves a single day at the edge.
  const last = latest(earliest(end, limits.end), limits.start)
  return { start: earliest(latest(start, limits.start), last), end: last }
}

export const countDaysUntilToday = ({ start, end }: Range, today: Day) =>
  isSame(end, today) ? dayNumber(end) - dayNumber(start) + 1 : 0

/**
 * The other end of the range serves as a bound, so start and end cannot change places.
 */
export const selectableDates = (side: RangeEnd, range: Range, limits: Range): Range =>
  side === 'start' ? { start: limits.start, end: range.end } : { start: range.start, end: limits.end }

/** Like `selectableDates`, for a range of at most `maxDays` anywhere in the past. */
export const slidingDates = (side: RangeEnd, { start, end }: Range, today: Day, maxDays: number): Range =>
  side === 'start'
    ? { start: addDays(end, 1 - maxDays), end }
    : { start, end: earliest(addDays(start, maxDays - 1), today) }

/**
 * Includes both numbers, and is empty if `to` is less than `from`.
 */
const listNumbers = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => from + index)

/**
 * The window cuts off months only in its first and last year; a year between them has all twelve.
 */
const monthsOf = (year: number, { start, end }: Range) =>
  listNumbers(year === start.year ? start.month : 1, year === end.year ? end.month : 12)

function daysOf(year: number, month: number, { start, end }: Range): number[] {
  const isInMonth = (day: Day) => day.year === year && day.month === month
  // Day 0 is the last day of the month before. As `month` counts from 1 and `Date` from 0, this
  // gives the length of `month` itself.
  const length = new Date(year, month, 0).getDate()
  return listNumbers(isInMonth(start) ? start.day : 1, isInMonth(end) ? end.day : length)
}

export function createWheels({ year, month, day }: Day, window: Range): Wheels {
  const years = listNumbers(window.start.year, window.end.year)
  const months = monthsOf(year, window)
  const days = daysOf(year, month, window)
  const positions = { year: years.indexOf(year), month: months.indexOf(month), day: days.indexOf(day) }
  return { years, months, days, positions }
}

/** Sets one part of a date, and moves the other parts to the nearest value within the window. */
export function setDatePart(date: Day, part: keyof Day, value: number, side: RangeEnd, window: Range): Day {
  // Taken as it is: the value has to come from the days that `createWheels` lists for this month.
  if (part === 'day') return { ...date, day: value }

  const fit = (value: number, values: number[], takesFirst: boolean) =>
    values.includes(value) ? value : ((takesFirst ? values[0] : values.at(-1)) ?? value)

  if (part === 'month') {
    // A start on 2024/03/31 moved to April falls to the 1st, an end to the 30th, provided that the
    // window contains all of April.
    return { ...date, month: value, day: fit(date.day, daysOf(date.year, value, window), side === 'start') }
  }
  const isFirstYear = value === window.start.year
  // The month has to be settled before the day, whose list depends on it. With a window up to
  // 2024/08/10, 2023/12/24 moved to 2024 becomes August first, and then the 10th.
  const month = fit(date.month, monthsOf(value, window), isFirstYear)
  return { year: value, month, day: fit(date.day, daysOf(value, month, window), isFirstYear) }
}

/**
 * The texts and the timestamps, in milliseconds, describe the same two moments in local time.
 */
export interface ChosenRange {
  startDate: string
  startDateTimeStamp: number
  endDate: string
  endDateTimeStamp: number
}

/**
 * The end is the start of the last second of its day, so the milliseconds after 23:59:59.000 are
 * not included.
 */
export const toChosenRange = ({ start, end }: Range): ChosenRange => ({
  startDate: `${formatDay(start, '-')} 00:00:00`,
  startDateTimeStamp: new Date(start.year, start.month - 1, start.day).getTime(),
  endDate: `${formatDay(end, '-')} 23:59:59`,
  endDateTimeStamp: new Date(end.year, end.month - 1, end.day, 23, 59, 59).getTime(),
})

/**
 * The first ten characters are the date; the time after it is dropped.
 */
export const rangeText = ({ startDate, endDate }: Pick<ChosenRange, 'startDate' | 'endDate'>): string =>
  [startDate, endDate].map((day) => day.slice(0, 10).replaceAll('-', '/')).join(' – ')
