import { groupDigits } from '../numbers/digits'

/**
 * What is left of a typed number: digits and one point, with at most `decimals` places, never rounded. A minus sign
 * goes in front unless `dropSign`. What ends or begins in a point stays, so that a person can go on typing.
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

/**
 * A pasted number with a point before its decimals: "0,5" and "1.250,5" come from where people write a comma there.
 * "1,250" is more than a thousand.
 */
export function withPoint(text: string): string {
  const comma = text.lastIndexOf(',')
  if (comma < 0) return text
  const [whole, fraction] = [text.slice(0, comma), text.slice(comma + 1)]
  const isGrouped = text.includes('.')
    ? fraction.includes('.')
    : whole.includes(',') || (Number(whole) !== 0 && /^\d{3}$/.test(fraction.trim()))
  return isGrouped ? text : `${whole.replaceAll('.', '')}.${fraction}`
}

/** A price or amount field of the order forms. Without decimals it holds whole contracts, and gives a number. */
export function keepAmount(text: string, decimals: number): string | number {
  if (!text) return ''
  if (decimals <= 0) return parseInt(text.replace(/[^\d.]/g, ''), 10) || 0
  const kept = keepDigits(text, decimals, true)
  return /^0+$/.test(kept) ? '0' : kept
}

/** Groups the digits of a number while it is typed, and changes none of them. */
export function groupTyped(text: string): string {
  const [, sign = '', whole = '', rest = ''] = /^(-?)(\d*)(.*)$/.exec(text) ?? []
  return whole || rest !== '.' ? sign + groupDigits(whole) + rest : sign
}

/** An unsigned number without leading zeros. A point at the end stays, so that a person can go on typing. */
export function getFloatNumber(value: string | number | null | undefined, decimals?: number): string {
  if (value === '') return ''
  const [whole = '', fraction] = String(value ?? '')
    .replace(/[^\d.]/g, '')
    .replace(/^\./, '')
    .split('.')
  const number = whole.replace(/^0+(?=\d)/, '') || '0'
  return fraction === undefined ? number : `${number}.${fraction.slice(0, decimals || undefined)}`
}

/** The digits of a text, as a number when `mode` asks for one. */
export function getNumber(text: string, mode?: string): string | number {
  const digits = text.replace(/\D/g, '')
  return digits && mode === 'number' ? parseInt(digits, 10) : digits
}

/** The same with decimals, at most `decimals` when that is positive. */
export const getPlusMinusFloat = (text: string, decimals = 0): string =>
  new RegExp(`^-?\\d*(?:\\.\\d{0,${decimals > 0 ? decimals : ''}})?`).exec(text)?.[0] ?? ''
