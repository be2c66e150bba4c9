import type { Ad } from '@common/records/c2c/ads'
import type { PayType } from '@common/records/c2c/paymentMethods'

/** Some may be newer than this app: see `payTypeLabel`. */
export const payTypesOf = ({ payTypes = '' }: Pick<Ad, 'payTypes'>): PayType[] =>
  [...new Set(payTypes.split(','))].map(Number).filter((payType): payType is PayType => payType > 0)
