/*
 * Tests how the responses of both desks become common terms, and how limits are derived from them
 * and checked. The fixtures are converted once and shared by the tests: `house` has limits on the
 * sum for either side, `partners` limits a buyer's sum and a seller's quantity.
 */
import type { HouseTerms, PartnerTerms } from '@common/records/desks'
import { createDecimal } from '@common/numbers/decimal'
import { expect, test } from 'vitest'
import { boundsOf, houseTerms, partnerTerms, problemWith } from './terms'

/**
 * The units are lower case in the fixtures and upper case in the expected terms, so that
 * conversion is tested too.
 */
const coin = {
  unit: 'usdt',
  name: 'Tether',
  nameCn: '泰达币',
  buyPrice: 7.2,
  sellPrice: 7.1,
  quantityScale: 2,
}
const response: HouseTerms = {
  bankInfo: { bankCardNo: '' },
  coinList: [coin, { ...coin, unit: 'BTC' }],
  legalList: [{ unit: 'cny', minBuy: 100, maxBuy: 5000, minSell: 200, maxSell: 9000, quantityScale: 2 }],
  ctcBuyEnable: true,
  ctcSellEnable: false,
}
const house = houseTerms(response)
const partners = partnerTerms(
  {
    coinList: [{ ...coin, minCoinAmount: 10, maxCoinAmount: 1000 }],
    legalList: [
      {
        legalUnit: 'cny',
        legalName: 'Yuan',
        payMinCny: 100,
        payMaxCny: 5000,
        payMinCnyStr: '',
        payMaxCnyStr: '',
      },
    ],
  } satisfies PartnerTerms,
  'zh_CN',
)

test('offers one coin at the exchange’s own desk, and all coins of the partners', () => {
  expect(house.coins.map(({ unit }) => unit)).toEqual(['USDT'])
  // The chosen coin stays even if another one comes first in a later response.
  const reordered = { ...response, coinList: response.coinList.toReversed() }
  // Reversing puts BTC first, so USDT can only come from the choice passed in.
  expect(houseTerms(reordered, '', { coin: 'USDT' }).coins.map(({ unit }) => unit)).toEqual(['USDT'])
  expect([house.card, house.isOpen.seller]).toEqual([undefined, false])
  expect(partners.coins[0]?.name).toBe('泰达币')
  // Partner currencies come without a `quantityScale`, and the expected number of decimals is 0.
  expect(partners.currencies[0]).toMatchObject({ unit: 'CNY', name: 'Yuan', decimals: 0 })
})

// The limits themselves are allowed: a sum of exactly 100 passes, and so do 50 coins with a
// balance of 50. When several limits are broken, one is reported: 50.01 coins for 199 exceed the
// balance and miss the least sum of 200, and the balance wins. A partner's seller has no limit on
// the sum, so 99999 is fine.
test.each([
  ['house', 'buyer', 100, 13.88, undefined],
  ['house', 'buyer', 99.99, 13.88, 'sum min'],
  ['house', 'buyer', 5000.01, 694.44, 'sum max'],
  ['house', 'seller', 199, 50.01, 'quantity balance'],
  ['house', 'seller', 199, 28.02, 'sum min'],
  ['partners', 'buyer', 50, 6.94, 'sum min'],
  ['partners', 'seller', 99999, 50, undefined],
  ['partners', 'seller', 63.9, 9, 'quantity min'],
] as const)(
  'checks limits at the desk "%s" for a %s of %s for %s coins: %s',
  (desk, side, sum, quantity, problem) => {
    const { coins, currencies } = desk === 'house' ? house : partners
    // The last argument is the balance in coins; the buyer of 694.44 coins shows that it doesn't
    // hold back a purchase.
    const bounds = boundsOf(side, coins[0], currencies[0], 50)
    const found = problemWith({ sum: createDecimal(sum), quantity: createDecimal(quantity) }, bounds)
    expect(found && `${found.field} ${found.limit}`).toBe(problem)
  },
)
