/*
 * Makes the exact number conversions callable as methods on any number or text. The global
 * declaration tells TypeScript about them, but they exist only after installNumberMethods has run.
 */
import type { RoundingMode } from '../numbers/digits'
import { toNumberFixed, toNumberString } from '../numbers/exact'

interface Conversions {
  toNumberString(decimals?: number | string | null, mode?: RoundingMode, separated?: boolean): string
  toNumberFixed(decimals?: number | string | null, mode?: RoundingMode, separated?: boolean): string
}

declare global {
  interface Number extends Conversions {}
  interface String extends Conversions {}
}

/** Adds two methods to all numbers and texts. Outside callers rely on them. */
export function installNumberMethods(): void {
  // `enumerable` is left out and so is false, which hides the methods from for...in loops. Being
  // configurable, they can be defined again by a second installation without an error.
  const method = (convert: typeof toNumberString) => ({
    configurable: true,
    writable: true,
    // This must not be an arrow function, since `this` is the value to convert.
    value(this: number | string, ...args: Parameters<Conversions['toNumberString']>) {
      return convert(this, ...args)
    },
  })
  const methods = { toNumberString: method(toNumberString), toNumberFixed: method(toNumberFixed) }
  Object.defineProperties(Number.prototype, methods)
  Object.defineProperties(String.prototype, methods)
}
