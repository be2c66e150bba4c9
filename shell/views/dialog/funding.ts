import { createDecimal } from '@common/numbers/decimal'

/** In percent without trailing zeros: 0.0001 is "0.01". */
export const formatFundingRate = (rate: number | string | undefined): string =>
  createDecimal(rate || 0)
    .times(100)
    .toDecimalPlaces(6, 4)
    .toFixed()
