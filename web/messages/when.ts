import { format, readTime } from '@common/time/dates'
import { exchangeNow } from '@common/time/exchangeTime'

const day = 86_400_000

/** When something was said: today's by its hour, yesterday's by that word, everything older by its date. */
export function whenSaid(time: number | string | undefined, yesterday: string, now = exchangeNow()): string {
  const said = readTime(time)
  if (!said) return '-'
  const days = Math.floor((now - said.getTime()) / day)
  if (days > 365) return format(said, 'yyyy/MM/dd hh:mm')
  if (days > 1) return format(said, 'MM/dd hh:mm')
  return days === 1 ? yesterday : format(said, 'hh:mm')
}
