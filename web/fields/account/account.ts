import type { Country } from '@common/records/member'
import type { WebTextKey } from '@common/texts/web'
import { check_email } from './mailAddress'

export type AccountKind = 'phone' | 'mail'

/** Returns the text key of the error, if any. */
export function nameFault(kind: AccountKind, name: string): WebTextKey | undefined {
  if (kind === 'phone') return name ? undefined : 'shoujhaomashur'
  if (!name) return 'emailisnull'
  return check_email(name) ? undefined : 'shurzhengqyoux'
}

/** A remembered account. */
export interface KnownAccount {
  type: AccountKind
  /** A phone number without its dialling code, or a mail address. */
  username: string
  /** The exchange's name of the country. */
  country?: string
}

/** What the account fields are prefilled from. The user's own choice comes first. */
export interface Clues {
  chosenKind?: AccountKind
  chosenCountry?: Country
  /** The last log-in on this phone. */
  remembered?: Omit<KnownAccount, 'username'>
  expectedKind?: AccountKind
  /** The two-letter country code of the IP address. */
  location?: string
}

/** Most users in China log in by phone, others by mail. */
export const likelyKind = ({ chosenKind, remembered, expectedKind, location = 'CN' }: Clues): AccountKind =>
  chosenKind ?? remembered?.type ?? expectedKind ?? (location === 'CN' ? 'phone' : 'mail')

export const likelyCountry = (
  countries: readonly Country[],
  { chosenCountry, remembered, location }: Clues,
): Country | undefined =>
  chosenCountry ??
  countries.find(({ zhName, twoCode }) => (remembered ? zhName === remembered.country : twoCode === location))
