import { fromAbroad } from '@common/records/member'

/** The longest national number. */
const longest = 12

export interface PhoneNumber {
  /** Without its dialling code, unless that one isn't known. */
  number: string
  /** The dialling code, if it was part of the text. */
  code?: string
}

/**
 * Reads a number as people type it, or as it comes out of their contacts: "138 0000 0001", "+86 138 0000 0001",
 * "0049 (0)151 …". `codes` are the dialling codes that the exchange knows.
 */
export function readNumber(text: string, codes: readonly string[]): PhoneNumber {
  const [, sign = '', rest = ''] = /^[\s(]*(\+|00)?(.*)$/s.exec(text.normalize('NFKC')) ?? []
  if (!sign) return { number: digitsOf(rest).slice(0, longest) }
  const dialled = digitsOf(rest)
  const unknown = { number: (sign === '00' ? sign : '+') + dialled }
  // "+1" may still become "+1684".
  if (codes.some((code) => code.length > dialled.length && code.startsWith(dialled))) return unknown
  const [code] = codes
    .filter((each) => dialled.startsWith(each))
    .sort((one, other) => other.length - one.length)
  return code ? { code, number: fromAbroad(code, dialled.slice(code.length)).slice(0, longest) } : unknown
}

const digitsOf = (text: string) => text.replace(/\D/g, '')
