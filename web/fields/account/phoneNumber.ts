import { insertKey, type InputRules } from '@common/numbers/inputRules'
import { normalizeDigits } from '@common/texts/cleanInput'
import { shallowRef } from 'vue'

export interface PhoneNumber {
  /** Without the dialling code, unless that is unknown. */
  number: string
  code?: string
}

/** Digits with common separators, and an optional "+". */
const numberPattern = /\+?[\s(]*\d(?:[\d().\-/\u2010-\u2015]|[^\S\n])*/g

/**
 * Finds the phone number in a pasted text: "Tel. +86 138 0000 0001", "tel:+86138…". Returns undefined unless there is
 * exactly one.
 */
export function findPhoneNumber(pasted: string): string | undefined {
  const found = (normalizeDigits(pasted).match(numberPattern) ?? [])
    .map(extractDigits)
    // Years and extensions are shorter, adjacent numbers longer.
    .filter((number) => /^(\+|00)?\d{5,15}$/.test(number))
  const international = found.filter((number) => /^(\+|00)/.test(number))
  const [number, ...others] = international.length ? international : found
  return others.length ? undefined : number
}

/** Splits off the dialling code once it is complete: "+86 138…", "0086 138…". `codes` are those of the exchange. */
export function parsePhoneNumber(text: string, codes: readonly string[]): PhoneNumber {
  const number = extractDigits(text)
  const [, sign = '', dialled = ''] = /^(\+|00)(.*)$/.exec(number) ?? []
  // "+1" can still become "+1684".
  if (!sign || codes.some((code) => code.length > dialled.length && code.startsWith(dialled)))
    return { number }
  const [code] = codes
    .filter((each) => dialled.startsWith(each))
    .sort((one, other) => other.length - one.length)
  return code ? { code, number: dialled.slice(code.length) } : { number }
}

const extractDigits = (text: string) => (/^[\s(]*\+/.test(text) ? '+' : '') + text.replace(/\D/g, '')

export const phoneInputRules = (read: (found: string) => string): InputRules => ({
  press: (field, key) => insertKey(field, normalizeDigits(key), (text) => /^\+?\d*$/.test(text)),
  read(pasted) {
    const found = findPhoneNumber(pasted)
    return found && read(found)
  },
  tidy: (text) => text,
})

const numberFormats = shallowRef<typeof import('@common/texts/phoneNumbers')>()

/** Call when the user starts typing a number. A failed load is repeated by the next call. */
export async function loadNumberFormats(): Promise<void> {
  numberFormats.value ??= await import('@common/texts/phoneNumbers').catch(() => undefined)
}

/** Adds "+" and the dialling code if the number is valid with it. `code` is that of the chosen country. */
export function toInternational(code: string, number: string): string {
  const digits = numberFormats.value?.toInternationalNumber(code, number)
  return digits ? `+${digits}` : number
}

/** A copied number may include a dialling code without the "+": "8613800000001". */
export function pastedToInternational(code: string, number: string): string {
  const full = toInternational(code, number)
  return full === number ? toInternational('', number) : full
}

export const toNational = (code: string, number: string): string =>
  numberFormats.value?.toNationalNumber(code, number) ?? number
