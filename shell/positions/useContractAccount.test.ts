/*
 * Runs useContractAccount in a mounted page on a fake phone, with fake timers. Requests are
 * answered by respond from accountData, or pile up in openRequests while that is an array, so that
 * a test can deliver the answers late. A test usually changes accountData or the request handler,
 * triggers a load by a login, a refresh or a message, and then awaits settled before it looks at
 * the account.
 */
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
import { positionRecord } from './testing'
import { useContractAccount } from './useContractAccount'

let phone: TestPhone
let screen: VueWrapper
let account: ReturnType<typeof useContractAccount>

let accountData: {
  principalBalance: number
  trialFeePosition: number
  orders: Record<number, object[]>
  unitType: AmountUnit
}
/** While set, requests are collected here and stay unanswered. */
let openRequests: SentRequest[] | undefined

/**
 * The position list holds one position whose id is the requested model, so a test can tell from
 * the id which model was loaded. Without a positionModel in the body, model is NaN, which finds no
 * orders and leaves the list empty.
 */
function respond(request: SentRequest) {
  const model = Number((request.body as Record<string, unknown> | undefined)?.positionModel)
  // The query is cut off, because the answers are looked up by the bare path.
  const path = request.url.replace(/\?.*/, '')
  const orders = accountData.orders[model] ?? []
  const answers: Record<string, object> = {
    '/swap/order/current': { content: orders, totalElements: orders.length },
    '/swap/order/position-list': { code: 0, data: [positionRecord({ id: model })] },
    '/swap/wallet/v2/list': { code: 0, data: { balance: 10, ...accountData } },
    '/swap/preference/modify-setting': { code: 0 },
    '/swap/wallet/detail': { code: 0, data: positionRecord({ unitType: accountData.unitType }) },
  }
  request.answer(answers[path] ?? { code: 1 })
}

// The fake timers have to be in place before the page is mounted, or its polling would run on real
// ones. accountData is built anew, since tests change it in place.
beforeEach(async () => {
  vi.useFakeTimers()
  accountData = { principalBalance: 50, trialFeePosition: 0, orders: {}, unitType: 2 }
  openRequests = undefined
  phone = testShell()
  // openRequests is looked at for each request, so a test can hold back or release traffic just by
  // assigning it.
  phone.http.onRequest = (request) => (openRequests ? openRequests.push(request) : respond(request))
  screen = showPageWith(() => (account = useContractAccount(7)))
  await settled()
})
afterEach(() => {
  screen.unmount()
  vi.useRealTimers()
})

/**
 * Lets pending promises and short timers finish, while 10 ms stays far below the 3000 ms between
 * two polls.
 */
const settled = () => vi.advanceTimersByTimeAsync(10)
/**
 * A member id is what gives the polling an interval, so the first load follows without a call to
 * refresh.
 */
async function logIn(id = 1) {
  useUserStore().setQuonUserInfo({ id })
  await settled()
}

test('sends no requests for a guest, and loads a member’s account', async () => {
  expect(phone.http.requests).toEqual([])
  await logIn()
  expect(account.balances.value?.balance).toBe(10)
  expect(account.settings.value?.usdtBuyLeverage).toBe(10)
  expect(account.positions.value).toMatchObject([{ symbol: 'BTC/USDT', position: '5' }])
  expect(account.load.state).toBe('loaded')
  expect(useAmountUnitStore().unit).toBe(2)
})

test('shows the reason of a refusal at once', async () => {
  phone.http.onRequest = (request) => request.answer({ code: 9, msg: 'Contracts are being settled' })
  await logIn()
  expect(account.load).toMatchObject({ state: 'failed', reason: 'Contracts are being settled' })
  // The reason only disappears after a load in which both positions and orders succeeded.
  phone.http.onRequest = respond
  await account.refresh()
  expect(account.load).toMatchObject({ state: 'loaded', reason: '' })
})

