import { topics } from '@common/backend/markets'
import { showPageWith } from '@kit/screen/testing'
import type { SentRequest, TestPhone } from '@kit/testing'
import type { VueWrapper } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '../../session/user'
import { sayOf, testShell } from '../../testing'
import { type SpotAccount, useSpotAccount } from './useSpotAccount'

let phone: TestPhone
let screen: VueWrapper
let account: SpotAccount
/** What the exchange holds for whoever asks. */
let held: { balance: number; orders: string[] }
/** Requests that stay open until they are answered by hand. */
let slow: SentRequest[] | undefined

function answer(request: SentRequest) {
  if (request.url.includes('/exchange/order/current'))
    request.answer({ content: held.orders.map((orderId) => ({ orderId, symbol: 'BTC/USDT' })) })
  else {
    const wallet = { coinId: 'USDT', balance: 0, balanceStr: String(held.balance), coin: { unit: 'USDT' } }
    request.answer({ code: 0, data: request.url.includes('/wallet/') ? wallet : [wallet] })
  }
}

beforeEach(async () => {
  vi.useFakeTimers()
  held = { balance: 100, orders: ['1'] }
  slow = undefined
  phone = testShell()
  phone.http.onRequest = (request) => (slow ? slow.push(request) : answer(request))
  screen = showPageWith(() => (account = useSpotAccount(() => 'BTC/USDT')))
  await after(10)
})
afterEach(() => {
  screen.unmount()
  vi.useRealTimers()
})

const after = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)
function enter(id = 0) {
  phone.storage.set('quon_id', id)
  useUserStore().setQuonUserInfo(id ? { id } : {})
}
const shown = () => [account.available('USDT'), account.orders.value.map(({ orderId }) => orderId)]

test('a logout empties the account at once, and what comes late belongs to nobody else', async () => {
  enter(1)
  await after(10)
  expect(shown()).toEqual(['100', ['1']])

  slow = []
  await after(5000)
  enter(2)
  expect(shown()).toEqual([undefined, []])
  await after(10)
  const [late, own] = [slow.slice(0, 2), slow.slice(2)]
  late.forEach(answer)
  await after(10)
  expect(shown()).toEqual([undefined, []])

  held = { balance: 7, orders: [] }
  own.forEach(answer)
  await after(10)
  expect(shown()).toEqual(['7', []])
})

test('an order that is filled is gone before the next question is due; refusals and junk change nothing', async () => {
  enter(1)
  await after(10)
  phone.sockets.last('market-ws').open()
  held = { balance: 50, orders: [] }
  sayOf(phone, topics.spotOrderCompleted(1), {})
  await after(10)
  expect(shown()).toEqual(['50', []])

  for (const said of [{ code: 500, msg: 'no' }, {}, { code: 0, data: 'down for maintenance' }]) {
    phone.http.onRequest = (request) => request.answer(said)
    await after(6000)
    expect(shown()).toEqual(['50', []])
  }
})

test('balances that can’t be had leave the orders alone, even when there are none', async () => {
  held = { balance: 0, orders: [] }
  phone.http.onRequest = (request) =>
    request.url.includes('/asset/wallet') ? request.answer({ code: 500, msg: 'no' }) : answer(request)
  enter(1)
  await after(10_000)
  const { orders, wallets } = account.load
  expect([orders.state, wallets.state]).toEqual(['there', 'failed'])
})
