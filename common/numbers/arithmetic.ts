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