test('uses the unit that was chosen last, also on another phone', async () => {
  await logIn()
  accountData.unitType = 3
  await account.refresh()
  const store = useAmountUnitStore()
  expect(store.unit).toBe(3)

  openRequests = []
  void account.refresh()
  await settled()
  // The held requests are set aside, so that whatever choose sends is answered at once.
  const earlierRequests = openRequests
  openRequests = undefined
  phone.http.onRequest = respond
  await store.choose(1)
  // These answers still carry unit 3, but their requests began before the user chose 1, so they
  // must not overwrite the choice.
  earlierRequests.forEach(respond)
  await settled()
  expect(store.unit).toBe(1)
})

test('clears the account on logout, and ignores late responses', async () => {
  await logIn()
  openRequests = []
  void account.refresh()
  await settled()
  useUserStore().setQuonUserInfo({})
  // Nothing is awaited after the logout, because the account is cleared by a watcher with sync
  // flush. A guest counts as loaded, hence the state.
  expect([account.positions.value, account.balances.value, account.load.state]).toEqual([
    [],
    undefined,
    'loaded',
  ])
  openRequests.forEach(respond)
  await settled()
  expect(account.positions.value).toEqual([])
})

test('reloads after an order update, and recalculates the PnL with each price', async () => {
  await logIn()
  phone.sockets.last().open()
  const count = phone.http.requests.length
  // The body can be empty: the message only triggers a reload, and the new data comes with the
  // requests.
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

test('keeps the last data when a refresh is refused', async () => {
  await logIn()
  openRequests = []
  void account.refresh()
  await settled()
  for (const request of openRequests) request.answer({ code: 500, msg: 'busy' })
  await settled()
  expect(account.positions.value).toHaveLength(1)
})

const order = { id: 1, symbol: 'BTC/USDT', unitType: 2 }
// Each row gives a name, the changes to accountData and the expected result; beforeEach supplies a
// principal balance of 50. With a balance of 0 and trial funds of 5, model 2 is chosen, but one
// open normal order is enough to stay with model 1. Without trial funds, a separate request for
// orders of model 2 decides whether there is a trial.
test.each<[string, Partial<typeof accountData>, { positionModel: number; hasTrial: boolean }]>([
  ['margin in normal positions', {}, { positionModel: 1, hasTrial: false }],
  ['both', { trialFeePosition: 5 }, { positionModel: 1, hasTrial: true }],
  ['trial funds alone', { principalBalance: 0, trialFeePosition: 5 }, { positionModel: 2, hasTrial: true }],
  [
    'trial funds and a normal order',
    { principalBalance: 0, trialFeePosition: 5, orders: { 1: [order] } },
    { positionModel: 1, hasTrial: true },
  ],
  [
    'a trial order alone',
    { principalBalance: 0, orders: { 2: [order] } },
    { positionModel: 2, hasTrial: true },
  ],
  ['nothing', { principalBalance: 0 }, { positionModel: 1, hasTrial: false }],
])('chooses the initial position model for %s', async (_, changes, expected) => {
  Object.assign(accountData, changes)
  await logIn()
  // Choosing model 2 restarts the polling, so a second round of requests has to finish before the
  // positions of that model are there.
  await settled()
  expect({ positionModel: account.positionModel.value, hasTrial: account.hasTrial.value }).toEqual(expected)
  expect(account.positions.value).toMatchObject([{ id: expected.positionModel }])
  // The order is sent with unit 2, but orders of the trial model are always shown in contracts.
  if (expected.positionModel === 2 && accountData.orders[2])
    expect(account.orders.value).toMatchObject([{ unitType: 1 }])
})

test('stays with trial funds after the last trial position is closed', async () => {
  Object.assign(accountData, { principalBalance: 0, trialFeePosition: 5 })
  await logIn()
  await settled()
  accountData.trialFeePosition = 0
  // The event causes a refresh that finds neither trial funds nor trial orders. hasTrial turns
  // false, yet the model stays 2, since it is chosen by the account only once per member.
  bus.emit('quon_check_positonModel', true)
  await settled()
  expect([account.positionModel.value, account.hasTrial.value]).toEqual([2, false])
})
