import type { Country } from '@common/records/member'

interface NamedCountry {
  country: Country
  /** In the user's language. */
  name: string
}

export function nameCountries(langCode: string, countries: readonly Country[]): NamedCountry[] {
  const locale = langCode.replace('_', '-')
  const names = new Intl.DisplayNames([locale, 'en'], { type: 'region', style: 'short', fallback: 'none' })
  const nameOf = ({ twoCode, zhName, enName }: Country) => {
    // The exchange has its own Chinese and English names.
    if (langCode === 'zh_CN') return zhName
    return (langCode.startsWith('en') ? undefined : names.of(twoCode)) ?? enName
  }
  const { compare } = new Intl.Collator(locale)
  return countries
    .map((country) => ({ country, name: nameOf(country) }))
    .sort((one, other) => compare(one.name, other.name))
}

/** Lower case without accents, so that "Turkiye" and "Viet Nam" are found. */
export const nonAccentVietnamese = (text: string): string =>
  text
    .toLowerCase()
    .normalize('NFD')
    .replace(/[\u0300-\u036f\u02c6]/g, '')
    .replaceAll('đ', 'd')
    .normalize()

/** Decomposed, so that an incomplete Korean syllable matches. */
const normalizeText = (text: string) => nonAccentVietnamese(text).normalize('NFD')

export function findCountries(countries: readonly NamedCountry[], search: string): NamedCountry[] {
  const query = normalizeText(search.trim()).replace(/^(\+|00)\s*(?=\d)/, '')
  if (!query) return [...countries]
  const rankOf = ({ country, name }: NamedCountry) => {
    const { areaCode, twoCode, enName, zhName } = country
    const terms = [name, enName, zhName, twoCode, areaCode].map(normalizeText)
    if (terms.includes(query)) return 0
    if (terms.some((term) => term.startsWith(query))) return 1
    return /\d/.test(query) || !terms.slice(0, 3).some((term) => term.includes(query)) ? undefined : 2
  }
  return countries
    .map((country) => ({ country, rank: rankOf(country) }))
    .filter(({ rank }) => rank !== undefined)
    .sort((one, other) => (one.rank ?? 0) - (other.rank ?? 0))
    .map(({ country }) => country)
}
