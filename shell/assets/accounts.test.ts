import { payments } from '@common/backend/payments'
import type { TestPhone } from '@kit/testing'
import { beforeEach, expect, test } from 'vitest'
import { nextTick } from 'vue'
import { call } from '../requests/exchange'
import { useRootStore } from '../session/root'
import { useUserStore } from '../session/user'
import { testShell } from '../testing'
import { useAccounts } from './accounts'

const anna = { id: 1, uid: 'A' }
let phone: TestPhone

function begin(stored: Record<string, string> = {}) {
  phone = testShell({ stored })
  const root = useRootStore()
  root.setQuonCurrency('cny')
  useUserStore().setQuonUserInfo(anna)
  return { root, accounts: useAccounts() }
}
beforeEach(() => void begin())

const coin = (unit: string, balance: string) => ({ coinId: unit, balance, frozenBalance: 0, coin: { unit } })
const answers: Record<string, unknown> = {
  '/uc/asset/wallet': { code: 0, data: [coin('USDT', '10'), coin('BTC', '0.01')] },
  '/swap/wallet/v2/list': { code: 0, data: { equity: '7.219' } },
  '/order/income': { code: 0, data: { walletTotal: 10 } },
  '/market/symbol-thumb-trend': [{ symbol: 'BTC/USDT', usdRate: 50_000 }],
  '/cny/usdt': { code: 0, data: 7 },
}

async function refresh(changed: Record<string, unknown> = {}) {
  const done = useAccounts().refresh()
  for (const [path, answer] of Object.entries({ ...answers, ...changed }))
    phone.http.last(path).answer(answer)
  await done
  await nextTick()
}
const shown = () => {
  const { totals, all } = useAccounts()
  return [totals.cash, totals.contract, totals.financial, all].map((total) => total?.toString())
}

test('accounts are worth something only once everything is known', async () => {
  expect(shown()).toEqual([undefined, undefined, undefined, undefined])
  await refresh()
  expect(shown()).toEqual(['3570', '50.53', '70', '3690.53'])
  expect(phone.storage.get('USER_TOTAL_ASSETS_A')).toBe('3690.53')
})

test('a failure leaves each figure as it was, and what nobody has told is not kept', async () => {
  await refresh({ '/market/symbol-thumb-trend': { code: 500 }, '/swap/wallet/v2/list': { code: 500 } })
  expect(shown()).toEqual([undefined, undefined, '70', undefined])
  expect(phone.storage.get('USER_SPOT_ASSETS_A')).toBe('')

  await refresh()
  const before = shown()
  await refresh({
    '/market/symbol-thumb-trend': { code: 500 },
    '/uc/asset/wallet': { code: 500 },
    '/swap/wallet/v2/list': { code: 500 },
    '/order/income': { code: 500 },
    '/cny/usdt': { code: 500 },
  })
  expect(shown()).toEqual(before)
})

test('the next visit begins with the last totals, in their own currency and for their own member', async () => {
  await refresh()
  const stored = phone.storage.all()
  const { root } = begin(stored)
  expect(shown()).toEqual(['3570', '50.53', '70', '3690.53'])
  root.setQuonCurrency('usd')
  expect(shown()).toEqual([undefined, undefined, undefined, undefined])
  root.setQuonCurrency('cny')
  useUserStore().setQuonUserInfo({ id: 2, uid: 'B' })
  expect(shown()).toEqual([undefined, undefined, undefined, undefined])
})

test('an answer for the last member is dropped', async () => {
  const done = useAccounts().refresh()
  useUserStore().setQuonUserInfo({ id: 2, uid: 'B' })
  for (const [path, answer] of Object.entries(answers)) phone.http.last(path).answer(answer)
  await done
  expect(shown()).toEqual([undefined, undefined, undefined, undefined])
})

test('whatever moves money, the totals are asked for again once its answer is there or lost', async () => {
  await refresh()
  const asked = () => phone.http.requests.filter(({ url }) => url.includes('/uc/asset/wallet')).length
  const before = asked()
  const paid = call(payments.confirm, { orderNo: 'P1', code: '1' })
  expect(asked()).toBe(before)
  phone.http.last('/uc/pay/confirmPay').fail()
  expect((await paid).isLost).toBe(true)
  expect(asked()).toBe(before + 1)
})

test('prices that are known needn’t be asked for every time', async () => {
  const { http } = phone
  const asked = () => http.requests.filter(({ url }) => url.includes('symbol-thumb-trend')).length
  await refresh()
  await refresh()
  expect(asked()).toBe(1)
  void useAccounts().refresh({ anew: true })
  expect(asked()).toBe(2)
})
