import { exchangeZoneMs } from './exchangeTime'

const padTwo = (value: number) => String(value).padStart(2, '0').slice(-2)

/**
 * Formats a local time by a pattern such as "yyyy/MM/dd hh:mm:ss"; `hh` has 24 hours, `q` is the quarter, `S` the milliseconds.
 * One letter gives the plain number, several give two digits. Only the first run of each letter is replaced.
 */
export function formatDate(time: Date, pattern: string): string {
  const fields = {
    M: time.getMonth() + 1,
    d: time.getDate(),
    h: time.getHours(),
    m: time.getMinutes(),
    s: time.getSeconds(),
    q: Math.floor(time.getMonth() / 3) + 1,
    S: time.getMilliseconds(),
  }
  let text = pattern.replace(/y+/i, (run) => String(time.getFullYear()).padStart(4, '0').slice(-run.length))
  for (const [letter, value] of Object.entries(fields)) {
    const start = text.indexOf(letter)
    if (start < 0) continue
    let end = start + 1
    while (text[end] === letter) end++
    text = text.slice(0, start) + (end - start === 1 ? value : padTwo(value)) + text.slice(end)
  }
  return text
}

const textPattern = /^(\d{4})[-/](\d\d?)[-/](\d\d?)(?:[ T]+(\d\d?):(\d\d)(?::(\d\d)(?:\.\d+)?)?)?$/

/** "2024-03-05 09:07:03" is in the exchange's time zone. A date without a time is local. */
function parseText([, year, month, day, hour, minute, second = '0']: readonly string[]): Date {
  const date = [year, month, day].join('/')
  if (hour === undefined) return new Date(date)
  return new Date(Date.parse(`${date} ${hour}:${minute}:${second} UTC`) - exchangeZoneMs)
}

/** Returns "2024-03-05 09:07:03" in the exchange's time zone, the format that it expects. */
export const toExchangeTime = (time: Date | number): string =>
  new Date(Number(time) + exchangeZoneMs).toISOString().slice(0, 19).replace('T', ' ')

/**
 * Parses a time from a response: 10 digits are seconds, 13 are milliseconds, and a text without a time zone is in the
 * exchange's. Returns nothing if it is missing or invalid.
 */
export function parseTime(value: Date | number | string | null | undefined): Date | undefined {
  if (!value || value === '0') return undefined
  const text = String(value).trim()
  const match = textPattern.exec(text)
  let time: Date
  if (/^\d{10}$/.test(text)) time = new Date(Number(text) * 1000)
  else if (/^\d{13}$/.test(text)) time = new Date(Number(text))
  else if (match) time = parseText(match)
  else time = new Date(value)
  return Number.isNaN(time.getTime()) ? undefined : time
}

export function formatTime(
  value: Date | number | string | null | undefined,
  pattern = 'MM/dd hh:mm',
  missing = '',
): string {
  const time = parseTime(value)
  return time ? formatDate(time, pattern) : missing
}

/** Formats a duration as "mm:ss". Hours count as minutes. */
export function SecondsTommss(seconds: number | string): string {
  const whole = Math.trunc(Number(seconds))
  return [Math.floor(whole / 60), whole % 60].map((part) => String(part).padStart(2, '0')).join(':')
}
