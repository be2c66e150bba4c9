import { insertKey, type InputRules } from '@common/numbers/inputRules'
import { normalizeDigits } from '@common/texts/cleanInput'
import { shallowRef } from 'vue'

export interface PhoneNumber {
  /** Without its dialling code, unless that one isn't known. */
  number: string
  /** The dialling code, if it was part of the text. */
  code?: string
}

/** Digits as people group them, from a "+" on if there is one. */
const written = /\+?[\s(]*\d(?:[\d().\-/\u2010-\u2015]|[^\S\n])*/g

/**
 * The number that stands in a pasted text, wherever it stands there: "Tel. +86 138 0000 0001", "tel:+86138…". Nothing when
 * there are several of them or none, and never a part of one.
 */
export function phoneIn(pasted: string): string | undefined {
  const found = (normalizeDigits(pasted).match(written) ?? [])
    .map(digitsOf)
    // Years and extensions are shorter, two numbers in one longer.
    .filter((number) => /^(\+|00)?\d{5,15}$/.test(number))
  const international = found.filter((number) => /^(\+|00)/.test(number))
  const [number, ...others] = international.length ? international : found
  return others.length ? undefined : number
}

/**
 * Parts a number from its dialling code, as soon as that was typed: "+86 138…", "0086 138…". `codes` are those that
 * the exchange knows.
 */
export function readNumber(text: string, codes: readonly string[]): PhoneNumber {
  const number = digitsOf(text)
  const [, sign = '', dialled = ''] = /^(\+|00)(.*)$/.exec(number) ?? []
  // "+1" may still become "+1684".
  if (!sign || codes.some((code) => code.length > dialled.length && code.startsWith(dialled)))
    return { number }
  const [code] = codes
    .filter((each) => dialled.startsWith(each))
    .sort((one, other) => other.length - one.length)
  return code ? { code, number: dialled.slice(code.length) } : { number }
}

const digitsOf = (text: string) => (/^[\s(]*\+/.test(text) ? '+' : '') + text.replace(/\D/g, '')

/** A number is typed digit by digit, behind a "+" if it begins with its dialling code. */
export const typedPhone = (read: (found: string) => string): InputRules => ({
  press: (field, key) => insertKey(field, normalizeDigits(key), (text) => /^\+?\d*$/.test(text)),
  read(pasted) {
    const found = phoneIn(pasted)
    return found && read(found)
  },
  tidy: (text) => text,
})

/** How numbers are written in each country. Until that is there, a number stays as it was typed. */
const countries = shallowRef<typeof import('@common/texts/phoneNumbers')>()

/** Called when a number is begun. Without a network the next call asks again. */
export async function learnNumbers(): Promise<void> {
  countries.value ??= await import('@common/texts/phoneNumbers').catch(() => undefined)
}

/** With a "+" and its dialling code where a number is called so; `code` is that of the chosen country. */
export function inFull(code: string, number: string): string {
  const digits = countries.value?.toInternationalNumber(code, number)
  return digits ? `+${digits}` : number
}

/** A number that was copied without its "+" may be from elsewhere: "8613800000001". */
export function copiedInFull(code: string, number: string): string {
  const full = inFull(code, number)
  return full === number ? inFull('', number) : full
}

/** As it follows the dialling code, for a caller from abroad. */
export const fromAbroad = (code: string, number: string): string =>
  countries.value?.toNationalNumber(code, number) ?? number
