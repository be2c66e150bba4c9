import type { Country } from '@common/records/member'
import type { WebTextKey } from '@common/texts/web'
import { check_email } from './mailAddress'

/** An account is named by a phone number or by a mail address. */
export type AccountKind = 'phone' | 'mail'

/** Why an account can't be called that, as the text that says so. */
export function nameFault(kind: AccountKind, name: string): WebTextKey | undefined {
  if (kind === 'phone') return name ? undefined : 'shoujhaomashur'
  if (!name) return 'emailisnull'
  return check_email(name) ? undefined : 'shurzhengqyoux'
}

/** How an account was called the last time. */
export interface KnownAccount {
  type: AccountKind
  /** A number without its dialling code, or an address. */
  username: string
  /** The country's name as the exchange calls it. */
  country?: string
}

/** What is known about a visitor. What he has chosen himself counts before everything else. */
export interface Clues {
  chosenKind?: AccountKind
  chosenCountry?: Country
  /** He was here before. */
  remembered?: Omit<KnownAccount, 'username'>
  /** The page was opened for this kind of account. */
  expectedKind?: AccountKind
  /** Two letters: where his address on the network lies. */
  location?: string
}

/** At home people log in by phone, elsewhere by mail. */
export const likelyKind = ({ chosenKind, remembered, expectedKind, location = 'CN' }: Clues): AccountKind =>
  chosenKind ?? remembered?.type ?? expectedKind ?? (location === 'CN' ? 'phone' : 'mail')

export const likelyCountry = (
  countries: readonly Country[],
  { chosenCountry, remembered, location }: Clues,
): Country | undefined =>
  chosenCountry ??
  countries.find(({ zhName, twoCode }) => (remembered ? zhName === remembered.country : twoCode === location))
