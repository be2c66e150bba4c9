import type { Decimal } from 'decimal.js'
import { roundText, isZero, shiftPoint, numberToText, trimZeros, type RoundingMode } from './digits'

export type Numeric = number | string | Decimal

/** A number of decimals. Some responses contain it as a text; an empty one means 20. */
type Places = number | string | null

/**
 * Rounds to at most `decimals` decimals and removes trailing zeros. Keeps all digits of a long numeric text. Throws for
 * anything but a number: check values that may be empty with `isNumeric`.
 */
export function toNumberString(
  value: Numeric,
  decimals?: Places,
  mode: RoundingMode = 1,
  separated = false,
): string {
  const text = trimZeros(roundText(toPlainText(value), toPlaces(decimals), mode))
  const short = text === '-0' ? '0' : text.length > 21 ? addExponent(text) : text
  return separated ? groupThousands(short) : short
}

/** Rounds to exactly `decimals` decimals, padded with zeros. Throws for anything but a number. */
export function toNumberFixed(
  value: Numeric,
  decimals?: Places,
  mode: RoundingMode = 1,
  separated = false,
): string {
  const places = toPlaces(decimals)
  let text = roundText(toPlainText(value), places, mode)
  if (places > 0 && /\d/.test(text)) {
    const point = text.indexOf('.')
    text = point < 0 ? `${text}.${'0'.repeat(places)}` : text.padEnd(point + 1 + places, '0')
  }
  return separated ? groupThousands(text) : text
}

export function isNumeric(value: unknown): value is number | string {
  if (typeof value === 'string') return numericPattern.test(value)
  return typeof value === 'number' && Number.isFinite(value)
}

/**
 * Returns an amount such as 1500, "1500", "1,500.00" or "1E-8" as a text without an exponent or separators, or nothing if it
 * isn't one.
 */
export function parseDecimal(value: unknown): string | undefined {
  const text = String(value ?? '')
  const digits = groupedPattern.test(text) ? text.replaceAll(',', '') : text
  return isNumeric(digits) ? toPlainText(digits) : undefined
}

/**
 * Formats an amount from a response for input fields and other apps: "7.2" for "7.20000000". Returns an empty text if it isn't
 * one.
 */
export function toPlainDecimal(value: unknown): string {
  const amount = parseDecimal(value)
  return amount === undefined ? '' : toNumberString(amount)
}

interface FormatOptions {
  /** Shown before and after the amount, if there is one: "$1,234.5", "1,234.5 USDT". */
  sign?: string
  unit?: string
  isPadded?: boolean
}

/**
 * Formats an amount for display: rounded toward zero, with grouped digits, or "--" if it isn't a number. Coins have at most
 * eight decimals.
 */
export function formatDecimal(
  value: unknown,
  decimals: Places = 8,
  { sign = '', unit, isPadded }: FormatOptions = {},
): string {
  const amount = parseDecimal(value)
  if (amount === undefined) return '--'
  const text = sign + (isPadded ? toNumberFixed : toNumberString)(amount, decimals, 1, true)
  return unit ? `${text} ${unit}` : text
}

export const groupThousands = (text: string) => {
  const [whole = '', ...others] = text.split('.')
  return [whole.replace(/\B(?=(\d{3})+$)/g, ','), ...others].join('.')
}

const toPlaces = (decimals?: Places) => (decimals || decimals === 0 ? Number(decimals) : 20)

const plainPattern = /^-?(?:0|[1-9]\d*)(?:\.\d+)?$/
const groupedPattern = /^-?\d{1,3}(?:,\d{3})+(?:\.\d*)?$/
const numericPattern = /^([+-]?)(?=\.?\d)(\d*)(?:\.(\d*))?(?:e([+-]?\d+))?$/i

/** Returns the value without an exponent, or "NaN", "Infinity" or "-Infinity". Less than 1e-20 becomes 0. */
function toPlainText(value: Numeric): string {
  let text: string
  if (typeof value === 'number') {
    text = numberToText(value)
  } else {
    text = String(value)
    if (!plainPattern.test(text)) {
      const [, sign, whole, decimals = '', exponent = 0] = numericPattern.exec(text) ?? []
      if (whole === undefined) {
        if (/^(?:NaN|-?Infinity)$/.test(text)) return text
        throw new Error(`not a number: "${text}"`)
      }
      text = shiftPoint(`${sign === '-' ? '-' : ''}${whole}.${decimals}`, Number(exponent))
    }
  }
  if (text.length > 21 && Math.abs(Number(text)) < 1e-20) return '0'
  return text.startsWith('-') && isZero(text) ? '0' : text
}

/** Writes numbers from 1e21 on with an exponent. */
function addExponent(text: string): string {
  const sign = text.startsWith('-') ? '-' : ''
  const [whole = '', decimals = ''] = text.slice(sign.length).split('.')
  if (whole.length < 22) return text
  const digits = (whole + decimals).replace(/0+$/, '')
  return `${sign}${digits[0]}${digits.length > 1 ? '.' : ''}${digits.slice(1)}e+${whole.length - 1}`
}
