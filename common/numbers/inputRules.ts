import { normalizeDigits } from '../texts/cleanInput'
import { fitNumber, parsePastedNumber, trimLeadingZeros } from './pastedNumber'

/** `from` and `to` are equal without a selection. */
export interface InputState {
  text: string
  from: number
  to: number
  /** The user has typed a decimal point that the field doesn't take. The digits after it are ignored. */
  isBehindPoint?: boolean
}

export interface InputRules {
  /** Returns the field after a key press. Keys that it doesn't accept change nothing. */
  press(field: InputState, key: string): InputState
  /** Returns the value in a pasted text, or nothing if there is no clear one. */
  read(pasted: string): string | undefined
  /** Returns the finished text when the field loses focus: "0.5" for ".5". */
  tidy(text: string): string
}

export interface NumberInputOptions {
  decimals: number
  maxLength?: number
  hasDecimalComma?: boolean
}

/** Handles a price or an amount. While the user types, the text may be incomplete: "", "007", "5.", ".5". */
export function numberInput({
  decimals,
  maxLength = 18,
  hasDecimalComma = false,
}: NumberInputOptions): InputRules {
  const pattern = new RegExp(`^\\d*${decimals > 0 ? `(?:\\.\\d{0,${decimals}})?` : ''}$`)
  // With a decimal point a comma groups thousands, except where there are none: "0,5".
  const isPoint = (key: string, { text, from }: InputState) =>
    key === '.' || (key === ',' && (hasDecimalComma || maxLength < 4 || /^0*$/.test(text.slice(0, from))))

  return {
    press(field, key) {
      const char = normalizeDigits(key)
      if (isPoint(char, field))
        return decimals > 0 ? insertKey(field, '.', fits) : { ...field, isBehindPoint: true }
      return /^\d$/.test(char) && !field.isBehindPoint ? insertKey(field, char, fits) : field
    },
    read(pasted) {
      const number = parsePastedNumber(pasted, hasDecimalComma)
      return number && fitNumber(number, Math.max(0, decimals), maxLength)
    },
    tidy: (text) => (/\d/.test(text) ? trimLeadingZeros(text) : ''),
  }

  function fits(text: string) {
    return text.length <= maxLength && pattern.test(text)
  }
}

/** Handles a UID, a code or a card number: only digits, with leading zeros. */
export const digitInput = (maxLength: number): InputRules => ({
  press(field, key) {
    const digit = normalizeDigits(key)
    return /^\d$/.test(digit) ? insertKey(field, digit, (text) => text.length <= maxLength) : field
  },
  read: (pasted) => findDigits(pasted, maxLength),
  tidy: (text) => text,
})

/** Returns the only such number in a text, also if its digits are grouped as on cards. Never returns part of a longer one. */
export function findDigits(pasted: string, maxLength: number): string | undefined {
  const runs = normalizeDigits(pasted).match(/(?<!\d)\d{3,4}(?:(?:-|[^\S\n])\d{1,4})+(?!\d)|\d+/g) ?? []
  const numbers = runs.map((run) => run.replace(/\D/g, ''))
  const [found, ...others] =
    numbers.length > 1 ? numbers.filter(({ length }) => length === maxLength) : numbers
  return found && !others.length && found.length <= maxLength ? found : undefined
}

export function insertKey(
  { text, from, to }: InputState,
  key: string,
  fits: (text: string) => boolean,
): InputState {
  const newText = text.slice(0, from) + key + text.slice(to)
  return fits(newText)
    ? { text: newText, from: from + key.length, to: from + key.length }
    : { text, from, to }
}
