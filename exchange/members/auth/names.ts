import { toNationalNumber } from '@common/texts/phoneNumbers'
import { countryNamed, isDialled } from '../countries'
import type { Name, PhoneNumber } from '../register'

/** For accounts. Limits the memory used for unknown names. */
export const maxNameLength = 100

export const isMail = (text: string | undefined): text is string =>
  (text ?? '').length <= maxNameLength && /^[^\s@]+@[^\s@]+\.[^\s@.]+$/.test(text ?? '')

const defaultCountry = '中国'

/** Parses "<dialling code>-<number>", or a number of the given country. */
export function parsePhone(text: string | undefined, country = defaultCountry): PhoneNumber | undefined {
  const [, dialled, number] = /^(?:(\d{1,4})-)?(\d{5,12})$/.exec(text ?? '') ?? []
  const areaCode = dialled ?? countryNamed(country)?.areacode
  return number && isDialled(areaCode) ? { areaCode, number: toNationalNumber(areaCode, number) } : undefined
}

export const nameKey = ({ phone, mail = '' }: Name): string =>
  phone ? `${phone.areaCode}-${phone.number}` : mail.toLowerCase()
