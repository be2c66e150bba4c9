/*
 * Tests how useContractSettings shows leverage and margin mode and sends changes of them. Each
 * test gets a fresh phone, screen and effect scope; the account is a stub whose settings ref the
 * tests write directly, and whose refresh runs onRefresh. A change is driven through its popup and
 * a held or answered request, so that a test can alter the account, contract or member between the
 * choice and the response.
 */
import type { ContractStart } from '@common/backend/contracts'
import type { PositionWallet } from '@common/records/orders'
import { bus, startScreen } from '@kit'
import { popups } from '@kit/screen/popups'
import type { SentRequest, TestPhone } from '@kit/testing'
import { effectScope, nextTick, shallowRef } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { positionRecord } from '../../positions/testing'
import { useUserStore } from '../../session/user'
import { testShell } from '../../testing'
import { useContractSettings } from './useContractSettings'

let phone: TestPhone
let scope = effectScope()
const settings = shallowRef<PositionWallet>()
const setAccountLeverage = (usdtBuyLeverage: number) => (settings.value = positionRecord({ usdtBuyLeverage }))
const terms = shallowRef<ContractStart>()
let controls: ReturnType<typeof useContractSettings>
let onRefresh = () => {}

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
  onRefresh = () => {}
  const account = {
    settings,
    balances: shallowRef(),
    positionModel: shallowRef(1),
    refresh: async () => onRefresh(),
  } as unknown as Parameters<typeof useContractSettings>[1]
  scope = effectScope()
  terms.value = { id: 7, maxLeverage: 100 } as ContractStart
  // The composable creates watchers, so it runs in a scope that afterEach stops; otherwise
  // watchers of earlier tests would still react to the shared settings and terms refs.
  scope.run(() => (controls = useContractSettings(terms, account)))
})
afterEach(() => scope.stop())

test("shows the default leverage to guests and the account's own to members", () => {
  expect(controls.leverage.value).toBe(10)
  useUserStore().setQuonUserInfo({ id: 1 })
  expect([controls.leverage.value, controls.marginMode.value]).toEqual([undefined, undefined])
  setAccountLeverage(20)
  expect([controls.leverage.value, controls.marginMode.value]).toEqual([20, 1])
  // Zero means no leverage of its own yet, so the default of 10 appears.
  setAccountLeverage(0)
  expect(controls.leverage.value).toBe(10)
})

/**
 * Resolves when the request has been sent but not answered, and returns a function that accepts it
 * and waits for the refresh after it. Tests use the gap to change the account or the member.
 */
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
  const changed = controls.chooseLeverage('500')
  await answerPopup('level_change', leverage)
  await changed
}

async function answerPopup(eventName: string, value: unknown) {
  await vi.waitFor(() => expect(popups.at(-1)?.window.extras.eventName).toBe(eventName))
  // Sends the answer before closing the popup, so the choice isn't taken for a cancelled one.
  bus.emit(eventName, value)
  popups.at(-1)?.window.close()
}

test('changes the contract it was opened for, even if another one is selected', async () => {
  useUserStore().setQuonUserInfo({ id: 1 })
  setAccountLeverage(20)
  phone.http.onRequest = (request) => request.answer({ code: 0 })
  for (const [openChoice, eventName, value, field] of [
    [() => controls.chooseLeverage('500'), 'level_change', 30, 'leverage'],
    [controls.chooseMarginMode, 'ordertype_change', 0, 'targetPattern'],
  ] as const) {
    const changed = openChoice()
    // The contract changes while the popup is open; the request must still name 7, since the
    // target was fixed before the popup opened.
    terms.value = { id: 8 } as ContractStart
    await answerPopup(eventName, value)
    await changed
    expect(phone.http.last().body).toMatchObject({ contractCoinId: 7, [field]: value })
    terms.value = { id: 7 } as ContractStart
  }
})

test("uses the account's value when it has changed before the response", async () => {
  useUserStore().setQuonUserInfo({ id: 1 })
  setAccountLeverage(20)
  const accept = await chooseLeverage(30)
  setAccountLeverage(30)
  // Lets the watcher see the account at 30 before the response arrives; the override set by the
  // response then equals the account's value and is dropped, so 25 shows later.
  await nextTick()
  await accept()
  setAccountLeverage(25)
  await nextTick()
  expect(controls.leverage.value).toBe(25)
})

test('shows the old leverage when another order has restored it', async () => {
  useUserStore().setQuonUserInfo({ id: 1 })
  setAccountLeverage(20)
  const accept = await chooseLeverage(30)
  // The account reads 20 before and after, so only the new settings object reveals that the
  // refresh brought newer data than the accepted 30.
  onRefresh = () => setAccountLeverage(20)
  await accept()
  expect(controls.leverage.value).toBe(20)
})

test('queues changes, and waitForChanges() waits for all of them', async () => {
  useUserStore().setQuonUserInfo({ id: 1 })
  setAccountLeverage(20)
  const accept = await chooseLeverage(30)
  const next = new Promise<SentRequest>((resolve) => (phone.http.onRequest = resolve))
  // 20 is still the shown value here, but 30 is pending, so the choice has to be sent all the
  // same.
  void choose(20)
  await vi.waitFor(() => expect(popups).toHaveLength(0))
  const settled = controls.waitForChanges()
  void accept()
  const request = await next
  await vi.waitFor(() => expect(controls.leverage.value).toBe(30))
  request.answer({ code: 0 })
  expect([await settled, controls.leverage.value]).toEqual([true, 20])
})

test.each([30, 20])(
  'shows %ix like the account after a lost response, and blocks no further order',
  async (currentLeverage) => {
    useUserStore().setQuonUserInfo({ id: 1 })
    setAccountLeverage(20)
    onRefresh = () => setAccountLeverage(currentLeverage)
    const sent = new Promise<SentRequest>((resolve) => (phone.http.onRequest = resolve))
    const changed = choose(30)
    const request = await sent
    const settled = controls.waitForChanges()
    request.fail()
    await changed
    // The first wait includes the lost change and gives false; the second starts with nothing
    // pending and gives true.
    expect([await settled, await controls.waitForChanges(), controls.leverage.value]).toEqual([
      false,
      true,
      currentLeverage,
    ])
  },
)

test('a late confirmation does not change the leverage of the next member', async () => {
  useUserStore().setQuonUserInfo({ id: 1 })
  setAccountLeverage(20)
  const accept = await chooseLeverage(50)
  useUserStore().setQuonUserInfo({})
  settings.value = undefined
  await accept()
  expect(controls.leverage.value).toBe(10)
  useUserStore().setQuonUserInfo({ id: 2 })
  setAccountLeverage(5)
  await nextTick()
  expect(controls.leverage.value).toBe(5)
})
