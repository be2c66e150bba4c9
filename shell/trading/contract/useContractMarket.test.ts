/*
 * Checks that a contract's funding rate survives price updates that carry none. The page loads its
 * first prices from the answered trade-init request, then receives tickers over the swap-ws
 * socket, and the test compares last price and funding after each step.
 */
import { topics } from '@common/backend/markets'
import { showPageWith } from '@kit/screen/testing'
import { expect, test } from 'vitest'
import { shallowRef } from 'vue'
import { sayOf, testShell } from '../../testing'
import { useContractMarket } from './useContractMarket'

test("keeps the funding rate when tickers don't include it", async () => {
  const phone = testShell()
  let contract: ReturnType<typeof useContractMarket> | undefined
  const screen = showPageWith(() => (contract = useContractMarket(shallowRef('BTC/USDT'))))
  const shownPrices = () => [contract?.prices.value?.last, contract?.prices.value?.funding]
  await expect.poll(() => phone.http.requests.length).toBeGreaterThan(0)
  const terms = { id: 7, symbol: 'BTC/USDT', shareNumber: 0.001, priceScale: 1, openFee: 0.0005 }
  const start = { ...terms, price: 500, close: 501, feePercent: 0.0001, orderBook: { bid: [], ask: [] } }
  phone.http.last('trade-init').answer({ code: 0, data: start })
  await expect.poll(shownPrices).toEqual([500, 0.0001])

  phone.sockets.last('swap-ws').open()
  const receiveTicker = (usdRate: number, feePercent?: number) =>
    sayOf(phone, topics.thumb('swap'), { symbol: 'BTC/USDT', usdRate, close: usdRate, feePercent })
  // Without feePercent only the price moves, from 500 to 510, and funding stays 0.0001; the next
  // ticker carries -0.0002 and replaces it.
  receiveTicker(510)
  expect(shownPrices()).toEqual([510, 0.0001])
  receiveTicker(520, -0.0002)
  await expect.poll(shownPrices).toEqual([520, -0.0002])
  screen.unmount()
})
