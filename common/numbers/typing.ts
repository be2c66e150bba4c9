import { plainSigns } from '../texts/seen'
import { fitted, numberIn, withoutZeros } from './pasted'

/** A field that the user types into: its text, and what is selected in it. Without a selection that is the caret. */
export interface Typed {
  text: string
  from: number
  to: number
  /** He has just typed a point that there is no room for. The digits that follow it were meant as decimals. */
  isBehindPoint?: boolean
}

/** What a field makes of what people do in it. */
export interface Typing {
  /** The field after one more key: it adds what it says, at the caret, or nothing. */
  press(field: Typed, key: string): Typed
  /** What a pasted text gives in place of what was there; nothing when that can't be told. */
  read(pasted: string): string | undefined
  /** What stands there, without what was only on its way to it. */
  tidy(text: string): string
}

export interface NumberTerms {
  /** 0 for whole numbers. */
  decimals: number
  /** Characters that the field takes. */
  longest?: number
  /** Does the phone's region write a comma before decimals? */
  hasDecimalComma?: boolean
}

/** A price or an amount. While it is typed it may be unfinished: "", "007", "5.", ".5". */
export function typedNumber({ decimals, longest = 18, hasDecimalComma = false }: NumberTerms): Typing {
  const shape = new RegExp(`^\\d*${decimals > 0 ? `(?:\\.\\d{0,${decimals}})?` : ''}$`)
  // Elsewhere a comma groups thousands, if there can be any: "0,5" has none.
  const isPoint = (key: string, { text, from }: Typed) =>
    key === '.' || (key === ',' && (hasDecimalComma || longest < 4 || /^0*$/.test(text.slice(0, from))))

  return {
    press(field, key) {
      const sign = plainSigns(key)
      if (isPoint(sign, field))
        return decimals > 0 ? put(field, '.', fits) : { ...field, isBehindPoint: true }
      return /^\d$/.test(sign) && !field.isBehindPoint ? put(field, sign, fits) : field
    },
    read(pasted) {
      const number = numberIn(pasted, hasDecimalComma)
      return number && fitted(number, Math.max(0, decimals), longest)
    },
    tidy: (text) => (/\d/.test(text) ? withoutZeros(text) : ''),
  }

  function fits(text: string) {
    return text.length <= longest && shape.test(text)
  }
}

/** A uid, a code or the number of a card: digits and nothing else, and each of them counts. */
export const typedDigits = (longest: number): Typing => ({
  press(field, key) {
    const digit = plainSigns(key)
    return /^\d$/.test(digit) ? put(field, digit, (text) => text.length <= longest) : field
  },
  read: (pasted) => digitsIn(pasted, longest),
  tidy: (text) => text,
})

/** The one number of that kind in a text, also when it is written in groups, as on cards. Never a part of a longer one. */
export function digitsIn(pasted: string, longest: number): string | undefined {
  const runs = plainSigns(pasted).match(/(?<!\d)\d{3,4}(?:(?:-|[^\S\n])\d{1,4})+(?!\d)|\d+/g) ?? []
  const numbers = runs.map((run) => run.replace(/\D/g, ''))
  const [found, ...others] = numbers.length > 1 ? numbers.filter(({ length }) => length === longest) : numbers
  return found && !others.length && found.length <= longest ? found : undefined
}

/** Puts a key where the caret is, if what comes of it will do. */
export function put({ text, from, to }: Typed, key: string, fits: (text: string) => boolean): Typed {
  const next = text.slice(0, from) + key + text.slice(to)
  return fits(next) ? { text: next, from: from + key.length, to: from + key.length } : { text, from, to }
}
