import { groupDigits } from '../numbers/digits'

/**
 * Cleans a typed number: keeps digits, one point and, unless `dropSign`, a minus sign. Truncates to `decimals`. A point at the
 * beginning or end stays, so that the user can continue.
 */
export function keepDigits(
  text: string | null | undefined,
  decimals?: number | null,
  dropSign = false,
): string {
  if (!text) return ''
  const sign = !dropSign && text.includes('-') ? '-' : ''
  const [whole = '', fraction] = text.replace(/[^\d.]/g, '').split('.')
  if (fraction === undefined) return sign + whole
  if (decimals === 0) return sign + (whole || fraction)
  return `${sign}${whole}.${whole ? fraction.slice(0, decimals ?? undefined) : fraction}`
}

/** Converts a decimal comma to a point: "0,5" and "1.250,5". In "1,250", the comma groups thousands. */
export function withPoint(text: string): string {
  const comma = text.lastIndexOf(',')
  if (comma < 0) return text
  const [whole, fraction] = [text.slice(0, comma), text.slice(comma + 1)]
  const isGrouped = text.includes('.')
    ? fraction.includes('.')
    : whole.includes(',') || (Number(whole) !== 0 && /^\d{3}$/.test(fraction.trim()))
  return isGrouped ? text : `${whole.replaceAll('.', '')}.${fraction}`
}

/** Cleans the text of an order form. Without decimals, it returns a whole number. */
export function keepAmount(text: string, decimals: number): string | number {
  if (!text) return ''
  if (decimals <= 0) return parseInt(text.replace(/[^\d.]/g, ''), 10) || 0
  const cleaned = keepDigits(text, decimals, true)
  return /^0+$/.test(cleaned) ? '0' : cleaned
}

export function groupTyped(text: string): string {
  const [, sign = '', whole = '', rest = ''] = /^(-?)(\d*)(.*)$/.exec(text) ?? []
  return whole || rest !== '.' ? sign + groupDigits(whole) + rest : sign
}

/** Returns an unsigned number without leading zeros. A point at the end stays, so that the user can continue. */
export function getFloatNumber(value: string | number | null | undefined, decimals?: number): string {
  if (value === '') return ''
  const [whole = '', fraction] = String(value ?? '')
    .replace(/[^\d.]/g, '')
    .replace(/^\./, '')
    .split('.')
  const number = whole.replace(/^0+(?=\d)/, '') || '0'
  return fraction === undefined ? number : `${number}.${fraction.slice(0, decimals || undefined)}`
}

export function getNumber(text: string, mode?: string): string | number {
  const digits = text.replace(/\D/g, '')
  return digits && mode === 'number' ? parseInt(digits, 10) : digits
}

/** Returns the signed decimal at the beginning of a text. `decimals` of 0 means any number of them. */
export const getPlusMinusFloat = (text: string, decimals = 0): string =>
  new RegExp(`^-?\\d*(?:\\.\\d{0,${decimals > 0 ? decimals : ''}})?`).exec(text)?.[0] ?? ''
