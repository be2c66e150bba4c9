import { toNationalNumber } from '@common/texts/phoneNumbers'
import { countryNamed, isDialled } from '../countries'
import type { Name, PhoneNumber } from '../register'

/** No member has a longer name, so no more is kept of what a caller claims to be called. */
export const longestName = 100

export const isMail = (text: string | undefined): text is string =>
  (text ?? '').length <= longestName && /^[^\s@]+@[^\s@]+\.[^\s@.]+$/.test(text ?? '')

/** A caller who names no country is at home. */
const home = '中国'

/**
 * Reads "<dialling code>-<number>", or a number alone, which belongs to the country that is named beside it. Two countries
 * give the same number to two people.
 */
export function phoneNamed(text: string | undefined, country = home): PhoneNumber | undefined {
  const [, dialled, number] = /^(?:(\d{1,4})-)?(\d{5,12})$/.exec(text ?? '') ?? []
  const areaCode = dialled ?? countryNamed(country)?.areacode
  return number && isDialled(areaCode) ? { areaCode, number: toNationalNumber(areaCode, number) } : undefined
}

/** The one text that stands for a name wherever codes and tickets are kept. */
export const written = ({ phone, mail = '' }: Name): string =>
  phone ? `${phone.areaCode}-${phone.number}` : mail.toLowerCase()
