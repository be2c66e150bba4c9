import type { CoinInformation } from '@common/records/markets'
import { parseJson } from '@common/records/json'

interface Description {
  description?: string
  fullName?: string
}

/** The exchange's description of a coin: one text for all languages, or one for each. */
export function parseDescription(
  { detailText, name }: Pick<CoinInformation, 'detailText' | 'name'>,
  langCode: string,
): Description {
  if (!detailText) return {}
  const texts = parseJson(detailText)
  if (!Array.isArray(texts)) return { description: detailText, fullName: name }
  const inLanguage = (code: string) =>
    texts.find((text) => String(text?.locale).toUpperCase() === code.toUpperCase())
  return inLanguage(langCode) ?? inLanguage(langCode === 'zh_TW' ? 'zh_CN' : 'en_US') ?? {}
}
