import { interpolate } from '@common/texts/interpolate'
import { useLanguage } from '../session/useLanguage'

/** Formats a number of days: "1 day", "7 days". */
export function formatDays(count: number | string): string {
  const { t } = useLanguage()
  return interpolate(t('inDays'), { count })
}
