import { cut, groupDigits, isZero, movePoint, plainText, trimZeros, type RoundingMode } from './digits'
import { figure, type Numeric, readFigure } from './exact'
import { englishSigns, signsOf, type Signs } from './languages'

export interface NumberFormat {
  /** Most decimals shown, 2 unless given; null shows all there are. */
  decimals?: number | null
  /** Drops zeros at the end of the decimals; false pads them to exactly `decimals`. */
  trimMantissa?: boolean
  thousandSeparated?: boolean
  /** Shown in place of an exact zero. */
  zeroFormat?: string
  /** Shown when there is no number. */
  nullFormat?: string
  /** Shortens large numbers with a unit, such as 1.23M. */
  average?: boolean
  /** Chooses unit and signs. Without `average` it shortens too, with a blank before the unit. */
  langCode?: string
  rounding?: 'truncate' | 'floor' | 'ceil' | 'half-up' | 'half-away-from-zero'
}

const modes: Record<string, RoundingMode> = { truncate: 1, ceil: 2, floor: 3, 'half-up': 7 }
const everyDecimal = 500

/** A number as people read it: cut, never rounded up, and with its digits in groups. */
export function numberFormat(value: Numeric | null | undefined, options: NumberFormat = {}): string {
  const number = typeof value === 'number' ? value : parseFloat(String(value).replaceAll(',', ''))
  if (Number.isNaN(number)) return options.nullFormat ?? ''
  if (number === 0 && options.zeroFormat != null) return options.zeroFormat
  if (Math.abs(number) === Infinity) return number > 0 ? '∞' : '-∞'

  const { decimals = 2, average = false, langCode, rounding } = options
  const places = decimals === null || !(decimals >= 0) ? everyDecimal : Number(decimals)
  const mode = rounding ? (modes[rounding] ?? 4) : 1
  const exact = options.trimMantissa === false && places < everyDecimal ? places : 0
  const grouped = options.thousandSeparated !== false
  const signs = langCode ? signsOf(langCode) : englishSigns

  const text = plainText(number)
  if (!average && !langCode) return dress(cut(text, places, mode), exact, grouped, signs)

  const short = shorten(text, Math.abs(number), places, mode, signs)
  if (!short.unit) return dress(short.text, exact, grouped, signs)
  return average
    ? dress(short.text, exact, grouped, englishSigns) + short.unit
    : `${dress(short.text, exact, grouped, signs)} ${short.unit}`
}

/** Divides by the largest unit that is not above the number. */
function shorten(text: string, size: number, places: number, mode: RoundingMode, { units }: Signs) {
  let index = units.length - 1
  while (index >= 0 && size < (units[index]?.from ?? 0)) index--
  const unit = units[index]
  const short = cut(unit ? movePoint(text, -unit.power) : text, places, mode)
  const next = units[index + 1]
  // Rounding up can reach the next unit: 999,999.9 is 1M then, not 1,000K.
  if (next && mode !== 1 && Math.abs(Number(short)) * (unit?.from ?? 1) >= next.from) {
    return { text: text.startsWith('-') ? '-1' : '1', unit: next.name }
  }
  return { text: short, unit: unit?.name }
}

/** Trims or pads the decimals of a plain text, groups its digits and puts in a language's signs. */
function dress(text: string, exact: number, grouped: boolean, signs: Signs): string {
  let number = exact ? text : trimZeros(text)
  let minus = ''
  if (number.startsWith('-')) {
    number = number.slice(1)
    if (!isZero(number)) minus = '-'
  }
  const point = number.indexOf('.')
  let whole = point < 0 ? number : number.slice(0, point)
  let decimals = point < 0 ? '' : number.slice(point + 1)
  if (exact) decimals = decimals.padEnd(exact, '0')
  if (grouped) whole = groupDigits(whole, signs.thousands, ...signs.groups)
  const dressed = minus + (decimals ? whole + signs.decimal + decimals : whole)
  const { digits } = signs
  return digits ? dressed.replace(/\d/g, (digit) => digits[Number(digit)] ?? digit) : dressed
}

const isTiny = (size: number) => size > 0 && size < 0.00001

/**
 * A price that may be tiny: from five zeros after the point on their count stands in braces, "0.0{5}1234". Zero comes
 * back as it is.
 */
export function collapseZero<Value extends Numeric | null | undefined>(
  value: Value,
  options: NumberFormat = {},
): string | Value {
  if (Number(value) === 0) return value
  const number = typeof value === 'number' ? value : parseFloat(String(value))
  if (!isTiny(number)) return numberFormat(value, options)
  const decimals = cut(plainText(number), 18).slice(2)
  const zeros = decimals.search(/[1-9]/)
  if (zeros < 0) return numberFormat(value, options)
  const shown = Math.max((options.decimals ?? 0) - 4, 4)
  return `0.0{${zeros}}${decimals.slice(zeros, zeros + shown)}`
}

/** A price or an income as people read it, however small it is; "--" for whatever is no number. */
export function smallFigure(given: unknown, decimals = 8): string {
  const amount = readFigure(given)
  return isTiny(Number(amount)) ? String(collapseZero(amount, { decimals })) : figure(amount, decimals)
}
