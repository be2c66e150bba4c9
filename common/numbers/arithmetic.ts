import { movePoint, plainText } from './digits'

const decimalsOf = (value: number) => plainText(value).split('.')[1]?.length ?? 0
const scaled = (value: number, places: number) => Number(movePoint(plainText(value), places))

const operations = {
  add: (a: number, b: number, places: number) => (scaled(a, places) + scaled(b, places)) / 10 ** places,
  subtract: (a: number, b: number, places: number) => (scaled(a, places) - scaled(b, places)) / 10 ** places,
  multiply: (a: number, b: number) => {
    const [ofA, ofB] = [decimalsOf(a), decimalsOf(b)]
    return (scaled(a, ofA) * scaled(b, ofB)) / 10 ** (ofA + ofB)
  },
  divide: (a: number, b: number, places: number) => scaled(a, places) / scaled(b, places),
}

/** Arithmetic on ordinary numbers without the errors of binary fractions: 0.1 and 0.2 add up to 0.3. */
export function floatOperate(operation: keyof typeof operations, ...values: number[]): number | undefined {
  const operate = operations[operation]
  if (!operate || !values.length) return undefined
  return values.reduce((a, b) => operate(a, b, Math.max(decimalsOf(a), decimalsOf(b))))
}

export interface Bill {
  price: number | string | null | undefined
  unit: '億' | '萬' | ''
}

const rounded = (value: number) => Number(value.toFixed(2))

/** A large amount in hundreds of millions or, from a hundred thousand on, in ten thousands. */
export function toBillNoUnit(value: Bill['price']): Bill {
  const amount = Number(value)
  if (Math.abs(amount) > 1e8) return { price: rounded(amount / 1e8), unit: '億' }
  if (Math.abs(amount) > 1e5) return { price: rounded(amount / 1e4), unit: '萬' }
  return { price: amount === 0 || value == null ? value : rounded(amount), unit: '' }
}

/** The same as one text. `mode` 1 rounds it up to a whole number, another one down. */
export function toBill(value: Bill['price'], mode = 0): Bill['price'] {
  const { price, unit } = toBillNoUnit(value)
  if (typeof price !== 'number') return price
  const whole = mode === 1 ? Math.ceil(price) : mode ? Math.floor(price) : price
  return unit ? whole + unit : whole
}

/** Sorts the list, largest first, and gives its first element; 0 for anything that isn't a list. */
export function useMax<Row>(list: Row[], key?: keyof Row): Row | undefined
export function useMax(list: unknown, key?: string): unknown
export function useMax(list: unknown, key?: PropertyKey): unknown {
  if (!Array.isArray(list)) return 0
  const size = (row: unknown) => Number(key === undefined ? row : Reflect.get(Object(row), key))
  return list.sort((a, b) => size(b) - size(a))[0]
}

export function isPrinme(number: number): boolean {
  if (number <= 3) return number > 1
  for (let divisor = 2; divisor <= Math.sqrt(number); divisor++) if (number % divisor === 0) return false
  return true
}

/** The characters at the prime places of a text, counted from 0. */
export const prinme = (text?: string | null): string =>
  [...(text ?? '')].filter((_, place) => isPrinme(place)).join('')
