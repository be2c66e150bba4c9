/*
 * Runs the accounts store on a test phone whose requests are answered by hand. A new shell with a
 * member and a currency is set up before each test. `refresh` starts a load, answers the latest
 * request of each path and waits until the totals are stored, and `shownTotals` reads the totals
 * as strings, in the order cash, contract, financial, all.
 */
import { payments } from '@common/backend/payments'
import type { TestPhone } from '@kit/testing'
import { beforeEach, expect, test } from 'vitest'
import { nextTick } from 'vue'
import { call } from '../requests/exchange'
import { useRootStore } from '../session/root'
import { useUserStore } from '../session/user'
import { testShell } from '../testing'
import { useAccounts } from './accounts'

const member = { id: 1, uid: 'A' }
let phone: TestPhone

function startWith(stored: Record<string, string> = {}) {
  phone = testShell({ stored })
  const root = useRootStore()
  root.setQuonCurrency('cny')
  useUserStore().setQuonUserInfo(member)
  return { root, accounts: useAccounts() }
}
beforeEach(() => void startWith())

const coin = (unit: string, balance: string) => ({ coinId: unit, balance, frozenBalance: 0, coin: { unit } })
const responses: Record<string, unknown> = {
  '/uc/asset/wallet': { code: 0, data: [coin('USDT', '10'), coin('BTC', '0.01')] },
  '/swap/wallet/v2/list': { code: 0, data: { equity: '7.219' } },
  '/order/income': { code: 0, data: { walletTotal: 10 } },
  '/market/symbol-thumb-trend': [{ symbol: 'BTC/USDT', usdRate: 50_000 }],
  '/cny/usdt': { code: 0, data: 7 },
}

/**
 * The load must start first, as there is no request to answer before it. An override replaces the
 * whole answer of its path.
 */
async function refresh(overrides: Record<string, unknown> = {}) {
  const done = useAccounts().refresh()
  for (const [path, answer] of Object.entries({ ...responses, ...overrides }))
    phone.http.last(path).answer(answer)
  await done
  // The totals are stored by a watcher, which Vue runs after the load has changed the data, so
  // storage is checked a tick later.
  await nextTick()
}
const shownTotals = () => {
  const { totals, all } = useAccounts()
  return [totals.cash, totals.contract, totals.financial, all].map((total) => total?.toString())
}

// Cash is 10 USDT plus 0.01 BTC at 50,000, so 510, times 7 is 3570. The contract's 7.219 × 7 =
// 50.533 is kept to two decimals, and earnings are 10 × 7 = 70. Together that makes 3690.53.
test('shows no totals until accounts, prices and rates are loaded', async () => {
  expect(shownTotals()).toEqual([undefined, undefined, undefined, undefined])
  await refresh()
  expect(shownTotals()).toEqual(['3570', '50.53', '70', '3690.53'])
  expect(phone.storage.get('USER_TOTAL_ASSETS_A')).toBe('3690.53')
})

// Without prices the cash stays unknown although the wallet was answered, and one unknown part
// leaves the sum unknown. Once everything has loaded, failed answers change nothing.
test('keeps the last totals after a failure, and stores no unknown ones', async () => {
  await refresh({ '/market/symbol-thumb-trend': { code: 500 }, '/swap/wallet/v2/list': { code: 500 } })
  expect(shownTotals()).toEqual([undefined, undefined, '70', undefined])
  expect(phone.storage.get('USER_SPOT_ASSETS_A')).toBe('')

  await refresh()
  const before = shownTotals()
  await refresh({
    '/market/symbol-thumb-trend': { code: 500 },
    '/uc/asset/wallet': { code: 500 },
    '/swap/wallet/v2/list': { code: 500 },
    '/order/income': { code: 500 },
    '/cny/usdt': { code: 500 },
  })
  expect(shownTotals()).toEqual(before)
})

// The second shell gets the first one's storage and sends no refresh, so its totals can only be
// the stored ones. They count for one currency and one uid: changing either leaves nothing to
// show.
test('starts with the stored totals of the same member and currency', async () => {
  await refresh()
  const stored = phone.storage.all()
  const { root } = startWith(stored)
  expect(shownTotals()).toEqual(['3570', '50.53', '70', '3690.53'])
  root.setQuonCurrency('usd')
  expect(shownTotals()).toEqual([undefined, undefined, undefined, undefined])
  root.setQuonCurrency('cny')
  useUserStore().setQuonUserInfo({ id: 2, uid: 'B' })
  expect(shownTotals()).toEqual([undefined, undefined, undefined, undefined])
})

// The answers all succeed, but the member they were requested for is gone by then.
test('ignores responses that arrive after a logout', async () => {
  const done = useAccounts().refresh()
  useUserStore().setQuonUserInfo({})
  for (const [path, answer] of Object.entries(responses)) phone.http.last(path).answer(answer)
  await done
  expect(shownTotals()).toEqual([undefined, undefined, undefined, undefined])
})

// Nothing here calls `refresh` after the payment. The wallet is requested once more only when the
// payment has ended, and a lost response counts too, since the money may have moved.
test('refreshes the totals after a payment, even if its response is lost', async () => {
  await refresh()
  const countRequests = () => phone.http.requests.filter(({ url }) => url.includes('/uc/asset/wallet')).length
  const before = countRequests()
  const paid = call(payments.confirm, { orderNo: 'P1', code: '1' })
  expect(countRequests()).toBe(before)
  phone.http.last('/uc/pay/confirmPay').fail()
  expect((await paid).isLost).toBe(true)
  expect(countRequests()).toBe(before + 1)
})

// Both refreshes fall within the age at which prices are still used, so the second sends no price
// request. `anew` sends one whatever their age.
test('reuses recent prices', async () => {
  const { http } = phone
  const countRequests = () => http.requests.filter(({ url }) => url.includes('symbol-thumb-trend')).length
  await refresh()
  await refresh()
  expect(countRequests()).toBe(1)
  void useAccounts().refresh({ anew: true })
  expect(countRequests()).toBe(2)
})
