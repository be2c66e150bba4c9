/*
 * Pairs each part of the time left with its unit in the user's language, and follows changes of
 * both.
 */
import type { TimeLeft } from '@common/async/countDown'
import { computed } from 'vue'
import { useTexts } from '../session/i18n'

export function useTimeParts(left: () => TimeLeft) {
  const t = useTexts()
  return computed(() => {
    const { days, hours, minutes, seconds } = left()
    const { dateCount, hourCount, minCount, secondCount } = t.value
    const parts: [number, string][] = [
      [days, dateCount],
      [hours, hourCount],
      [minutes, minCount],
      [seconds, secondCount],
    ]
    // Pads to at least two digits: 5 becomes "05", while 120 days stay "120".
    return parts.map(([value, unit]) => ({ value: String(value).padStart(2, '0'), unit }))
  })
}
