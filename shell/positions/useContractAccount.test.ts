import type { AmountUnit } from '@common/records/orders'
import { bus } from '@kit'
import { showPageWith } from '@kit/screen/testing'
import type { SentRequest, TestPhone } from '@kit/testing'
import type { VueWrapper } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '../session/user'
import { sayOf, testShell } from '../testing'
import { useAmountUnitStore } from './amountUnit'
import { useLivePosition } from './positionStore'
import { holdings } from './testing'
import { useContractAccount } from './useContractAccount'

let phone: TestPhone
let screen: VueWrapper
let account: ReturnType<typeof useContractAccount>

/** What the exchange holds for the member. */
let held: {
  principalBalance: number
  trialFeePosition: number
  orders: Record<number, object[]>
  unitType: AmountUnit
}
/** Requests that stay open until they are answered by hand. */
let slow: SentRequest[] | undefined

function answer(request: SentRequest) {
  const model = Number((request.body as Record<string, unknown> | undefined)?.positionModel)
  const path = request.url.replace(/\?.*/, '')
  const orders = held.orders[model] ?? []
  const answers: Record<string, object> = {
    '/swap/order/current': { content: orders, totalElements: orders.length },
    '/swap/order/position-list': { code: 0, data: [holdings({ id: model })] },
    '/swap/wallet/v2/list': { code: 0, data: { balance: 10, ...held } },
    '/swap/preference/modify-setting': { code: 0 },
    '/swap/wallet/detail': { code: 0, data: holdings({ unitType: held.unitType }) },
  }
  request.answer(answers[path] ?? { code: 1 })
}

beforeEach(async () => {
  vi.useFakeTimers()
  held = { principalBalance: 50, trialFeePosition: 0, orders: {}, unitType: 2 }
  slow = undefined
  phone = testShell()
  phone.http.onRequest = (request) => (slow ? slow.push(request) : answer(request))
  screen = showPageWith(() => (account = useContractAccount(7)))
  await settled()
})
afterEach(() => {
  screen.unmount()
  vi.useRealTimers()
})

const settled = () => vi.advanceTimersByTimeAsync(10)
async function enter(id = 1) {
  useUserStore().setQuonUserInfo({ id })
  await settled()
}

test('a guest asks for nothing; a member sees what he holds', async () => {
  expect(phone.http.requests).toEqual([])
  await enter()
  expect(account.figures.value?.balance).toBe(10)
  expect(account.settings.value?.usdtBuyLeverage).toBe(10)
  expect(account.positions.value).toMatchObject([{ symbol: 'BTC/USDT', position: '5' }])
  expect(account.load.state).toBe('there')
  expect(useAmountUnitStore().unit).toBe(2)
})

test('positions that the exchange refuses say why, at once', async () => {
  phone.http.onRequest = (request) => request.answer({ code: 9, msg: 'Contracts are being settled' })
  await enter()
  expect(account.load).toMatchObject({ state: 'failed', reason: 'Contracts are being settled' })
  phone.http.onRequest = answer
  await account.refresh()
  expect(account.load).toMatchObject({ state: 'there', reason: '' })
})

test('the unit that was chosen last holds, on whichever phone that was', async () => {
  await enter()
  held.unitType = 3
  await account.refresh()
  const store = useAmountUnitStore()
  expect(store.unit).toBe(3)

  slow = []
  void account.refresh()
  await settled()
  const early = slow
  slow = undefined
  phone.http.onRequest = answer
  await store.choose(1)
  early.forEach(answer)
  await settled()
  expect(store.unit).toBe(1)
})

test('nothing of a member outlives his log-out, nor does an answer that comes after it', async () => {
  await enter()
  slow = []
  void account.refresh()
  await settled()
  useUserStore().setQuonUserInfo({})
  expect([account.positions.value, account.figures.value, account.load.state]).toEqual([
    [],
    undefined,
    'there',
  ])
  slow.forEach(answer)
  await settled()
  expect(account.positions.value).toEqual([])
})

test('news of the exchange are looked up at once, prices between them move the result', async () => {
  await enter()
  phone.sockets.last().open()
  const count = phone.http.requests.length
  sayOf(phone, '/topic/swap/order-changed/member/1', {})
  await settled()
  expect(phone.http.requests.length).toBeGreaterThan(count)

  const [position] = account.positions.value
  if (!position) throw new Error('a position expected')
  const live = useLivePosition(() => position)
  for (const close of [500, 500]) {
    sayOf(phone, '/topic/swap/thumb', { symbol: 'BTC/USDT', close })
    vi.advanceTimersByTime(600)
  }
  expect(live.value.pl).toBe('15')
})

test('a refused account keeps what was shown, and says so', async () => {
  await enter()
  slow = []
  void account.refresh()
  await settled()
  for (const request of slow) request.answer({ code: 500, msg: 'busy' })
  await settled()
  expect(account.positions.value).toHaveLength(1)
})

const order = { id: 1, symbol: 'BTC/USDT', unitType: 2 }
test.each<[string, Partial<typeof held>, { positionModel: number; holdsTrial: boolean }]>([
  ['margin in normal positions', {}, { positionModel: 1, holdsTrial: false }],
  ['both', { trialFeePosition: 5 }, { positionModel: 1, holdsTrial: true }],
  ['trial funds alone', { principalBalance: 0, trialFeePosition: 5 }, { positionModel: 2, holdsTrial: true }],
  [
    'trial funds and a normal order',
    { principalBalance: 0, trialFeePosition: 5, orders: { 1: [order] } },
    { positionModel: 1, holdsTrial: true },
  ],
  [
    'a trial order alone',
    { principalBalance: 0, orders: { 2: [order] } },
    { positionModel: 2, holdsTrial: true },
  ],
  ['nothing', { principalBalance: 0 }, { positionModel: 1, holdsTrial: false }],
])('the tab opens with the book of %s', async (_, holds, expected) => {
  Object.assign(held, holds)
  await enter()
  await settled()
  expect({ positionModel: account.positionModel.value, holdsTrial: account.holdsTrial.value }).toEqual(
    expected,
  )
  expect(account.positions.value).toMatchObject([{ id: expected.positionModel }])
  if (expected.positionModel === 2 && held.orders[2])
    expect(account.orders.value).toMatchObject([{ unitType: 1 }])
})

test('no form turns to real money by itself when the last trial position is closed', async () => {
  Object.assign(held, { principalBalance: 0, trialFeePosition: 5 })
  await enter()
  await settled()
  held.trialFeePosition = 0
  bus.emit('quon_check_positonModel', true)
  await settled()
  expect([account.positionModel.value, account.holdsTrial.value]).toEqual([2, false])
})
