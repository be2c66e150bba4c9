import type { ContractStart } from '@common/backend/contracts'
import type { PositionWallet } from '@common/records/orders'
import { bus, startScreen } from '@kit'
import { popups } from '@kit/screen/popups'
import type { SentRequest, TestPhone } from '@kit/testing'
import { effectScope, nextTick, shallowRef } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { holdings } from '../../positions/testing'
import { useUserStore } from '../../session/user'
import { testShell } from '../../testing'
import { useContractSettings } from './useContractSettings'

let phone: TestPhone
let scope = effectScope()
const settings = shallowRef<PositionWallet>()
const tell = (usdtBuyLeverage: number) => (settings.value = holdings({ usdtBuyLeverage }))
const terms = shallowRef<ContractStart>()
let desk: ReturnType<typeof useContractSettings>
/** What the account tells when it is asked anew. */
let news = () => {}

beforeEach(async () => {
  phone = testShell()
  const page = async () => ({ default: { render: () => null } })
  await startScreen({
    pages: Object.fromEntries(
      ['level-new', 'contract-type']
        .map((name) => `/pages/exchange/components/trade/${name}`)
        .concat('/home')
        .map((path) => [path, page]),
    ),
    tabs: [],
  })
  settings.value = undefined
  news = () => {}
  const account = {
    settings,
    figures: shallowRef(),
    positionModel: shallowRef(1),
    refresh: async () => news(),
  } as unknown as Parameters<typeof useContractSettings>[1]
  scope = effectScope()
  terms.value = { id: 7, maxLeverage: 100 } as ContractStart
  scope.run(() => (desk = useContractSettings(terms, account)))
})
afterEach(() => scope.stop())

test('a guest sees the usual leverage, a member his own or none', () => {
  expect(desk.leverage.value).toBe(10)
  useUserStore().setQuonUserInfo({ id: 1 })
  expect([desk.leverage.value, desk.marginMode.value]).toEqual([undefined, undefined])
  tell(20)
  expect([desk.leverage.value, desk.marginMode.value]).toEqual([20, 1])
  tell(0)
  expect(desk.leverage.value).toBe(10)
})

/** The exchange has got the request, and hasn't answered yet. */
async function chooseLeverage(leverage: number) {
  const sent = new Promise<SentRequest>((resolve) => (phone.http.onRequest = resolve))
  const changed = choose(leverage)
  const request = await sent
  return async () => {
    request.answer({ code: 0 })
    await changed
  }
}

async function choose(leverage: number) {
  const changed = desk.chooseLeverage('500')
  await answer('level_change', leverage)
  await changed
}

async function answer(eventName: string, value: unknown) {
  await vi.waitFor(() => expect(popups.at(-1)?.window.extras.eventName).toBe(eventName))
  bus.emit(eventName, value)
  popups.at(-1)?.window.close()
}

test('a change is about the contract that it was chosen for', async () => {
  useUserStore().setQuonUserInfo({ id: 1 })
  tell(20)
  phone.http.onRequest = (request) => request.answer({ code: 0 })
  for (const [ask, eventName, value, field] of [
    [() => desk.chooseLeverage('500'), 'level_change', 30, 'leverage'],
    [desk.chooseMarginMode, 'ordertype_change', 0, 'targetPattern'],
  ] as const) {
    const changed = ask()
    terms.value = { id: 8 } as ContractStart
    await answer(eventName, value)
    await changed
    expect(phone.http.last().body).toMatchObject({ contractCoinId: 7, [field]: value })
    terms.value = { id: 7 } as ContractStart
  }
})

test('what the account says counts, also where it knew of a change before its answer came', async () => {
  useUserStore().setQuonUserInfo({ id: 1 })
  tell(20)
  const accept = await chooseLeverage(30)
  tell(30)
  await nextTick()
  await accept()
  tell(25)
  await nextTick()
  expect(desk.leverage.value).toBe(25)
})

test('an order that left with the old leverage brings it back, and the tab shows that', async () => {
  useUserStore().setQuonUserInfo({ id: 1 })
  tell(20)
  const accept = await chooseLeverage(30)
  news = () => tell(20)
  await accept()
  expect(desk.leverage.value).toBe(20)
})

test('two changes follow each other, and whoever orders waits for both', async () => {
  useUserStore().setQuonUserInfo({ id: 1 })
  tell(20)
  const accept = await chooseLeverage(30)
  const next = new Promise<SentRequest>((resolve) => (phone.http.onRequest = resolve))
  void choose(20)
  await vi.waitFor(() => expect(popups).toHaveLength(0))
  const settled = desk.settled()
  void accept()
  const request = await next
  await vi.waitFor(() => expect(desk.leverage.value).toBe(30))
  request.answer({ code: 0 })
  expect([await settled, desk.leverage.value]).toEqual([true, 20])
})

test.each([30, 20])(
  'after a change that is never answered, the tab shows %ix as the account does, and no order waits',
  async (now) => {
    useUserStore().setQuonUserInfo({ id: 1 })
    tell(20)
    news = () => tell(now)
    const sent = new Promise<SentRequest>((resolve) => (phone.http.onRequest = resolve))
    const changed = choose(30)
    const request = await sent
    const settled = desk.settled()
    request.fail()
    await changed
    expect([await settled, await desk.settled(), desk.leverage.value]).toEqual([false, true, now])
  },
)

test('the next member begins with his own leverage, also where that of the last was accepted late', async () => {
  useUserStore().setQuonUserInfo({ id: 1 })
  tell(20)
  const accept = await chooseLeverage(50)
  useUserStore().setQuonUserInfo({})
  settings.value = undefined
  await accept()
  expect(desk.leverage.value).toBe(10)
  useUserStore().setQuonUserInfo({ id: 2 })
  tell(5)
  await nextTick()
  expect(desk.leverage.value).toBe(5)
})
