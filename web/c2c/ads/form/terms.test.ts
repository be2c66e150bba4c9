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
const good = { ...newTerms, price: '5', amount: '100', minOrder: '100', maxOrder: '500' }

test.each<[string, Partial<Terms>, string | undefined]>([
  ['that fit', {}, undefined],
  ['with a price 20 % above that of the coin', { price: '6' }, undefined],
  ['with one that is higher still', { price: '6.01' }, 'price'],
  ['with one that is too low', { price: '3.99' }, 'price'],
  ['without a price', { price: '' }, 'price'],
  ['without a rate', { pricing: 'floating' }, 'rate'],
  ['with a rate of nothing', { pricing: 'floating', rate: '0' }, undefined],
  ['with the lowest rate', { pricing: 'floating', rate: '5', isBelow: true }, undefined],
  ['with a rate that is too high', { pricing: 'floating', rate: '5.01' }, 'rate'],
  ['with too few coins', { amount: '9.99' }, 'amount'],
  ['that are worth more than an order may cost', { amount: '200.01' }, 'amount'],
  ['of a buyer who owns less', { amount: '60' }, undefined],
  ['of a seller who owns less', { amount: '60', side: 'seller' }, 'amount'],
  ['whose smallest order is too small', { minOrder: '99' }, 'minOrder'],
  ['whose smallest order costs more than all of it', { amount: '10', minOrder: '100' }, 'minOrder'],
  ['without a largest order', { maxOrder: '' }, 'maxOrder'],
  ['whose largest order is too large', { maxOrder: '1001' }, 'maxOrder'],
  ['whose limits are the wrong way round', { minOrder: '400', maxOrder: '300' }, 'minOrder'],
])('terms %s', (_, change, at) => {
  expect(problemWith({ ...good, ...change }, adLimitsFor(good, bounds(5, 50)))?.at).toBe(at)
})

test('what the exchange says nothing about bounds nothing', () => {
  const { coinSelectVOS, frenchCurrencyVOS, priceTypeSelectVOS } = bounds(5)
  const silent = {
    coinSelectVOS: coinSelectVOS.map(({ unit }) => ({ unit, cnyRate: null, minAdvertiseAmount: null })),
    frenchCurrencyVOS: frenchCurrencyVOS.map(({ name }) => ({ name, maxOrderFrenchCurrencyAmount: null })),
    priceTypeSelectVOS: priceTypeSelectVOS.map(({ type }) => ({ type, minFloatRate: null })),
  } as unknown as AdBounds
  expect(problemWith(good, adLimitsFor(good, silent))).toBeUndefined()
})

test('the prices that an ad may name are taken', () => {
  const adLimits = adLimitsFor(newTerms, bounds(7.204))
  const { min = '', max = '' } = problemWith({ ...good, price: '1' }, adLimits)?.values ?? {}
  expect([min, max]).toEqual(['5.77', '8.64'])
  for (const price of [min, max]) expect(problemWith({ ...good, price }, adLimits)?.at).not.toBe('price')
})

test('a floating price follows that of the coin, up and down', () => {
  const adLimits = adLimitsFor(newTerms, bounds(7))
  const floating = { ...newTerms, pricing: 'floating' as const }
  expect(String(priceOf({ ...floating, rate: '2' }, adLimits))).toBe('7.14')
  expect(String(priceOf({ ...floating, rate: '2', isBelow: true }, adLimits))).toBe('6.86')
  expect(String(priceOf({ ...floating, rate: '0.99' }, adLimits))).toBe('7.06')
})

test('limits are filled from price and amount, to the last cent, up to what one order may cost', () => {
  const adLimits = adLimitsFor(newTerms, bounds(7.2))
  const terms = { ...newTerms, price: '7.23' }
  expect(suggestLimits({ ...terms, amount: '100.5' }, adLimits)).toEqual({
    minOrder: '100',
    maxOrder: '726.61',
  })
  expect(suggestLimits({ ...terms, amount: '500' }, adLimits)?.maxOrder).toBe('1000')
  expect(suggestLimits({ ...terms, amount: '' }, adLimits)).toBeUndefined()
})

test('an ad’s own terms stand in their fields as a member would type them', () => {
  const ad = { coinPrice: '7.20000000', remainAmount: '50.00', minLimit: 100 } as OwnAd
  expect(termsOf(ad)).toMatchObject({ price: '7.2', amount: '50', minOrder: '100', maxOrder: '' })
})

test('the coins of one order are cut, and unknown without a price', () => {
  const adLimits = adLimitsFor(newTerms, bounds(7))
  const { coins } = summaryOf({ ...good, price: '7.3' }, adLimits)
  expect([coins.min, coins.max]).toEqual([createDecimal('13.69'), createDecimal('68.49')])
  expect(summaryOf({ ...good, price: '' }, adLimits).coins).toEqual({})
})
