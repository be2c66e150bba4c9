/*
 * Checks which offer is selected and when an order may continue, by changing the server's offers
 * between loads. All tests buy for 710, so the expected quantity shows which price was used. Time
 * is moved by replacing performance.now.
 */
import type { FastOffer } from '@common/backend/fastTrade'
import type { PaymentMethod, PayTypeOption, PayType } from '@common/records/c2c/paymentMethods'
import { expect, test, vi } from 'vitest'
import { keepSession } from '../../requests/session'
import { openScreen, testPage } from '../../testing'
import { useOffers } from './useOffers'

const partnerCoin = { unit: 'USDT', buyFeeRate: '0.002', quantityScale: 4 }

/**
 * Answers by URL: offers, payment methods, and partner terms for everything else. The returned
 * server object is read at each request, so a test can replace its offers later.
 */
async function open(fastOffers: Partial<FastOffer>[], groups: Partial<PayTypeOption>[] = []) {
  const server = { offers: fastOffers }
  testPage(({ url }) => ({
    body: {
      code: 0,
      data: url.includes('pay-info-list')
        ? server.offers
        : url.includes('pay-and-receive-list')
          ? groups
          : { coinList: [partnerCoin], legalList: [] },
    },
  }))
  keepSession({ token: 'T', id: 7 })
  const order = { direction: 0, coinUnit: 'USDT', amountType: 2, amount: '710', currentRate: '7.2' } as const
  const offers = openScreen(() => useOffers(order))
  await vi.waitFor(() => expect(offers.load.data).toBeDefined())
  return {
    offers,
    server,
    // The selected payment type and the coins for 710, the two things that a price change could
    // alter.
    shown: () => [offers.chosen.value?.payType, offers.quote.value.quantity?.toFixed()],
  }
}

test('keeps the recommended offer, and continues only at a price that the user has seen', async () => {
  const { offers, server, shown } = await open([
    { payType: 1, bestPrice: 7.15 },
    { payType: 2, bestPrice: 7.1, isOptimal: true },
  ])
  // The user has no payment methods here, so the cheapest offer is taken: 710 / 7.1 = 100.
  expect(shown()).toEqual([2, '100'])
  expect(await offers.confirmPrice()).toBe(true)

  // The other offer is now cheaper and recommended, but the selection must stay on type 2, where
  // 710 / 7.30 gives 97.26.
  server.offers = [
    { payType: 1, bestPrice: 7.15, isOptimal: true },
    { payType: 2, bestPrice: '7.30' },
  ]
  expect(await offers.confirmPrice()).toBe(false)
  expect(shown()).toEqual([2, '97.26'])
  // The new price hasn't been visible long enough.
  expect(await offers.confirmPrice()).toBe(false)
  // One second later the new price counts as seen, and a reload that finds it unchanged lets the
  // order continue.
  const now = performance.now()
  vi.spyOn(performance, 'now').mockReturnValue(now + 1000)
  expect(await offers.confirmPrice()).toBe(true)
  vi.restoreAllMocks()

  server.offers = server.offers.slice(0, 1)
  expect(await offers.confirmPrice()).toBe(false)
})

test('preselects the cheapest offer that the user has a payment method for', async () => {
  const own = (payType: PayType) => ({
    payType,
    receiveInfos: [{ receiveId: payType, payType } as PaymentMethod],
  })
  const offers = [
    { payType: 1, bestPrice: 7.15 },
    { payType: 2, bestPrice: 7.1, isOptimal: true },
    { payType: 3, bestPrice: 7.12 },
  ] as const
  // Type 2 is cheapest but has no payment method, so 7.12 wins over 7.15. 710 / 7.12 is 99.719…,
  // cut to 99.71.
  const { shown } = await open([...offers], [own(1), own(3)])
  expect(shown()).toEqual([3, '99.71'])
})

test('keeps a partner’s price while it is guaranteed', async () => {
  // The fee of 0.002 takes 0.2 of the 100 coins.
  const { offers, server, shown } = await open([{ payType: 1, bestPrice: 7.1, isChipPay: true }])
  expect(shown()).toEqual([1, '99.8'])
  // The higher price isn't noticed yet: within the guarantee confirmPrice agrees without
  // reloading.
  server.offers = [{ payType: 1, bestPrice: 7.2, isChipPay: true }]
  expect(await offers.confirmPrice()).toBe(true)
  expect(shown()).toEqual([1, '99.8'])

  // After 31 seconds the guarantee has run out, so confirmPrice reloads and finds 7.2.
  const now = performance.now()
  vi.spyOn(performance, 'now').mockReturnValue(now + 31_000)
  expect(await offers.confirmPrice()).toBe(false)
  vi.restoreAllMocks()
})
