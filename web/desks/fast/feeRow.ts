/*
 * Gives a list to spread into other rows: empty if the fee is missing or 0, otherwise one row.
 */
import { formatDecimal } from '@common/numbers'
import type { Decimal } from '@common/numbers/decimal'
import type { Translate } from '@common/texts/web'

export const feeRow = (t: Translate, fee: Decimal | undefined, coin: string) =>
  fee?.greaterThan(0) ? [{ name: t('shouxufei'), value: `${formatDecimal(fee)} ${coin}` }] : []
