/*
 * Checks the rules for the terms of an ad, the values derived from them and the way an existing ad
 * fills the form. `bounds` builds limits in the shape the exchange sends, `adLimitsFor` converts
 * them, and most tests change a few fields of valid or new terms to see the effect.
 */
import { createDecimal } from '@common/numbers/decimal'
import type { AdBounds, OwnAd } from '@common/records/c2c/ads'
import { expect, test } from 'vitest'
import {
  suggestLimits,
  newTerms,
  priceOf,
  problemWith,
  adLimitsFor,
  summaryOf,
  termsOf,
  type Terms,
} from './terms'

/**
 * Orders may cost 100 to 1000 CNY, and floating rates go from -5 to 5 percent. `cnyRate` is the
 * market price, and the balance only concerns sellers.
 */
const bounds = (cnyRate: number, balance = 1000): AdBounds => ({
  coinSelectVOS: [
    {
      unit: 'USDT',
      cnyRate,
      minAdvertiseAmount: 10,
      exchangeBalance: balance,
      lowestAdvertisePrice: cnyRate,
    },
  ],
  frenchCurrencyVOS: [{ name: 'CNY', minOrderFrenchCurrencyAmount: 100, maxOrderFrenchCurrencyAmount: 1000 }],
  priceTypeSelectVOS: [{ type: 2, typeName: '', minFloatRate: -0.05, maxFloatRate: 0.05 }],
})
/**
 * 100 coins at a price of 5 make a total of 500, the same as the maximum order. The side is the
 * buyer's, taken from `newTerms`.
 */
const validTerms = { ...newTerms, price: '5', amount: '100', minOrder: '100', maxOrder: '500' }

// The market price is 5, so fixed prices from 4 to 6 pass. The largest order of 1000 allows 200
// coins at that price, and a balance of 50 stops a seller with 60. An amount of 10 coins is worth
// 50, which is less than a minimum order of 100.
test.each<[string, Partial<Terms>, string | undefined]>([
  ['accepts valid terms', {}, undefined],
  ['accepts a price 20 % above the market', { price: '6' }, undefined],
  ['rejects a higher price', { price: '6.01' }, 'price'],
  ['rejects a price more than 20 % below the market', { price: '3.99' }, 'price'],
  ['requires a price', { price: '' }, 'price'],
  ['requires a rate', { pricing: 'floating' }, 'rate'],
  ['accepts a rate of zero', { pricing: 'floating', rate: '0' }, undefined],
  ['accepts the lowest rate', { pricing: 'floating', rate: '5', isBelow: true }, undefined],
  ['rejects a rate above the limit', { pricing: 'floating', rate: '5.01' }, 'rate'],
  ['rejects too few coins', { amount: '9.99' }, 'amount'],
  ['rejects an amount worth more than the largest order', { amount: '200.01' }, 'amount'],
  ['lets buyers offer more than they own', { amount: '60' }, undefined],
  ['rejects sellers who own too little', { amount: '60', side: 'seller' }, 'amount'],
  ['rejects a minimum order below the limit', { minOrder: '99' }, 'minOrder'],
  ['rejects a minimum order above the total', { amount: '10', minOrder: '100' }, 'minOrder'],
  ['requires a maximum order', { maxOrder: '' }, 'maxOrder'],
  ['rejects a maximum order above the limit', { maxOrder: '1001' }, 'maxOrder'],
  ['rejects a minimum order above the maximum', { minOrder: '400', maxOrder: '300' }, 'minOrder'],
])('%s', (_, change, at) => {
  // The limits depend on the coin and the currency only, which no case changes, so the unchanged
  // terms can be used for them.
  expect(problemWith({ ...validTerms, ...change }, adLimitsFor(validTerms, bounds(5, 50)))?.field).toBe(at)
})

test('accepts everything when the exchange sends no limits', () => {
  const { coinSelectVOS, frenchCurrencyVOS, priceTypeSelectVOS } = bounds(5)
  // Some limits are `null` and others left out, as both have to count as missing. The type allows
  // neither here, hence the cast.
  const withoutLimits = {
    coinSelectVOS: coinSelectVOS.map(({ unit }) => ({ unit, cnyRate: null, minAdvertiseAmount: null })),
    frenchCurrencyVOS: frenchCurrencyVOS.map(({ name }) => ({ name, maxOrderFrenchCurrencyAmount: null })),
    priceTypeSelectVOS: priceTypeSelectVOS.map(({ type }) => ({ type, minFloatRate: null })),
  } as unknown as AdBounds
  expect(problemWith(validTerms, adLimitsFor(validTerms, withoutLimits))).toBeUndefined()
})

test('accepts the limits that a price error shows', () => {
  const adLimits = adLimitsFor(newTerms, bounds(7.204))
  const { min = '', max = '' } = problemWith({ ...validTerms, price: '1' }, adLimits)?.values ?? {}
  // The exact limits are 7.204 × 0.8 = 5.7632 and 7.204 × 1.2 = 8.6448. Rounding to the nearest
  // cent would show 5.76, which the check itself rejects.
  expect([min, max]).toEqual(['5.77', '8.64'])
  for (const price of [min, max])
    expect(problemWith({ ...validTerms, price }, adLimits)?.field).not.toBe('price')
})

test('calculates floating prices above and below the market price', () => {
  const adLimits = adLimitsFor(newTerms, bounds(7))
  const floating = { ...newTerms, pricing: 'floating' as const }
  expect(String(priceOf({ ...floating, rate: '2' }, adLimits))).toBe('7.14')
  expect(String(priceOf({ ...floating, rate: '2', isBelow: true }, adLimits))).toBe('6.86')
  // 7 × 1.0099 is 7.0693, which rounding to the nearest cent would turn into 7.07.
  expect(String(priceOf({ ...floating, rate: '0.99' }, adLimits))).toBe('7.06')
})

test('suggests limits up to the total, and at most the largest order', () => {
  const adLimits = adLimitsFor(newTerms, bounds(7.2))
  const terms = { ...newTerms, price: '7.23' }
  // 100.5 × 7.23 is 726.615, and the suggestion must not round it up above the total. The 500
  // coins below are worth 3615, so the largest order of 1000 applies.
  expect(suggestLimits({ ...terms, amount: '100.5' }, adLimits)).toEqual({
    minOrder: '100',
    maxOrder: '726.61',
  })
  expect(suggestLimits({ ...terms, amount: '500' }, adLimits)?.maxOrder).toBe('1000')
  expect(suggestLimits({ ...terms, amount: '' }, adLimits)).toBeUndefined()
})

test('fills the form without trailing zeros', () => {
  // The ad has no `maxLimit`, which has to give an empty field.
  const ad = { coinPrice: '7.20000000', remainAmount: '50.00', minLimit: 100 } as OwnAd
  expect(termsOf(ad)).toMatchObject({ price: '7.2', amount: '50', minOrder: '100', maxOrder: '' })
})

test('truncates the coins per order, and omits them without a price', () => {
  const adLimits = adLimitsFor(newTerms, bounds(7))
  const { coins } = summaryOf({ ...validTerms, price: '7.3' }, adLimits)
  // 100 / 7.3 is 13.698… and 500 / 7.3 is 68.493…, so the first value shows that the digits are
  // cut off and not rounded.
  expect([coins.min, coins.max]).toEqual([createDecimal('13.69'), createDecimal('68.49')])
  expect(summaryOf({ ...validTerms, price: '' }, adLimits).coins).toEqual({})
})
