import { formatDecimal } from '@common/numbers'
import type { BoxPrize } from '@common/records/rewards'

/** What a box held, in words: coins, or coupons with their purpose and their number. */
export function prizeText(prize: BoxPrize, withoutLimit: string): string {
  const { relationType, awardAmount, coinUnit, quotaType, tickerTypeName = '', awardQuantity = 1 } = prize
  const amount = `${formatDecimal(awardAmount)} ${coinUnit}`
  if (relationType === 2) return amount
  return `${quotaType === 2 ? withoutLimit : amount} ${tickerTypeName} × ${awardQuantity}`
}

export const isCoupon = ({ relationType }: BoxPrize): boolean => relationType === 1
