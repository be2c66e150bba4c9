export interface Day {
  year: number
  month: number
  day: number
}

export interface Range {
  start: Day
  end: Day
}

/** The two ends of a range. */
export type End = keyof Range

/** What the three wheels offer around a date, and where they stand. */
interface Wheels {
  years: number[]
  months: number[]
  days: number[]
  positions: { year: number; month: number; day: number }
}

const twoDigits = (value: number) => String(value).padStart(2, '0')

export const dayText = ({ year, month, day }: Day, separator = '/') =>
  [year, twoDigits(month), twoDigits(day)].join(separator)

/** The phone's own calendar day. */
export const dayOf = (time: Date): Day => ({
  year: time.getFullYear(),
  month: time.getMonth() + 1,
  day: time.getDate(),
})

/** Reads "yyyy-MM-dd" or "yyyy/MM/dd", whatever follows it. */
export function readDay(text: string): Day | undefined {
  const [, year, month, day] = /^\s*(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?!\d)/.exec(text) ?? []
  const read = { year: Number(year), month: Number(month), day: Number(day) }
  return year && dayText(read) === dayText(addDays(read, 0)) ? read : undefined
}

const addDays = ({ year, month, day }: Day, days: number) => dayOf(new Date(year, month - 1, day + days))
const dayNumber = ({ year, month, day }: Day) => Date.UTC(year, month - 1, day) / 86_400_000
const earliest = (one: Day, other: Day) => (dayNumber(one) <= dayNumber(other) ? one : other)
const latest = (one: Day, other: Day) => (dayNumber(one) >= dayNumber(other) ? one : other)
const isSame = (one: Day, other: Day) => dayNumber(one) === dayNumber(other)

/** The last `days` days, today included. */
export const lastDays = (today: Day, days: number): Range => ({ start: addDays(today, 1 - days), end: today })

/** A range that was kept for a while may reach further back than is offered today. */
export function fitInto({ start, end }: Range, offered: Range): Range {
  const last = latest(earliest(end, offered.end), offered.start)
  return { start: earliest(latest(start, offered.start), last), end: last }
}

/** How many days a range that ends today has; 0 for any other, which no quick button stands for. */
export const periodOf = ({ start, end }: Range, today: Day) =>
  isSame(end, today) ? dayNumber(end) - dayNumber(start) + 1 : 0

/** The dates that one end of the range can take: neither passes the other. */
export const windowOf = (which: End, range: Range, offered: Range): Range =>
  which === 'start' ? { start: offered.start, end: range.end } : { start: range.start, end: offered.end }

/** The same for a range that may lie anywhere in the past, as long as it has no more than `longest` days. */
export const slidingWindow = (which: End, { start, end }: Range, today: Day, longest: number): Range =>
  which === 'start'
    ? { start: addDays(end, 1 - longest), end }
    : { start, end: earliest(addDays(start, longest - 1), today) }

const count = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => from + index)

const monthsOf = (year: number, { start, end }: Range) =>
  count(year === start.year ? start.month : 1, year === end.year ? end.month : 12)

function daysOf(year: number, month: number, { start, end }: Range): number[] {
  const isIn = (day: Day) => day.year === year && day.month === month
  const length = new Date(year, month, 0).getDate()
  return count(isIn(start) ? start.day : 1, isIn(end) ? end.day : length)
}

export function wheelsFor({ year, month, day }: Day, window: Range): Wheels {
  const years = count(window.start.year, window.end.year)
  const months = monthsOf(year, window)
  const days = daysOf(year, month, window)
  const positions = { year: years.indexOf(year), month: months.indexOf(month), day: days.indexOf(day) }
  return { years, months, days, positions }
}

/**
 * The date after one wheel was turned to `value`. The other parts stay while the window offers them; else they move to
 * the near end of what it does offer.
 */
export function turn(date: Day, wheel: keyof Day, value: number, which: End, window: Range): Day {
  if (wheel === 'day') return { ...date, day: value }

  const keep = (wanted: number, offered: number[], first: boolean) =>
    offered.includes(wanted) ? wanted : ((first ? offered[0] : offered.at(-1)) ?? wanted)

  if (wheel === 'month') {
    return { ...date, month: value, day: keep(date.day, daysOf(date.year, value, window), which === 'start') }
  }
  const isFirstYear = value === window.start.year
  const month = keep(date.month, monthsOf(value, window), isFirstYear)
  return { year: value, month, day: keep(date.day, daysOf(value, month, window), isFirstYear) }
}

export interface ChosenRange {
  startDate: string
  startDateTimeStamp: number
  endDate: string
  endDateTimeStamp: number
}

/** From the first second of the first day to the last of the last, by the phone's clock. */
export const chosen = ({ start, end }: Range): ChosenRange => ({
  startDate: `${dayText(start, '-')} 00:00:00`,
  startDateTimeStamp: new Date(start.year, start.month - 1, start.day).getTime(),
  endDate: `${dayText(end, '-')} 23:59:59`,
  endDateTimeStamp: new Date(end.year, end.month - 1, end.day, 23, 59, 59).getTime(),
})

/** A chosen range in a few letters: "2024/01/30 – 2024/02/05". */
export const rangeText = ({ startDate, endDate }: Pick<ChosenRange, 'startDate' | 'endDate'>): string =>
  [startDate, endDate].map((day) => day.slice(0, 10).replaceAll('-', '/')).join(' – ')
