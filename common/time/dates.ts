import { exchangeZone } from './exchangeTime'

const two = (value: number) => String(value).padStart(2, '0').slice(-2)

/**
 * Local time by a pattern such as "yyyy/MM/dd hh:mm:ss"; `hh` counts to 23, `q` is the quarter and `S` the
 * milliseconds. One letter gives the plain number, several give two digits. The first run of each letter counts.
 */
export function format(time: Date, pattern: string): string {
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
    text = text.slice(0, start) + (end - start === 1 ? value : two(value)) + text.slice(end)
  }
  return text
}

const inWords = /^(\d{4})[-/](\d\d?)[-/](\d\d?)(?:[ T]+(\d\d?):(\d\d)(?::(\d\d)(?:\.\d+)?)?)?$/

/** "2024-03-05 09:07:03" says what the exchange's clocks show. A day alone is that day wherever one is. */
function readWords([, year, month, day, hour, minute, second = '0']: readonly string[]): Date {
  const date = [year, month, day].join('/')
  if (hour === undefined) return new Date(date)
  return new Date(Date.parse(`${date} ${hour}:${minute}:${second} UTC`) - exchangeZone)
}

/** As the exchange writes times, and reads them: "2024-03-05 09:07:03" by its own clocks. */
export const writeTime = (time: Date | number): string =>
  new Date(Number(time) + exchangeZone).toISOString().slice(0, 19).replace('T', ' ')

/**
 * The time that an answer gives: 10 digits are seconds, 13 are milliseconds, and a text without a zone is meant in the
 * exchange's. Nothing when there is none, or it can't be read.
 */
export function readTime(value: Date | number | string | null | undefined): Date | undefined {
  if (!value || value === '0') return undefined
  const text = String(value).trim()
  const words = inWords.exec(text)
  let time: Date
  if (/^\d{10}$/.test(text)) time = new Date(Number(text) * 1000)
  else if (/^\d{13}$/.test(text)) time = new Date(Number(text))
  else if (words) time = readWords(words)
  else time = new Date(value)
  return Number.isNaN(time.getTime()) ? undefined : time
}

/** A time as an answer gives it, by a pattern; `missing` when there is none. */
export function formatTime(
  value: Date | number | string | null | undefined,
  pattern = 'MM/dd hh:mm',
  missing = '',
): string {
  const time = readTime(value)
  return time ? format(time, pattern) : missing
}

/** Minutes and seconds; hours count as minutes. */
export function SecondsTommss(seconds: number | string): string {
  const whole = Math.trunc(Number(seconds))
  return [Math.floor(whole / 60), whole % 60].map((part) => String(part).padStart(2, '0')).join(':')
}
