/*
 * Checks which rate the fiat store uses and what it shows while it has none, with the test phone
 * answering the rate requests.
 */
import { beforeEach, expect, test } from 'vitest'
import type { TestPhone } from '@kit/testing'
import { testShell } from '../testing'
import { useFiatStore } from './fiat'
import { useRootStore } from './root'

let phone: TestPhone
beforeEach(() => void (phone = testShell()))

test('shows no value until the rate of the chosen currency is known', async () => {
  const root = useRootStore()
  const fiat = useFiatStore()
  expect(fiat.price(100, 2)).toBe('')

  const first = fiat.refresh()
  phone.http.last('/cny/usdt').answer({ code: 0, data: 7.1 })
  await first
  // 4.35 × 7.1 is 30.885, and the third decimal isn't rounded up.
  expect(fiat.price(4.35, 2)).toBe('¥30.88')

  root.setQuonCurrency('hkd')
  // Rates are kept per currency, so the one for CNY isn't used for HKD.
  expect(fiat.price(100, 2)).toBe('')
  root.setCurrencyRateList([{ fullName: 'HKD', rate: '7.8' }])
  expect(fiat.price(100, 2)).toBe('HK$780.00')
})

test('keeps the last rate after a failed request, and falls back to the rate list', async () => {
  const root = useRootStore()
  const fiat = useFiatStore()
  async function answer(body: unknown) {
    const done = fiat.refresh()
    phone.http.last('/usdt').answer(body)
    await done
    return fiat.rate
  }
  expect(await answer({ code: 500 })).toBeUndefined()
  root.setCurrencyRateList([{ fullName: 'CNY', rate: 7 }])
  expect(fiat.rate).toBe(7)
  // A fetched rate wins over the listed 7, and the failure after it leaves 7.2 in place.
  expect(await answer({ code: 0, data: 7.2 })).toBe(7.2)
  expect(await answer({ code: 500 })).toBe(7.2)
})
