/*
 * Shortens accounts, links and amounts for display. An account without an @ is returned unchanged.
 */
import { parseDecimal, toNumberString } from '@common/numbers'

export function maskAccount(account: string): string {
  const [name = '', host] = account.split('@')
  return host === undefined ? account : `${name.replaceAll('*', '').slice(0, 4)}***@${host}`
}

/**
 * Beyond 24 characters the two ends of 12 cannot overlap.
 */
export const shortenLink = (link: string): string =>
  link.length > 24 ? `${link.slice(0, 12)}...${link.slice(-12)}` : link

export const truncateAmount = (amount: string, decimals: number): string =>
  toNumberString(parseDecimal(amount) ?? 0, decimals)
