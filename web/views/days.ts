/*
 * Fills the translated `inDays` text with a count, given as number or string.
 */
import { interpolate } from '@common/texts/interpolate'
import { useLanguage } from '../session/useLanguage'

export function formatDays(count: number | string): string {
  const { t } = useLanguage()
  return interpolate(t('inDays'), { count })
}
