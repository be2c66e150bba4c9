import { plainSigns } from '../texts/seen'
import { fitted, numberIn, withoutZeros } from './pasted'

/** An input field with its selection. `from` and `to` are equal without one. */
export interface Typed {
  text: string
  from: number
  to: number
  /** The user has typed a decimal point that the field doesn't take. The digits after it are ignored. */
  isBehindPoint?: boolean
}

/** How a field handles input. */
export interface Typing {
  /** Returns the field after a key press. Keys that it doesn't accept change nothing. */
  press(field: Typed, key: string): Typed
  /** Returns the value in a pasted text, or nothing if there is no clear one. */
  read(pasted: string): string | undefined
  /** Returns the finished text when the field loses focus: "0.5" for ".5". */
  tidy(text: string): string
}

export interface NumberTerms {
  /** 0 for whole numbers. */
  decimals: number
  /** The maximum number of characters. */
  longest?: number
  /** Whether the phone's region uses a decimal comma. */
  hasDecimalComma?: boolean
}

/** Handles a price or an amount. While the user types, the text may be incomplete: "", "007", "5.", ".5". */
export function typedNumber({ decimals, longest = 18, hasDecimalComma = false }: NumberTerms): Typing {
  const pattern = new RegExp(`^\\d*${decimals > 0 ? `(?:\\.\\d{0,${decimals}})?` : ''}$`)
  // With a decimal point a comma groups thousands, except where there are none: "0,5".
  const isPoint = (key: string, { text, from }: Typed) =>
    key === '.' || (key === ',' && (hasDecimalComma || longest < 4 || /^0*$/.test(text.slice(0, from))))

  return {
    press(field, key) {
      const char = plainSigns(key)
      if (isPoint(char, field))
        return decimals > 0 ? put(field, '.', fits) : { ...field, isBehindPoint: true }
      return /^\d$/.test(char) && !field.isBehindPoint ? put(field, char, fits) : field
    },
    read(pasted) {
      const number = numberIn(pasted, hasDecimalComma)
      return number && fitted(number, Math.max(0, decimals), longest)
    },
    tidy: (text) => (/\d/.test(text) ? withoutZeros(text) : ''),
  }

  function fits(text: string) {
    return text.length <= longest && pattern.test(text)
  }
}

/** Handles a UID, a code or a card number: only digits, with leading zeros. */
export const typedDigits = (maxLength: number): Typing => ({
  press(field, key) {
    const digit = plainSigns(key)
    return /^\d$/.test(digit) ? put(field, digit, (text) => text.length <= maxLength) : field
  },
  read: (pasted) => digitsIn(pasted, maxLength),
  tidy: (text) => text,
})

/** Returns the only such number in a text, also if its digits are grouped as on cards. Never returns part of a longer one. */
export function digitsIn(pasted: string, maxLength: number): string | undefined {
  const runs = plainSigns(pasted).match(/(?<!\d)\d{3,4}(?:(?:-|[^\S\n])\d{1,4})+(?!\d)|\d+/g) ?? []
  const numbers = runs.map((run) => run.replace(/\D/g, ''))
  const [found, ...others] =
    numbers.length > 1 ? numbers.filter(({ length }) => length === maxLength) : numbers
  return found && !others.length && found.length <= maxLength ? found : undefined
}

/** Inserts a key at the caret if the result is valid. */
export function put({ text, from, to }: Typed, key: string, fits: (text: string) => boolean): Typed {
  const newText = text.slice(0, from) + key + text.slice(to)
  return fits(newText)
    ? { text: newText, from: from + key.length, to: from + key.length }
    : { text, from, to }
}
