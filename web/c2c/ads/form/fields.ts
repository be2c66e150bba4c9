import type { NewAd } from '@common/backend/c2c'
import type { Decimal } from '@common/numbers/decimal'
import type { OwnAd } from '@common/records/c2c/ads'
import type { PaymentMethod } from '@common/records/c2c/paymentMethods'
import { directionOf } from '@common/records/c2c/sides'
import { rateOf, type Terms } from './terms'

/** Fields that the form doesn't show keep their values. */
export const toRequest = (
  terms: Terms,
  price: Decimal | undefined,
  methods: readonly PaymentMethod[],
  ad?: OwnAd,
): Omit<NewAd, 'sendType' | 'verificationCode'> => ({
  advertiseDirection: directionOf(ad?.side ?? terms.side),
  coinUnit: terms.coin,
  frenchCurrency: terms.currency,
  priceType: terms.pricing === 'fixed' ? 1 : 2,
  coinPrice: price?.toFixed(),
  floatRate: terms.pricing === 'floating' ? rateOf(terms)?.div(100).toFixed() : undefined,
  orderAmount: terms.amount,
  minLimit: terms.minOrder,
  maxLimit: terms.maxOrder,
  receiveIds: methods
    .toSorted((a, b) => a.payType - b.payType)
    .map(({ receiveId }) => receiveId)
    .join(),
  handicapFlag: true,
  payTimeOutTime: ad?.payTimeOutTime,
  registerDayLimit: ad?.registerDayLimit,
  tradeCountLimit: ad?.tradeCountLimit,
  remark: ad?.remark,
})
