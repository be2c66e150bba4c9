import { interpolate } from '@common/texts/interpolate'
import { useLanguage } from '../session/useLanguage'

/** A span of time in the user's language: "1 day", "7 days". */
export function inDays(count: number | string): string {
  const { t } = useLanguage()
  return interpolate(t('inDays'), { count })
}
