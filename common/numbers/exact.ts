import type { Decimal } from 'decimal.js'
import { cut, isZero, movePoint, plainText, trimZeros, type RoundingMode } from './digits'

export type Numeric = number | string | Decimal

/** A count of decimals, also as the text that some answers give; an empty one means 20. */
type Places = number | string | null

/**
 * Cuts a number to at most `decimals` places, without zeros at the end. Every digit of a long numeric text counts.
 * Throws when the value isn't a number: test one that may be empty with `isNumeric` first.
 */
export function toNumberString(
  value: Numeric,
  decimals?: Places,
  mode: RoundingMode = 1,
  separated = false,
): string {
  const text = trimZeros(cut(exactText(value), count(decimals), mode))
  const short = text === '-0' ? '0' : text.length > 21 ? withExponent(text) : text
  return separated ? groupThousands(short) : short
}

/** Cuts a number to exactly `decimals` places, padded with zeros. Throws as `toNumberString` does. */
export function toNumberFixed(
  value: Numeric,
  decimals?: Places,
  mode: RoundingMode = 1,
  separated = false,
): string {
  const places = count(decimals)
  let text = cut(exactText(value), places, mode)
  if (places > 0 && /\d/.test(text)) {
    const point = text.indexOf('.')
    text = point < 0 ? `${text}.${'0'.repeat(places)}` : text.padEnd(point + 1 + places, '0')
  }
  return separated ? groupThousands(text) : text
}

/** Is there a finite number to write? False for an empty text, a missing value and words. */
export function isNumeric(value: unknown): value is number | string {
  if (typeof value === 'string') return numeric.test(value)
  return typeof value === 'number' && Number.isFinite(value)
}

/**
 * An amount as a back end or the app itself has written it, in plain digits: 1500, "1500", "1,500.00" and "1E-8" are
 * amounts. Nothing for whatever is none.
 */
export function readFigure(given: unknown): string | undefined {
  const text = String(given ?? '')
  const digits = grouped.test(text) ? text.replaceAll(',', '') : text
  return isNumeric(digits) ? exactText(digits) : undefined
}

/**
 * An amount of an answer as fields and other apps take it: "7.2" where the back end writes "7.20000000". Nothing for whatever
 * is none.
 */
export function plainFigure(given: unknown): string {
  const amount = readFigure(given)
  return amount === undefined ? '' : toNumberString(amount)
}

interface Writing {
  /** Where there is an amount these stand before it and behind it: "$1,234.5", "1,234.5 USDT". */
  sign?: string
  unit?: string
  /** Zeros fill up its decimals. */
  isPadded?: boolean
}

/**
 * An amount as people read it: cut, with its digits in groups; "--" for whatever is no number. Coins have eight decimals at
 * most.
 */
export function figure(
  given: unknown,
  decimals: Places = 8,
  { sign = '', unit, isPadded }: Writing = {},
): string {
  const amount = readFigure(given)
  if (amount === undefined) return '--'
  const text = sign + (isPadded ? toNumberFixed : toNumberString)(amount, decimals, 1, true)
  return unit ? `${text} ${unit}` : text
}

export const groupThousands = (text: string) => {
  const [whole = '', ...others] = text.split('.')
  return [whole.replace(/\B(?=(\d{3})+$)/g, ','), ...others].join('.')
}

const count = (decimals?: Places) => (decimals || decimals === 0 ? Number(decimals) : 20)

const ordinary = /^-?(?:0|[1-9]\d*)(?:\.\d+)?$/
const grouped = /^-?\d{1,3}(?:,\d{3})+(?:\.\d*)?$/
const numeric = /^([+-]?)(?=\.?\d)(\d*)(?:\.(\d*))?(?:e([+-]?\d+))?$/i

/** Plain notation of the value as it is, or "NaN", "Infinity" and "-Infinity". What is smaller than 1e-20 is 0. */
function exactText(value: Numeric): string {
  let text: string
  if (typeof value === 'number') {
    text = plainText(value)
  } else {
    text = String(value)
    if (!ordinary.test(text)) {
      const [, sign, whole, decimals = '', exponent = 0] = numeric.exec(text) ?? []
      if (whole === undefined) {
        if (/^(?:NaN|-?Infinity)$/.test(text)) return text
        throw new Error(`not a number: "${text}"`)
      }
      text = movePoint(`${sign === '-' ? '-' : ''}${whole}.${decimals}`, Number(exponent))
    }
  }
  if (text.length > 21 && Math.abs(Number(text)) < 1e-20) return '0'
  return text.startsWith('-') && isZero(text) ? '0' : text
}

/** From 1e21 on a number is written with an exponent. */
function withExponent(text: string): string {
  const sign = text.startsWith('-') ? '-' : ''
  const [whole = '', decimals = ''] = text.slice(sign.length).split('.')
  if (whole.length < 22) return text
  const digits = (whole + decimals).replace(/0+$/, '')
  return `${sign}${digits[0]}${digits.length > 1 ? '.' : ''}${digits.slice(1)}e+${whole.length - 1}`
}
