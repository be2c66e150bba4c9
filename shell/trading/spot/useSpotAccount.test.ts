/*
 * Runs `useSpotAccount` in a mounted component against a simulated phone and a fake clock.
 * `answer` plays the exchange and replies with whatever `exchangeAccount` holds at that moment.
 * Requests are answered at once unless `pendingRequests` is an array, which collects them for a
 * test to answer later. Each test changes this state, lets time pass and compares what is shown.
 */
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
let exchangeAccount: { balance: number; orders: string[] }
/**
 * While undefined, requests are answered immediately.
 */
let pendingRequests: SentRequest[] | undefined

function answer(request: SentRequest) {
  if (request.url.includes('/exchange/order/current'))
    request.answer({ content: exchangeAccount.orders.map((orderId) => ({ orderId, symbol: 'BTC/USDT' })) })
  else {
    // The number and the text differ on purpose: the expected '100' can come only from
    // `balanceStr`.
    const wallet = {
      coinId: 'USDT',
      balance: 0,
      balanceStr: String(exchangeAccount.balance),
      coin: { unit: 'USDT' },
    }
    request.answer({ code: 0, data: request.url.includes('/wallet/') ? wallet : [wallet] })
  }
}

beforeEach(async () => {
  // Comes before the component is mounted, so that its timers run on the fake clock.
  vi.useFakeTimers()
  exchangeAccount = { balance: 100, orders: ['1'] }
  pendingRequests = undefined
  phone = testShell()
  phone.http.onRequest = (request) => (pendingRequests ? pendingRequests.push(request) : answer(request))
  screen = showPageWith(() => (account = useSpotAccount(() => 'BTC/USDT')))
  await after(10)
})
afterEach(() => {
  screen.unmount()
  vi.useRealTimers()
})

const after = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)
function logIn(id = 0) {
  phone.storage.set('quon_id', id)
  useUserStore().setQuonUserInfo(id ? { id } : {})
}
/**
 * The available USDT and the ids of the open orders, the two things that the tests compare.
 */
const shown = () => [account.available('USDT'), account.orders.value.map(({ orderId }) => orderId)]

test('clears the account on logout and drops late responses', async () => {
  logIn(1)
  await after(10)
  expect(shown()).toEqual(['100', ['1']])

  // From here on, requests wait, so their answers can arrive after the member has changed.
  pendingRequests = []
  await after(5000)
  logIn(2)
  // The old data must vanish at the login itself, before any new answer.
  expect(shown()).toEqual([undefined, []])
  await after(10)
  // The first two were sent for member 1 during the five seconds, the rest after member 2 logged
  // in.
  const [lateRequests, ownRequests] = [pendingRequests.slice(0, 2), pendingRequests.slice(2)]
  // These still carry the balance of 100 and order 1, so accepting them would show at once.
  lateRequests.forEach(answer)
  await after(10)
  expect(shown()).toEqual([undefined, []])

  exchangeAccount = { balance: 7, orders: [] }
  ownRequests.forEach(answer)
  await after(10)
  expect(shown()).toEqual(['7', []])
})

test('refreshes after a fill, and keeps its data when requests are refused or invalid', async () => {
  logIn(1)
  await after(10)
  phone.sockets.last('market-ws').open()
  // Changed before the message, which is empty itself: the new data must come from fresh requests.
  exchangeAccount = { balance: 50, orders: [] }
  sayOf(phone, topics.spotOrderCompleted(1), {})
  await after(10)
  expect(shown()).toEqual(['50', []])

  // A refusal, an empty answer, and a success whose data is text instead of wallets or orders.
  // None may replace what is already shown.
  for (const response of [{ code: 500, msg: 'no' }, {}, { code: 0, data: 'down for maintenance' }]) {
    phone.http.onRequest = (request) => request.answer(response)
    await after(6000)
    expect(shown()).toEqual(['50', []])
  }
})

test("shows orders even when balances can't be loaded", async () => {
  exchangeAccount = { balance: 0, orders: [] }
  phone.http.onRequest = (request) =>
    request.url.includes('/asset/wallet') ? request.answer({ code: 500, msg: 'no' }) : answer(request)
  logIn(1)
  await after(10_000)
  const { orders, wallets } = account.load
  // The order list is empty either way, so its state is what proves that it was loaded.
  expect([orders.state, wallets.state]).toEqual(['loaded', 'failed'])
})
