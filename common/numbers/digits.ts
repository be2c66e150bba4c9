/**
 * Functions for numbers as texts without an exponent, such as "-12.5" or "0.0000001". They avoid the errors of binary
 * fractions and are several times faster than a decimal type.
 */

/** The values are the rounding modes of decimal.js. */
export type RoundingMode =
  | 1 // toward zero
  | 2 // up
  | 3 // down
  | 4 // to the nearest, ties away from zero
  | 7 // to the nearest, ties up

export function numberToText(number: number): string {
  const text = String(number)
  const exponent = text.indexOf('e')
  return exponent < 0 ? text : shiftPoint(text.slice(0, exponent), Number(text.slice(exponent + 1)))
}

/** Multiplies by ten to the power of `places`. */
export function shiftPoint(text: string, places: number): string {
  const sign = text.startsWith('-') ? '-' : ''
  const point = text.indexOf('.')
  const whole = text.slice(sign.length, point < 0 ? undefined : point)
  const digits = point < 0 ? whole : whole + text.slice(point + 1)
  const moved = whole.length + places
  if (moved <= 0) return `${sign}0.${'0'.repeat(-moved)}${digits}`
  let front = digits.slice(0, moved)
  if (moved > digits.length) front = front.padEnd(moved, '0')
  if (front.startsWith('0')) front = front.replace(/^0+(?=\d)/, '')
  return moved < digits.length ? `${sign}${front}.${digits.slice(moved)}` : sign + front
}

/** Rounds to at most `places` decimals. A negative number that becomes zero keeps its sign. */
export function roundText(text: string, places: number, mode: RoundingMode = 1): string {
  const point = text.indexOf('.')
  const end = point + 1 + places
  if (point < 0 || text.length <= end) return text
  const shortened = text.slice(0, places > 0 ? end : point)
  return mode === 1 || !roundsAway(text.startsWith('-'), text.slice(end), mode)
    ? shortened
    : addToLastDigit(shortened)
}

function roundsAway(isNegative: boolean, removed: string, mode: RoundingMode): boolean {
  if (mode === 2 || mode === 3) return isNegative === (mode === 3) && /[1-9]/.test(removed)
  const tieGoesUp = mode === 7 && isNegative && /^50*$/.test(removed)
  return removed >= '5' && !tieGoesUp
}

function addToLastDigit(text: string): string {
  const sign = text.startsWith('-') ? '-' : ''
  const decimals = text.includes('.') ? text.length - text.indexOf('.') - 1 : 0
  const digits = text.slice(sign.length).replace('.', '')
  const sum = String(BigInt(digits) + 1n).padStart(digits.length, '0')
  return decimals ? `${sign}${sum.slice(0, -decimals)}.${sum.slice(-decimals)}` : sign + sum
}

export function trimZeros(text: string): string {
  if (!text.includes('.')) return text
  let end = text.length
  while (text[end - 1] === '0') end--
  return text.slice(0, text[end - 1] === '.' ? end - 1 : end)
}

/** Groups digits from the right: the last group has `last` digits, the ones before it `others`. */
export function groupDigits(whole: string, separator = ',', last = 3, others = last): string {
  let start = whole.length - last
  if (start <= 0) return whole
  let grouped = whole.slice(start)
  for (; start > 0; start -= others)
    grouped = whole.slice(Math.max(0, start - others), start) + separator + grouped
  return grouped
}

export const isZero = (text: string): boolean => /^-?[0.]+$/.test(text)
