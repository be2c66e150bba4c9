import type { Country } from '@common/records/member'

interface NamedCountry {
  country: Country
  /** In the user's language. */
  name: string
}

/** The countries by their names in a language, in its alphabetical order. */
export function namedIn(langCode: string, countries: readonly Country[]): NamedCountry[] {
  const locale = langCode.replace('_', '-')
  const names = new Intl.DisplayNames([locale, 'en'], { type: 'region', style: 'short', fallback: 'none' })
  const nameOf = ({ twoCode, zhName, enName }: Country) => {
    // The exchange names its countries in two languages itself.
    if (langCode === 'zh_CN') return zhName
    return (langCode.startsWith('en') ? undefined : names.of(twoCode)) ?? enName
  }
  const { compare } = new Intl.Collator(locale)
  return countries
    .map((country) => ({ country, name: nameOf(country) }))
    .sort((one, other) => compare(one.name, other.name))
}

/** Small letters without accents: people search for "Turkiye" and "Viet Nam" on a keyboard that has no others. */
export const nonAccentVietnamese = (text: string): string =>
  text
    .toLowerCase()
    .normalize('NFD')
    .replace(/[\u0300-\u036f\u02c6]/g, '')
    .replaceAll('đ', 'd')
    .normalize()

/** Taken apart, so that half a Korean syllable finds its word as well. */
const plain = (text: string) => nonAccentVietnamese(text).normalize('NFD')

/** Finds countries by name, English or Chinese name, two-letter code or dialling code; the closest ones first. */
export function findCountries(countries: readonly NamedCountry[], words: string): NamedCountry[] {
  const wanted = plain(words.trim()).replace(/^(\+|00)\s*(?=\d)/, '')
  if (!wanted) return [...countries]
  const rankOf = ({ country, name }: NamedCountry) => {
    const { areaCode, twoCode, enName, zhName } = country
    const terms = [name, enName, zhName, twoCode, areaCode].map(plain)
    if (terms.includes(wanted)) return 0
    if (terms.some((term) => term.startsWith(wanted))) return 1
    return /\d/.test(wanted) || !terms.slice(0, 3).some((term) => term.includes(wanted)) ? undefined : 2
  }
  return countries
    .map((country) => ({ country, rank: rankOf(country) }))
    .filter(({ rank }) => rank !== undefined)
    .sort((one, other) => (one.rank ?? 0) - (other.rank ?? 0))
    .map(({ country }) => country)
}
