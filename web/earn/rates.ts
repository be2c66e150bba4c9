import { toDecimalOrZero, type Decimal } from '@common/numbers/decimal'
import type { EarnProduct } from '@common/records/earn'

/** The yearly rate as a fraction, including the promotion's extra. */
export const rateOf = ({ apy, apyGap }: Partial<Pick<EarnProduct, 'apy' | 'apyGap'>>): Decimal =>
  toDecimalOrZero(apy).plus(toDecimalOrZero(apyGap))

const halfUp = 4

/** "5.42%" */
export const percent = (rate: Decimal): string => `${rate.toDecimalPlaces(4, halfUp).times(100).toFixed(2)}%`
