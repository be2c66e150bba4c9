const minute = 60_000
const hour = 60 * minute
const day = 24 * hour

/** Returns a date whose UTC fields are the local time. */
export type Clock = (time: number) => Date

/** Creates the clock of a time zone such as "Asia/Shanghai", or else that of the phone. */
export function createClock(timeZone: string): Clock {
  const format = createFormat(timeZone)
  /** By hour, since daylight saving time begins and ends at full hours. */
  const offsets = new Map<number, number>()
  return (time) => {
    const hourStart = Math.floor(time / hour) * hour
    const offsetMs = offsets.get(hourStart) ?? utcOffsetMs(hourStart, format)
    offsets.set(hourStart, offsetMs)
    return new Date(time + offsetMs)
  }
}

function createFormat(timeZone?: string): Intl.DateTimeFormat {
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
    return createFormat()
  }
}

function utcOffsetMs(time: number, format: Intl.DateTimeFormat): number {
  const parts = Object.fromEntries(format.formatToParts(time).map(({ type, value }) => [type, Number(value)]))
  const { year = 0, month = 1, day: date, hour: hours, minute: minutes } = parts
  return Date.UTC(year, month - 1, date, hours, minutes) - time
}

const padTwo = (value: number) => String(value).padStart(2, '0')
const formatDay = (time: Date) => `${padTwo(time.getUTCMonth() + 1)}-${padTwo(time.getUTCDate())}`
const formatTime = (time: Date) => `${padTwo(time.getUTCHours())}:${padTwo(time.getUTCMinutes())}`

export const formatDateTime = (time: Date, candleMs: number) =>
  `${time.getUTCFullYear()}-${formatDay(time)}${candleMs < day ? ` ${formatTime(time)}` : ''}`

const timeSteps = [
  ...[1, 5, 10, 15, 30].map((minutes) => minutes * minute),
  ...[1, 2, 3, 4, 6, 12].map((hours) => hours * hour),
]
const daySteps = [1, 2, 5, 10]
const monthSteps = [1, 3, 6, 12, 24, 60]

/** Returns a function that numbers periods of a round length of at least `minMs`. */
function numberPeriods(minMs: number): (time: Date) => number {
  const timeStep = timeSteps.find((step) => step >= minMs)
  if (timeStep) return (time) => Math.floor(time.getTime() / timeStep)
  const month = (time: Date) => time.getUTCFullYear() * 12 + time.getUTCMonth()
  const dayStep = daySteps.find((step) => step * day >= minMs)
  // The 31st belongs to the period before it, unless periods are days.
  const lastDay = dayStep === 1 ? 30 : 29
  if (dayStep)
    return (time) => month(time) * 31 + Math.floor(Math.min(time.getUTCDate() - 1, lastDay) / dayStep)
  const monthStep = monthSteps.find((step) => step * 30 * day >= minMs) ?? 120
  return (time) => Math.floor(month(time) / monthStep)
}

interface TimeMark {
  candle: number
  text: string
}

/** Returns labels for round times along the candles, at least `minDistance` candles apart. */
export function timeMarks(
  times: readonly number[],
  candleMs: number,
  minDistance: number,
  clock: Clock,
): TimeMark[] {
  const periodOf = numberPeriods(minDistance * candleMs)
  const marks: TimeMark[] = []
  let previous: Date | undefined
  for (const [candle, timestamp] of times.entries()) {
    const time = clock(timestamp)
    if (previous && periodOf(time) !== periodOf(previous))
      marks.push({ candle, text: formatChange(time, previous) })
    previous = time
  }
  return marks
}

/** Formats what has changed since the previous candle: the year, the day or the time. */
function formatChange(time: Date, previous: Date): string {
  if (time.getUTCFullYear() !== previous.getUTCFullYear()) return String(time.getUTCFullYear())
  return time.getUTCDate() !== previous.getUTCDate() ? formatDay(time) : formatTime(time)
}
