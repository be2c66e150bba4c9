import { normalizeDigits } from '../texts/cleanInput'
import { roundText, shiftPoint } from './digits'

const groupings = /(?<=\d)[\u00a0\u2009\u202f\u2019\u066c](?=\d)/g

/** Units that multiply the number before them: "1.5K", "3万". */
const magnitude = /^\s*(?:[KMBT](?![a-z])|[百千万萬亿億兆천만억조])/i

/**
 * Returns the only number in a text: "1250.5" for "1,250.5 USDT". Returns nothing if there are none or several, or if the
 * number is ambiguous. Names with digits such as "TRC20" don't count.
 */
export function parsePastedNumber(pasted: string, hasDecimalComma = false): string | undefined {
  const text = normalizeDigits(pasted).replace(groupings, "'")
  const words = [...text.matchAll(/[\w.,'+-]+/g)].filter(
    ([word]) => /\d/.test(word) && !/^[a-z_]/i.test(word),
  )
  const [found, ...others] = words
  if (!found || others.length || magnitude.test(text.slice(found.index + found[0].length))) return undefined
  const parts = /^\+?([\d.,']*\d)[.,]?(?:e([+-]?\d\d?))?([a-z]*)[.,]?$/i.exec(found[0])
  if (!parts) return undefined
  const [, digits = '', exponent, unit = ''] = parts
  if (magnitude.test(unit)) return undefined
  const number = withPoint(digits, hasDecimalComma)
  return number && trimLeadingZeros(exponent ? shiftPoint(number, Number(exponent)) : number)
}

export function fitNumber(number: string, decimals: number, maxLength: number): string | undefined {
  const [whole = ''] = number.split('.')
  if (whole.length > maxLength) return undefined
  return roundText(number, Math.max(0, Math.min(decimals, maxLength - whole.length - 1)))
}

/** Returns "0.5" for ".5" and "7" for "007". */
export const trimLeadingZeros = (number: string): string => {
  const [whole = '', fraction] = number.split('.')
  const digits = whole.replace(/^0+(?=\d)/, '') || '0'
  return fraction ? `${digits}.${fraction}` : digits
}

function withPoint(digits: string, hasDecimalComma: boolean): string | undefined {
  const separators = [...digits.replace(/[\d']/g, '')]
  const last = separators.at(-1)
  const isGrouped = separators.length > 1 && separators.every((separator) => separator === last)
  // With a decimal point "1,250" is more than a thousand, but in "0,5" the comma can only be a decimal one.
  const isThousands = last === ',' && !hasDecimalComma && /^[1-9]\d{0,2},\d{3}$/.test(digits)
  const end = last === undefined || isGrouped || isThousands ? digits.length : digits.lastIndexOf(last)
  const whole = digits.slice(0, end)
  const isValid = /^\d*$|^\d{1,3}([.,'])(?:\d{2,3}\1)*\d{3}$/.test(whole)
  const fraction = digits.slice(end + 1).replaceAll("'", '')
  return isValid ? whole.replace(/\D/g, '') + (fraction && `.${fraction}`) : undefined
}
