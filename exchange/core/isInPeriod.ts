import { parseTime } from '@common/time/dates'

interface Period {
  startTime?: string
  endTime?: string
}

/** Checks a time against a filter by day. Its end, such as "23:59:59", includes that whole second. */
export const isInPeriod = (time: number, { startTime, endTime }: Period): boolean =>
  time >= (parseTime(startTime)?.getTime() ?? -Infinity) &&
  time < (parseTime(endTime)?.getTime() ?? Infinity) + 1_000
