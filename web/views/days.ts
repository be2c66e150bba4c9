import { useLanguage } from '../session/useLanguage'

/** A span of time in the user's language: "1 day", "7 days". */
export function inDays(count: number | string): string {
  const { langCode } = useLanguage()
  const language = langCode.value.replace('_', '-')
  return new Intl.NumberFormat(language, { style: 'unit', unit: 'day', unitDisplay: 'long' }).format(
    Number(count),
  )
}
