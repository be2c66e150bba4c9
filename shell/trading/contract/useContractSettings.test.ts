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
let desk: ReturnType<typeof useContractSettings>

beforeEach(async () => {
  phone = testShell()
  const page = async () => ({ default: { render: () => null } })
  await startScreen({
    pages: { '/pages/exchange/components/trade/level-new': page, '/home': page },
    tabs: [],
  })
  settings.value = undefined
  const account = {
    settings,
    figures: shallowRef(),
    positionModel: shallowRef(1),
    refresh: async () => {},
  } as unknown as Parameters<typeof useContractSettings>[1]
  scope = effectScope()
  const terms = shallowRef({ id: 7, maxLeverage: 100 } as ContractStart)
  scope.run(() => (desk = useContractSettings(terms, account)))
})
afterEach(() => scope.stop())

test('a guest sees the usual leverage, a member his own or none', () => {
  expect(desk.leverage.value).toBe(10)
  useUserStore().setQuonUserInfo({ id: 1 })
  expect([desk.leverage.value, desk.marginMode.value]).toEqual([undefined, undefined])
  tell(20)
  expect([desk.leverage.value, desk.marginMode.value]).toEqual([20, 1])
})

test('what the account says counts, also where it knew of a change before its answer came', async () => {
  useUserStore().setQuonUserInfo({ id: 1 })
  tell(20)
  const sent = new Promise<SentRequest>((resolve) => (phone.http.onRequest = resolve))
  const changed = desk.chooseLeverage('500')
  await vi.waitFor(() => expect(popups.at(-1)?.window.extras.eventName).toBe('level_change'))
  bus.emit('level_change', 30)
  const request = await sent
  tell(30)
  await nextTick()
  request.answer({ code: 0 })
  await changed
  tell(25)
  await nextTick()
  expect(desk.leverage.value).toBe(25)
})
