import { toDecimalOrZero, type Decimal } from '@common/numbers/decimal'
import type { EarnProduct } from '@common/records/earn'

/** The yearly rate as a fraction, including the promotion's extra. */
export const rateOf = ({ apy, apyGap }: Partial<Pick<EarnProduct, 'apy' | 'apyGap'>>): Decimal =>
  toDecimalOrZero(apy).plus(toDecimalOrZero(apyGap))

const roundHalfUp = 4

export const formatRate = (rate: Decimal): string =>
  `${rate.toDecimalPlaces(4, roundHalfUp).times(100).toFixed(2)}%`
