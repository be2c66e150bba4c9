/*
 * Calculates with whole numbers: it shifts the decimal point of the operands to the right and
 * takes the powers of ten out of the result. Several values are combined from left to right, and
 * each step determines the decimals anew.
 */
import { shiftPoint, numberToText } from './digits'

const decimalsOf = (value: number) => numberToText(value).split('.')[1]?.length ?? 0
/**
 * Shifts the point within the text because a multiplication can bring the error back: 1.005 * 1000
 * gives 1004.9999999999999.
 */
const scaled = (value: number, decimals: number) => Number(shiftPoint(numberToText(value), decimals))

const operations = {
  add: (a: number, b: number, decimals: number) =>
    (scaled(a, decimals) + scaled(b, decimals)) / 10 ** decimals,
  subtract: (a: number, b: number, decimals: number) =>
    (scaled(a, decimals) - scaled(b, decimals)) / 10 ** decimals,
  multiply: (a: number, b: number) => {
    // Each factor is scaled by its own decimals: 0.1 * 0.2 becomes 1 * 2 / 10 ** 2, which is 0.02.
    const [decimalsA, decimalsB] = [decimalsOf(a), decimalsOf(b)]
    return (scaled(a, decimalsA) * scaled(b, decimalsB)) / 10 ** (decimalsA + decimalsB)
  },
  // Both sides are scaled alike, so the power of ten cancels out: 0.3 / 0.1 becomes 3 / 1.
  divide: (a: number, b: number, decimals: number) => scaled(a, decimals) / scaled(b, decimals),
}

/**
 * Calculates without the errors of binary fractions: 0.1 and 0.2 add up to 0.3. The charts use it, so they don't have to load
 * decimal.js.
 */
export function floatOperate(operation: keyof typeof operations, ...values: number[]): number | undefined {
  const operate = operations[operation]
  if (!operate || !values.length) return undefined
  return values.reduce((a, b) => operate(a, b, Math.max(decimalsOf(a), decimalsOf(b))))
}
