import { formatDate, parseTime } from '@common/time/dates'
import { exchangeNow } from '@common/time/exchangeTime'

const day = 86_400_000

/** Formats the time of a message: the hour for the last 24 hours, then `yesterday`, then the date. */
export function formatMessageTime(
  time: number | string | undefined,
  yesterday: string,
  now = exchangeNow(),
): string {
  const date = parseTime(time)
  if (!date) return '-'
  const days = Math.floor((now - date.getTime()) / day)
  if (days > 365) return formatDate(date, 'yyyy/MM/dd hh:mm')
  if (days > 1) return formatDate(date, 'MM/dd hh:mm')
  return days === 1 ? yesterday : formatDate(date, 'hh:mm')
}
