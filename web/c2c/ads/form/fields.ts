import type { NewAd } from '@common/backend/c2c'
import type { Decimal } from '@common/numbers/decimal'
import type { OwnAd } from '@common/records/c2c/ads'
import type { PaymentMethod } from '@common/records/c2c/paymentMethods'
import { directionOf } from '@common/records/c2c/sides'
import { rateOf, type Terms } from './terms'

/** An ad as it is sent. What it says without a field in the form stays as it was. */
export const toRequest = (
  terms: Terms,
  price: Decimal | undefined,
  methods: readonly PaymentMethod[],
  ad?: OwnAd,
): Omit<NewAd, 'sendType' | 'verificationCode'> => ({
  // An ad never changes its side.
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
