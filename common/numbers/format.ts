import {
  roundText,
  groupDigits,
  isZero,
  shiftPoint,
  numberToText,
  trimZeros,
  type RoundingMode,
} from './digits'
import { formatDecimal, type Numeric, parseDecimal } from './exact'
import { englishSigns, findNumberSigns, type NumberSigns } from './languages'

export interface NumberFormat {
  /** The maximum number of decimals, 2 by default; null shows all. */
  decimals?: number | null
  /** Removes trailing zeros (the default); false pads to exactly `decimals`. */
  trimMantissa?: boolean
  thousandSeparated?: boolean
  /** Shown instead of an exact zero. */
  zeroFormat?: string
  /** Shown when there is no number. */
  nullFormat?: string
  /** Shortens large numbers: 1.23M. */
  average?: boolean
  /** Sets the language of units and separators. Without `average` it also shortens, with a space before the unit. */
  langCode?: string
  rounding?: 'truncate' | 'floor' | 'ceil' | 'half-up' | 'half-away-from-zero'
}

const modes: Record<string, RoundingMode> = { truncate: 1, ceil: 2, floor: 3, 'half-up': 7 }
const allDecimals = 500

/** Formats a number with grouped digits, by default rounded toward zero. */
export function numberFormat(value: Numeric | null | undefined, options: NumberFormat = {}): string {
  const number = typeof value === 'number' ? value : parseFloat(String(value).replaceAll(',', ''))
  if (Number.isNaN(number)) return options.nullFormat ?? ''
  if (number === 0 && options.zeroFormat != null) return options.zeroFormat
  if (Math.abs(number) === Infinity) return number > 0 ? '∞' : '-∞'

  const { decimals = 2, average = false, langCode, rounding } = options
  const places = decimals === null || !(decimals >= 0) ? allDecimals : Number(decimals)
  const mode = rounding ? (modes[rounding] ?? 4) : 1
  const fixedDecimals = options.trimMantissa === false && places < allDecimals ? places : 0
  const grouped = options.thousandSeparated !== false
  const signs = langCode ? findNumberSigns(langCode) : englishSigns

  const text = numberToText(number)
  if (!average && !langCode) return formatDigits(roundText(text, places, mode), fixedDecimals, grouped, signs)

  const short = shorten(text, Math.abs(number), places, mode, signs)
  if (!short.unit) return formatDigits(short.text, fixedDecimals, grouped, signs)
  return average
    ? formatDigits(short.text, fixedDecimals, grouped, englishSigns) + short.unit
    : `${formatDigits(short.text, fixedDecimals, grouped, signs)} ${short.unit}`
}

function shorten(text: string, size: number, places: number, mode: RoundingMode, { units }: NumberSigns) {
  let index = units.length - 1
  while (index >= 0 && size < (units[index]?.from ?? 0)) index--
  const unit = units[index]
  const short = roundText(unit ? shiftPoint(text, -unit.power) : text, places, mode)
  const next = units[index + 1]
  // Rounding up can reach the next unit: 999,999.9 is 1M then, not 1,000K.
  if (next && mode !== 1 && Math.abs(Number(short)) * (unit?.from ?? 1) >= next.from) {
    return { text: text.startsWith('-') ? '-1' : '1', unit: next.name }
  }
  return { text: short, unit: unit?.name }
}

function formatDigits(text: string, fixedDecimals: number, grouped: boolean, signs: NumberSigns): string {
  let number = fixedDecimals ? text : trimZeros(text)
  let minus = ''
  if (number.startsWith('-')) {
    number = number.slice(1)
    if (!isZero(number)) minus = '-'
  }
  const point = number.indexOf('.')
  let whole = point < 0 ? number : number.slice(0, point)
  let decimals = point < 0 ? '' : number.slice(point + 1)
  if (fixedDecimals) decimals = decimals.padEnd(fixedDecimals, '0')
  if (grouped) whole = groupDigits(whole, signs.thousands, ...signs.groups)
  const formatted = minus + (decimals ? whole + signs.decimal + decimals : whole)
  const { digits } = signs
  return digits ? formatted.replace(/\d/g, (digit) => digits[Number(digit)] ?? digit) : formatted
}

const isTiny = (size: number) => size > 0 && size < 0.00001

/**
 * Formats a price that may be tiny. Five zeros after the point and more are shown as a count: "0.0{5}1234". Returns zero
 * unchanged.
 */
export function collapseZero<Value extends Numeric | null | undefined>(
  value: Value,
  options: NumberFormat = {},
): string | Value {
  if (Number(value) === 0) return value
  const number = typeof value === 'number' ? value : parseFloat(String(value))
  if (!isTiny(number)) return numberFormat(value, options)
  const decimals = roundText(numberToText(number), 18).slice(2)
  const zeros = decimals.search(/[1-9]/)
  if (zeros < 0) return numberFormat(value, options)
  const shown = Math.max((options.decimals ?? 0) - 4, 4)
  return `0.0{${zeros}}${decimals.slice(zeros, zeros + shown)}`
}

export function formatSmallDecimal(value: unknown, decimals = 8): string {
  const amount = parseDecimal(value)
  return isTiny(Number(amount)) ? String(collapseZero(amount, { decimals })) : formatDecimal(amount, decimals)
}
