import { formatDate } from '../time/dates'

/** Returns Monday and Sunday of this week. */
export function getCurDateWeek() {
  const day = (offset: number) => {
    const date = new Date()
    date.setDate(date.getDate() - ((date.getDay() + 6) % 7) + offset)
    return formatDate(date, 'yyyy-MM-dd')
  }
  return { startDate: day(0), endDate: day(6) }
}

declare global {
  interface Date {
    format(pattern: string): string
    /** Returns a date whose local fields are those of the time zone UTC + `hours`. */
    zonetime(hours: number): Date
    currentTime(): Date
  }
}

/** Adds methods to all dates. Outside callers rely on them. */
export function installDateMethods(): void {
  const method = (value: unknown) => ({ configurable: true, writable: true, value })
  Object.defineProperties(Date.prototype, {
    format: method(function (this: Date, pattern: string) {
      return formatDate(this, pattern)
    }),
    zonetime: method(function (this: Date, hours: number) {
      return new Date(this.getTime() + this.getTimezoneOffset() * 60_000 + hours * 3_600_000)
    }),
    currentTime: method(function (this: Date) {
      return this
    }),
  })
}
