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

/** Gives every number and every text the two conversions as methods. Called once, as soon as the first screen stands. */
export function installNumberMethods(): void {
  const method = (convert: typeof toNumberString) => ({
    configurable: true,
    writable: true,
    value(this: number | string, ...how: Parameters<Conversions['toNumberString']>) {
      return convert(this, ...how)
    },
  })
  const methods = { toNumberString: method(toNumberString), toNumberFixed: method(toNumberFixed) }
  Object.defineProperties(Number.prototype, methods)
  Object.defineProperties(String.prototype, methods)
}
