import type { Country } from '@common/records/member'
import type { WebTextKey } from '@common/texts/web'
import { check_email } from './mailAddress'

export type AccountKind = 'phone' | 'mail'

export function accountNameError(kind: AccountKind, name: string): WebTextKey | undefined {
  if (kind === 'phone') return name ? undefined : 'shoujhaomashur'
  if (!name) return 'emailisnull'
  return check_email(name) ? undefined : 'shurzhengqyoux'
}

export interface RememberedAccount {
  type: AccountKind
  /** A phone number without its dialling code, or a mail address. */
  username: string
  /** The exchange's name of the country. */
  country?: string
}

export interface AccountHints {
  chosenKind?: AccountKind
  chosenCountry?: Country
  remembered?: Omit<RememberedAccount, 'username'>
  expectedKind?: AccountKind
  /** The two-letter country code of the IP address. */
  location?: string
}

/** Most users in China log in by phone, others by mail. */
export const guessKind = ({
  chosenKind,
  remembered,
  expectedKind,
  location = 'CN',
}: AccountHints): AccountKind =>
  chosenKind ?? remembered?.type ?? expectedKind ?? (location === 'CN' ? 'phone' : 'mail')

export const guessCountry = (
  countries: readonly Country[],
  { chosenCountry, remembered, location }: AccountHints,
): Country | undefined =>
  chosenCountry ??
  countries.find(({ zhName, twoCode }) => (remembered ? zhName === remembered.country : twoCode === location))
