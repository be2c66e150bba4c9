/*
 * Checks how the terms of the form become the request for an ad: the side, the price or rate, the
 * payment methods and the fields that are known only from the ad being edited.
 */
import { createDecimal } from '@common/numbers/decimal'
import type { OwnAd } from '@common/records/c2c/ads'
import type { PaymentMethod } from '@common/records/c2c/paymentMethods'
import { expect, test } from 'vitest'
import { toRequest } from './fields'
import { newTerms, type Terms } from './terms'

const terms: Terms = { ...newTerms, side: 'seller', amount: '500', minOrder: '100', maxOrder: '3500' }
const methods = [
  { payType: 3, receiveId: 12 },
  { payType: 1, receiveId: 11 },
] as PaymentMethod[]

test('sends the entries of the form and keeps the other fields of the ad', () => {
  // The ad belongs to a buyer although the terms say seller. The expected direction 0 shows that
  // the side of the ad wins.
  const ad = { side: 'buyer', payTimeOutTime: 15, registerDayLimit: 7, tradeCountLimit: 3 } as OwnAd
  expect(toRequest({ ...terms, price: '7.1' }, createDecimal('7.1'), methods, ad)).toEqual({
    advertiseDirection: 0,
    coinUnit: 'USDT',
    frenchCurrency: 'CNY',
    priceType: 1,
    coinPrice: '7.1',
    orderAmount: '500',
    minLimit: '100',
    maxLimit: '3500',
    receiveIds: '11,12',
    handicapFlag: true,
    payTimeOutTime: 15,
    registerDayLimit: 7,
    tradeCountLimit: 3,
  })
})

// A rate of 2 percent is sent as the fraction 0.02, with a minus sign if it is below the market. A
// rate that is left over beside a fixed price isn't sent.
test.each([
  [
    { pricing: 'floating', rate: '2' },
    { priceType: 2, floatRate: '0.02' },
  ],
  [
    { pricing: 'floating', rate: '2', isBelow: true },
    { priceType: 2, floatRate: '-0.02' },
  ],
  [
    { pricing: 'fixed', rate: '2' },
    { priceType: 1, floatRate: undefined },
  ],
] as const)('sends the terms %o as %o', (change, fields) => {
  const sent = toRequest({ ...terms, ...change }, undefined, [])
  expect(sent).toMatchObject({ advertiseDirection: 1, ...fields })
})
