import { plainSigns } from '../texts/seen'
import { cut, movePoint } from './digits'

/** Between digits these only ever group them. */
const groupings = /(?<=\d)[\u00a0\u2009\u202f\u2019\u066c](?=\d)/g

/** Behind a number these make another one of it: "1.5K", "3万". */
const magnitude = /^\s*(?:[KMBT](?![a-z])|[百千万萬亿億兆천만억조])/i

/**
 * The one number that stands in a text, in plain notation: "1,250.5 USDT" gives "1250.5". Nothing when there are two of
 * them or none, or when it can't be told which one is meant. Names with digits in them, such as "TRC20", are no numbers.
 */
export function numberIn(pasted: string, hasDecimalComma = false): string | undefined {
  const text = plainSigns(pasted).replace(groupings, "'")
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
  return number && withoutZeros(exponent ? movePoint(number, Number(exponent)) : number)
}

/** A pasted number as a field with so much room takes it: cut, never rounded. */
export function fitted(number: string, decimals: number, longest: number): string | undefined {
  const [whole = ''] = number.split('.')
  if (whole.length > longest) return undefined
  return cut(number, Math.max(0, Math.min(decimals, longest - whole.length - 1)))
}

/** A whole part without needless zeros, but with one digit at least: ".5" and "007" are "0.5" and "7". */
export const withoutZeros = (number: string): string => {
  const [whole = '', fraction] = number.split('.')
  const digits = whole.replace(/^0+(?=\d)/, '') || '0'
  return fraction ? `${digits}.${fraction}` : digits
}

/** Digits with a point before their decimals and nothing else between them; nothing when their signs make no sense. */
function withPoint(digits: string, hasDecimalComma: boolean): string | undefined {
  const signs = [...digits.replace(/[\d']/g, '')]
  const last = signs.at(-1)
  const isGrouped = signs.length > 1 && signs.every((sign) => sign === last)
  // Where people write a decimal point, "1,250" is more than a thousand, but "0,5" can only come from elsewhere.
  const isThousands = last === ',' && !hasDecimalComma && /^[1-9]\d{0,2},\d{3}$/.test(digits)
  const end = last === undefined || isGrouped || isThousands ? digits.length : digits.lastIndexOf(last)
  const whole = digits.slice(0, end)
  const isSound = /^\d*$|^\d{1,3}([.,'])(?:\d{2,3}\1)*\d{3}$/.test(whole)
  const fraction = digits.slice(end + 1).replaceAll("'", '')
  return isSound ? whole.replace(/\D/g, '') + (fraction && `.${fraction}`) : undefined
}
