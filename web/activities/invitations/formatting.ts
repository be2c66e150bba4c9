import { parseDecimal, toNumberString } from '@common/numbers'

/** A friend's account as others may see it: of an address the beginning of its name, and where it is. */
export function maskAccount(account: string): string {
  const [name = '', host] = account.split('@')
  return host === undefined ? account : `${name.replaceAll('*', '').slice(0, 4)}***@${host}`
}

/** Short enough for its line; it is copied whole. */
export const shortLink = (link: string): string =>
  link.length > 24 ? `${link.slice(0, 12)}...${link.slice(-12)}` : link

/** An amount that an answer gives, cut to so many decimals; 0 where it gives none. */
export const cutAmount = (amount: string, decimals: number): string =>
  toNumberString(parseDecimal(amount) ?? 0, decimals)
