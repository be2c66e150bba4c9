/*
 * Checks the request that a drafted order sends from the house desk. The order endpoints answer
 * with a failure on purpose, since only the sent fields matter here. One case types money and the
 * other coins, so each amount is calculated once.
 */
import { expect, test, vi } from 'vitest'
import { testMemberPage } from '../../verification/testing'
import { openScreen } from '../../testing'
import type { Draft } from './saveDraft'
import { houseTerms } from './terms'
import { usePlaceHouseOrder } from './usePlaceHouseOrder'

const terms = {
  coinList: [{ unit: 'USDT', buyPrice: 7.2, sellPrice: 7.1, quantityScale: 2 }],
  legalList: [{ unit: 'CNY', minBuy: 100, maxBuy: 5000, minSell: 100, maxSell: 5000, quantityScale: 2 }],
  ctcBuyEnable: true,
  ctcSellEnable: true,
}

// 720 / 7.2 gives 100 coins for the purchase, and 50 × 7.1 gives 355 for the sale. Only a sale
// carries a `bankId`.
test.each([
  [
    'purchase for ¥720',
    'buyer',
    'buy',
    { field: 'sum', text: '720' },
    { coinAmount: '100', legalAmount: '720' },
  ],
  [
    'sale of 50 USDT',
    'seller',
    'sell',
    { field: 'quantity', text: '50' },
    { coinAmount: '50', legalAmount: '355', bankId: '4' },
  ],
] as const)('sends a %s with the displayed amounts', async (_, side, path, typed, fields) => {
  const sent = testMemberPage({
    '/otc/ctcOrder/ctc-config': { code: 0, data: terms },
    '/otc/ctcOrder/user-bank': { code: 0, data: { id: 4, bankCardNo: '6222' } },
    '/otc/ctcOrder': { code: 1, msg: 'No' },
  })
  const draft: Draft = { terms: houseTerms(terms), side, typed }
  const { placeOrder, card } = openScreen(() => usePlaceHouseOrder(draft))
  // The card loads separately; an order placed before its arrival would have an empty `bankId`.
  if (side === 'seller') await vi.waitUntil(() => card.value)
  void placeOrder()
  await vi.waitFor(async () => expect(await sent(`/otc/ctcOrder/${path}`)).toHaveLength(1))
  expect(await sent(`/otc/ctcOrder/${path}`)).toMatchObject([
    { coinUnit: 'USDT', legalUnit: 'CNY', ...fields },
  ])
})
