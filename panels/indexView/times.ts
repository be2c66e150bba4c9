const minute = 60_000
const hour = 60 * minute
const day = 24 * hour

/** A wall clock: the times that it shows, as if they were UTC. */
export type Clock = (time: number) => Date

/** Of a place such as "Asia/Shanghai", else of the phone. */
export function clockOf(place: string): Clock {
  const format = formatFor(place)
  /** Places set their clocks at full hours only. */
  const shifts = new Map<number, number>()
  return (time) => {
    const since = Math.floor(time / hour) * hour
    const shift = shifts.get(since) ?? shiftAt(since, format)
    shifts.set(since, shift)
    return new Date(time + shift)
  }
}

function formatFor(timeZone?: string): Intl.DateTimeFormat {
  const fields = {
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
    hour: 'numeric',
    minute: 'numeric',
  } as const
  try {
    return new Intl.DateTimeFormat('en', { ...fields, hourCycle: 'h23', timeZone: timeZone || undefined })
  } catch {
    return formatFor()
  }
}

function shiftAt(time: number, format: Intl.DateTimeFormat): number {
  const parts = Object.fromEntries(format.formatToParts(time).map(({ type, value }) => [type, Number(value)]))
  const { year = 0, month = 1, day: date, hour: hours, minute: minutes } = parts
  return Date.UTC(year, month - 1, date, hours, minutes) - time
}

const two = (value: number) => String(value).padStart(2, '0')
const dayText = (time: Date) => `${two(time.getUTCMonth() + 1)}-${two(time.getUTCDate())}`
const timeText = (time: Date) => `${two(time.getUTCHours())}:${two(time.getUTCMinutes())}`

/** When a candle of such a length began. */
export const fullText = (time: Date, length: number) =>
  `${time.getUTCFullYear()}-${dayText(time)}${length < day ? ` ${timeText(time)}` : ''}`

/** What an axis is divided into: minutes and hours, days of a month, months. */
const times = [
  ...[1, 5, 10, 15, 30].map((minutes) => minutes * minute),
  ...[1, 2, 3, 4, 6, 12].map((hours) => hours * hour),
]
const days = [1, 2, 5, 10]
const months = [1, 3, 6, 12, 24, 60]

/** Numbers the stretches of time that last at least so long. */
function dividedBy(least: number): (time: Date) => number {
  const span = times.find((each) => each >= least)
  if (span) return (time) => Math.floor(time.getTime() / span)
  const month = (time: Date) => time.getUTCFullYear() * 12 + time.getUTCMonth()
  const few = days.find((each) => each * day >= least)
  // The 31st belongs to the days before it, unless each day counts.
  const last = few === 1 ? 30 : 29
  if (few) return (time) => month(time) * 31 + Math.floor(Math.min(time.getUTCDate() - 1, last) / few)
  const many = months.find((each) => each * 30 * day >= least) ?? 120
  return (time) => Math.floor(month(time) / many)
}

interface TimeMark {
  candle: number
  text: string
}

/** Names round times along a row of candles, at least so many candles apart. */
export function timeMarks(all: readonly number[], length: number, apart: number, clock: Clock): TimeMark[] {
  const stretchOf = dividedBy(apart * length)
  const marks: TimeMark[] = []
  let last: Date | undefined
  for (const [candle, each] of all.entries()) {
    const time = clock(each)
    if (last && stretchOf(time) !== stretchOf(last)) marks.push({ candle, text: newIn(time, last) })
    last = time
  }
  return marks
}

/** What has changed since the candle before: the year, the day or only the hour. */
function newIn(time: Date, last: Date): string {
  if (time.getUTCFullYear() !== last.getUTCFullYear()) return String(time.getUTCFullYear())
  return time.getUTCDate() !== last.getUTCDate() ? dayText(time) : timeText(time)
}
