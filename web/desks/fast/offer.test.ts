/*
 * Checks the calculations behind fast trades: quotes with and without a partner's fee, the choice
 * of the best offer, the preparation of offers with payment methods, and the masking of account
 * numbers. Partners differ from users in that their terms bring a fee and whole sums of money,
 * which changes both the amounts and the comparison of prices.
 */
import type { FastOffer } from '@common/backend/fastTrade'
import { expect, test } from 'vitest'
import { findBestOffer, quoteFor, maskAccountNo, type Offer, prepareOffers } from './offer'

// Type 1 is an amount of coins and type 2 one of money. 33.33 × 7.1 is 236.643, quoted as 236.64.
test.each([
  [2, '710', '710', '100'],
  [1, '100', '710', '100'],
  [2, '710.', '710', '100'],
  [1, '33.33', '236.64', '33.33'],
] as const)('quotes amount type %s of %s as ¥%s for %s coins', (amountType, amount, sum, quantity) => {
  const quote = quoteFor('buyer', { amountType, amount }, '7.1')
  expect([quote.sum?.toFixed(), quote.quantity?.toFixed()]).toEqual([sum, quantity])
})

test('quotes only the typed amount without a price', () => {
  expect(quoteFor('buyer', { amountType: 2, amount: '710' }, undefined).quantity).toBeUndefined()
})

const partner = { fee: { buyer: '0.002', seller: '0.002' }, decimals: 2 }
// In the first case, 100 coins after the fee need 100 / 0.998 × 7.179 = 719.34, rounded up to 720.
// That buys 100.29 coins, and the fee of 0.2006 is rounded up to 0.21, which leaves 100.08. In the
// sale the fee comes off first: 99.8 × 7.179 = 716.46, rounded down to 716.
test.each([
  ['buyer', { amountType: 1, amount: '100' }, '720', '100.08', '0.21'],
  ['buyer', { amountType: 2, amount: '717.80' }, '717', '99.67', '0.2'],
  ['seller', { amountType: 1, amount: '100' }, '716', '100', '0.2'],
] as const)(
  'quotes a %s a partner’s price for %o, after the fee',
  (side, orderAmount, sum, quantity, fee) => {
    const quote = quoteFor(side, orderAmount, '7.179', partner)
    expect([quote.sum?.toFixed(), quote.quantity?.toFixed(), quote.fee?.toFixed()]).toEqual([
      sum,
      quantity,
      fee,
    ])
  },
)

test.each([
  ['buyer', '7.15', '7.16', 2],
  ['buyer', '7.14', '7.16', 1],
  ['seller', '7.16', '7.15', 2],
  ['seller', '7.17', '7.15', 1],
] as const)(
  'recommends to a %s, with a partner at %s and a user at %s, payment type %s',
  (side, ...prices) => {
    const [ofPartner, ofMember, best] = prices
    const offers = [
      { payType: 1, bestPrice: ofPartner, isOptimal: true, partner },
      { payType: 2, bestPrice: ofMember },
    ] as Offer[]
    expect(findBestOffer(side, offers)?.payType).toBe(best)
  },
)

test('uses only the stored card for sales to partners', () => {
  const sale = { payType: 1, payTypeName: 'Bank card', isChipPay: true } as FastOffer
  const own = { side: 'seller', groups: [], card: { bankCardNo: '6222020000000002' } } as const
  expect(prepareOffers([sale], own, partner)[0]?.methods[0]?.payAccountNo).toBe('6222020000000002')
  // Without the partner's terms the stored card isn't used, and a sale without a payment method is
  // dropped.
  expect(prepareOffers([sale], own)).toEqual([])
})

test('puts the recommended offer first and adds the user’s payment methods', () => {
  const offer = (payType: 1 | 2 | 3, isOptimal = false) => ({ payType, isOptimal }) as FastOffer
  const card = {
    receiveId: 7,
    payType: 1 as const,
    payTypeName: '',
    payLogo: '',
    realName: '',
    frenchCurrency: '',
  }
  const groups = [{ payType: 1 as const, payTypeName: '', payLogo: '', receiveInfos: [card] }]
  // The other offers keep their order. Purchases keep offers without a method, unlike the sale
  // above.
  const offers = prepareOffers([offer(3), offer(1), offer(2, true)], { side: 'buyer', groups })
  expect(offers.map(({ payType, methods }) => [payType, methods.length])).toEqual([
    [2, 0],
    [3, 0],
    [1, 1],
  ])
})

// Nine characters are enough to show four at each end; with eight, only the last two are shown.
test.each([
  ['6222020000000001', '6222****0001'],
  ['123456789', '1234****6789'],
  ['12345678', '****78'],
  ['', '****'],
])('masks %s as %s', (number, shown) => {
  expect(maskAccountNo(number)).toBe(shown)
})
