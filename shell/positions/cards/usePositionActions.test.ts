/*
 * Checks which requests leave the phone when positions are closed at the market price. The phone
 * answers from wallets and coupons, which the tests change to act out what happens on the exchange
 * while a popup is open. Popups are answered over the bus and then closed.
 */
import { bus, startScreen } from '@kit'
import { popups } from '@kit/screen/popups'
import type { TestPhone } from '@kit/testing'
import { effectScope } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useI18nStore } from '../../session/i18n'
import { useRootStore } from '../../session/root'
import { useUserStore } from '../../session/user'
import { testShell } from '../../testing'
import { usePositionStore } from '../positionStore'
import type { PositionEntry } from '../position'
import { positionRecord, short } from '../testing'
import { useCloseAll } from './useCloseAll'
import { sendMarketClose, usePositionActions } from './usePositionActions'

let phone: TestPhone
let scope = effectScope()
let wallets: object[]
let coupons: object[]
const closeRequests = () => phone.http.requests.filter(({ url }) => url.includes('/swap/order/close-all'))
const closedSides = () => closeRequests().map(({ body }) => (body as Record<string, unknown>).type)

beforeEach(async () => {
  phone = testShell()
  const page = async () => ({ default: { render: () => null } })
  const paths = ['/pages/exchange/components/trade/dialog', '/pages/activity/coupon-dialog', '/home']
  // The dialogs are pages as well, so their paths are registered; they render nothing.
  await startScreen({ pages: Object.fromEntries(paths.map((path) => [path, page])), tabs: [] })
  await useI18nStore().setLangCode('en_US')
  useUserStore().setQuonUserInfo({ id: 1 })
  // With 1 a confirmation comes first; the coupon test sets 0 to skip it.
  useRootStore().setConfirmPing(1)
  // This one record yields both a long and a short position.
  wallets = [positionRecord(short)]
  coupons = []
  // Reads both lists at each request, so later changes to them count.
  phone.http.onRequest = ({ url, answer }) =>
    answer({
      code: 0,
      data: url.includes('position-list') ? wallets : { balance: 1, records: coupons },
    })
  await usePositionStore().load(1)
  // Lets the composables run outside a component; stopping it ends what they have set up.
  scope = effectScope()
})
afterEach(() => scope.stop())

async function confirmLate(action: (entries: PositionEntry[]) => Promise<void>, eventName: string) {
  const finished = action(usePositionStore().entries(1) ?? [])
  await vi.waitFor(() => expect(popups.at(-1)?.window.extras.eventName).toBe(eventName))
  // A long amount of 0 removes the long position, and the reload brings this to the store before
  // the dialog is answered.
  wallets = [positionRecord({ ...short, usdtBuyPosition: 0 })]
  await usePositionStore().load(1)
  // False confirms too in useCloseAll, where only undefined cancels.
  bus.emit(eventName, false)
  popups.at(-1)?.window.close()
  await finished
}

test('sends nothing when the position is closed during the confirmation', async () => {
  const { actions } = scope.run(usePositionActions) ?? {}
  await confirmLate(async (entries) => {
    const long = entries.find(({ direction }) => direction === 'BUY')
    if (long) await actions?.closeAtMarket(long)
  }, 'contract_markealltping')
  expect(closedSides()).toEqual([])
})

test('closes all positions that are still open', async () => {
  const closingAll = scope.run(() => useCloseAll(async () => {}))
  await confirmLate(async (entries) => void (await closingAll?.closeAll(entries)), 'contract_allping')
  // Only the short position, type 1, is still open.
  expect(closedSides()).toEqual([1])
})

test('closes a whole position with the chosen coupon', async () => {
  useRootStore().setConfirmPing(0)
  const coupon = { couponNo: '5', tickerType: 3, useFlag: 0, couponStatus: 1 }
  coupons = [coupon]
  const [position] = usePositionStore().entries(1) ?? []
  // Not awaited yet, because it can't finish before the coupon popup is answered.
  const closing = position && scope.run(usePositionActions)?.actions.closeAtMarket(position)
  await vi.waitFor(() => expect(popups.at(-1)?.window.extras.eventName).toBe('selectSwapAllPingCoupon'))
  bus.emit('selectSwapAllPingCoupon', coupon)
  popups.at(-1)?.window.close()
  await closing
  expect(closeRequests().map(({ body }) => body)).toEqual([
    expect.objectContaining({ contractCoinId: 7, positionModel: 1, couponNo: '5' }),
  ])
})

test('closes a position once when repeated, but a newer position separately', async () => {
  const [position] = usePositionStore().entries(1) ?? []
  if (!position) throw new Error('no position')
  // Without answers the first request stays open while the others follow.
  phone.http.onRequest = undefined
  void sendMarketClose(position)
  void sendMarketClose(position, '5')
  void sendMarketClose({ ...position, openTime: position.openTime + 60_000 })
  // Three calls make two requests: a coupon doesn't make the repeat a new one, but an opening time
  // one minute later does.
  expect(closeRequests()).toHaveLength(2)
})
