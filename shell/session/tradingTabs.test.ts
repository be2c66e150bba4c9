/*
 * Checks what becomes of the stored pair, the coupon and the tab when a trading tab is opened from
 * elsewhere. Each test replaces `switchTab` with a spy, answers the faked symbol request and then
 * reads the spy or the device storage.
 */
import { pages } from '@kit'
import { shownWaiting } from '@kit/screen/notices'
import { expect, test, vi } from 'vitest'
import { testShell } from '../testing'
import { showContract, showSpot } from './tradingTabs'

const terms = { coinSymbol: 'ETH', baseSymbol: 'USDT', priceScale: 2, coinScale: 4 }

test.each([
  ['a pair that the exchange knows', 'eth_usdt', terms, 'ETH/USDT'],
  ['no pair that the exchange doesn’t know', 'Call 6666', { code: 500, msg: 'no such pair' }, 'BTC/USDT'],
])('the spot tab shows %s', async (_, coin, response, pair) => {
  // The stored pair differs from the requested one, so the second case shows that the tab still
  // opens after a refusal, on the pair that was there before.
  const phone = testShell({ stored: { spot_symbol: 'BTC/USDT' } })
  phone.http.onRequest = (request) => request.answer(response)
  const switchTab = vi.spyOn(pages, 'switchTab').mockReturnValue()
  showSpot(coin)
  await vi.waitFor(() => expect(switchTab).toHaveBeenCalledOnce())
  expect(phone.storage.get('spot_symbol')).toBe(pair)
  vi.restoreAllMocks()
})

test('doesn’t switch tabs when the user has left before the pair is checked', async () => {
  const phone = testShell()
  const switchTab = vi.spyOn(pages, 'switchTab').mockReturnValue()
  const current = vi.spyOn(pages, 'current').mockReturnValue('/pages/exchange/browser')
  showSpot('sol_usdt')
  current.mockReturnValue('/pages/home/home')
  phone.http.last('symbol-info').answer({ ...terms, coinSymbol: 'SOL' })
  // After `waiting.close()` the code runs on without another await, so once the notice is gone a
  // wrong switch would already have happened.
  await vi.waitFor(() => expect(shownWaiting.value).toBeUndefined())
  expect(switchTab).not.toHaveBeenCalled()
  vi.restoreAllMocks()
})

test('stores a coupon only when the contract tab opens', async () => {
  const phone = testShell()
  const coupon = () => phone.storage.get('contract_couponNo')
  const switchTab = vi.spyOn(pages, 'switchTab').mockReturnValue()
  showContract('ETH/USDT', 'C7')
  expect(coupon()).toBeFalsy()
  // The first test has made ETH/USDT known for spot, but the markets are kept apart, so the
  // contract tab still sends a request here.
  phone.http.last('symbol-info').answer(terms)
  await vi.waitFor(() => expect(switchTab).toHaveBeenCalledOnce())
  expect(coupon()).toBe('C7')
  vi.restoreAllMocks()
})
