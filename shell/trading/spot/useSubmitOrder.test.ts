/*
 * Drives the real form and the real submit function against stubbed market data and an account
 * that holds 1000 of each coin. Requests are answered at once from two variables, coupons and
 * outcome, which a test changes to simulate refusals or a missing answer. Popups are answered over
 * the event bus, and the bodies of the sent orders are compared with what was entered.
 * Confirmations are on unless a test turns them off.
 */
import type { SpotSymbol } from '@common/records/markets'
import { bus, startScreen } from '@kit'
import { shownToast } from '@kit/screen/notices'
import { topPopup } from '@kit/screen/popups'
import type { SentRequest, TestPhone } from '@kit/testing'
import { computed, effectScope, nextTick, shallowRef } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useI18nStore } from '../../session/i18n'
import { useRootStore } from '../../session/root'
import { useUserStore } from '../../session/user'
import { countRepeatQuestions, logInAs, testShell } from '../../testing'
import { marketOrder } from '../order'
import { useSubmitOrder } from './useSubmitOrder'
import { type SpotForm, useSpotForm } from './useSpotForm'

let phone: TestPhone
let scope = effectScope()
let form: SpotForm
let submit: ReturnType<typeof useSubmitOrder>['submit']
const pair = shallowRef('BTC/USDT')
const prices = shallowRef({ last: 400, mark: 400 })
const loadedPrices = shallowRef<object>()
let coupons: object
/**
 * Undefined makes the order request fail without an answer.
 */
let outcome: object | undefined

/**
 * Looks at order requests alone, because coupon requests go through the same fake connection.
 */
const sent = () =>
  phone.http.requests
    .filter(({ url }) => url.includes('/exchange/order/add'))
    .map(({ body }) => body as Record<string, unknown>)

beforeEach(async () => {
  // With this stored unit, the amount of a market buy is a quantity.
  phone = testShell({ stored: { spot_buy_unitType: 2 } })
  // Empty pages are enough, because the tests answer popups through events and never touch their
  // content.
  const page = async () => ({ default: { render: () => null } })
  const paths = ['order', 'wallet'].map((name) => `/pages/exchange/components/trade/${name}`)
  const popupPaths = [...paths, '/pages/activity/coupon-dialog', '/home']
  await startScreen({ pages: Object.fromEntries(popupPaths.map((path) => [path, page])), tabs: [] })
  await useI18nStore().setLangCode('en_US')
  logInAs(1)
  useRootStore().setConfirmOrder(1)
  pair.value = 'BTC/USDT'
  prices.value = { last: 400, mark: 400 }
  coupons = { code: 0, data: { records: [] } }
  outcome = { code: 0 }
  shownToast.value = undefined
  phone.http.onRequest = (request: SentRequest) => {
    const response = request.url.includes('coupon') ? coupons : outcome
    if (response) request.answer(response)
    else request.fail()
  }

  scope = effectScope()
  scope.run(() => {
    const terms = shallowRef<Partial<SpotSymbol>>({
      coinSymbol: 'BTC',
      baseSymbol: 'USDT',
      coinScale: 4,
      baseCoinScale: 2,
      minTurnover: 10,
      maxVolume: 0,
    })
    const spot = {
      pair,
      terms,
      prices,
      loadedPrices,
      isCurrent: shallowRef(true),
      priceScale: computed(() => 2),
      isOpen: shallowRef(true),
    }
    const account = { available: () => 1000, refresh: async () => {} }
    // The stubs have just the members used here, hence the cast.
    form = useSpotForm(...([spot, account] as unknown as Parameters<typeof useSpotForm>))
    const dependencies = { form, spot, account, focusField: vi.fn() }
    submit = useSubmitOrder(dependencies as unknown as Parameters<typeof useSubmitOrder>[0]).submit
  })
})
// Stops the form's watchers, which would otherwise react when the next test resets the shared pair
// and prices.
afterEach(() => scope.stop())

const popupExtras = () => topPopup()?.window.extras
async function answerPopup(eventName: string, value: unknown) {
  // Waits for this very popup, since an answer emitted before it opens would be lost.
  await expect.poll(() => popupExtras()?.eventName).toBe(eventName)
  bus.emit(eventName, value)
  topPopup()?.window.close()
}

test('sends the confirmed values although prices have moved', async () => {
  form.selectKind(marketOrder)
  form.amount.value = '0.5'
  const placed = submit()
  await expect.poll(() => popupExtras()?.eventName).toBe('spot_order_confirm')
  // The order was confirmed at 400, so 0.5 must be sent as 200. The new price would give 250.
  prices.value = { last: 500, mark: 500 }
  await answerPopup('spot_order_confirm', true)
  await placed
  expect(sent()).toEqual([
    expect.objectContaining({ symbol: 'BTC/USDT', type: 'MARKET_PRICE', direction: 'BUY', amount: '200' }),
  ])
  // Answering true also turns later confirmations off, which is stored as 0.
  expect([form.amount.value, phone.storage.get('quon_confirm_order')]).toEqual(['', '0'])
})

test('keeps input made during a confirmation for the next order', async () => {
  Object.assign(form.draft, { amount: '0.5', price: '390' })
  const placed = submit()
  await expect.poll(() => popupExtras()?.eventName).toBe('spot_order_confirm')
  // Changing the pair clears the form, and the lines below enter a different order while the first
  // one still waits for its confirmation.
  pair.value = 'ETH/USDT'
  Object.assign(form.draft, { side: 'SELL', kind: marketOrder })
  form.amount.value = '0.7'
  await answerPopup('spot_order_confirm', false)
  await placed
  expect(sent()).toEqual([
    expect.objectContaining({ symbol: 'BTC/USDT', type: 'LIMIT_PRICE', direction: 'BUY', amount: '0.5' }),
  ])
  // Clearing the form after the first order would lose this input.
  expect(form.amount.value).toBe('0.7')
})

test.each([
  [{ code: 0 }, 'Order placed', ''],
  [{ code: 500, msg: 'Not now' }, 'Not now', '0.5'],
])('after %o, shows "%s" and leaves "%s" in the form', async (response, message, amount) => {
  useRootStore().setConfirmOrder(0)
  outcome = response
  form.amount.value = '0.5'
  form.price.value = '390'
  // The second call stands for a double tap and must not send a second order.
  await Promise.all([submit(), submit()])
  expect([shownToast.value?.text, form.amount.value]).toEqual([message, amount])
  expect(sent()).toEqual([
    expect.objectContaining({ type: 'LIMIT_PRICE', direction: 'BUY', price: '390', amount: '0.5' }),
  ])
})

test('keeps an unanswered order in the form and asks before repeating it', async () => {
  useRootStore().setConfirmOrder(0)
  const countQuestions = countRepeatQuestions()
  outcome = undefined
  // Each row has an amount and the number of questions expected for it. Repeating 0.5 asks once,
  // although the suggested price has moved from 400 to 401, and 0.6 counts as a new order.
  for (const [amount, times] of [
    ['0.5', 0],
    ['0.5', 1],
    ['0.6', 0],
  ]) {
    form.amount.value = String(amount)
    await submit()
    expect([shownToast.value?.text, form.amount.value, countQuestions()]).toEqual([
      expect.stringContaining("didn't answer"),
      amount,
      times,
    ])
    // After reconnecting, the form suggests another price.
    prices.value = { last: 401, mark: 401 }
    // A new object each time, so that watchers of the loaded prices notice a change.
    loadedPrices.value = {}
    await nextTick()
  }
  expect(sent().map(({ price }) => price)).toEqual(['400', '401', '401'])
})

test('sends nothing when another member logs in before the confirmation', async () => {
  form.amount.value = '0.5'
  const placed = submit()
  await expect.poll(() => popupExtras()?.eventName).toBe('spot_order_confirm')
  logInAs(2)
  // Resolves without an answer to the popup, so the change of member alone ends the confirmation.
  await placed
  expect(sent()).toEqual([])
})

test('leaves the balance check to the exchange when confirmations are off', async () => {
  form.value.value = '1000.01'
  await submit()
  // The balance is 1000, so 1000.01 isn't covered. The symbol shows that the funds popup is open,
  // because the order confirmation gets no such field.
  expect([popupExtras()?.symbol, sent()]).toEqual(['BTC/USDT', []])
  useRootStore().setConfirmOrder(0)
  await submit()
  expect(sent()).toHaveLength(1)
})

test("offers known coupons when their list can't be loaded", async () => {
  useRootStore().setConfirmOrder(0)
  const coupon = { couponNo: '5', tickerType: 1, useFlag: 0, couponStatus: 1 }
  coupons = { code: 0, data: { records: [coupon] } }
  for (const _ of [1, 2]) {
    form.value.value = '100'
    const placed = submit()
    await answerPopup('selectSpotCoupon', coupon)
    await placed
    // From the second round on the list is refused, yet the coupon loaded in the first round must
    // still be offered.
    coupons = { code: 500, msg: 'no' }
  }
  expect(sent().map(({ couponNo }) => couponNo)).toEqual(['5', '5'])
})

test('keeps the input when the same member logs in again', async () => {
  form.amount.value = '0.5'
  // The user record is empty for a moment and then has the same id again. Neither step may clear
  // the form.
  for (const member of [{}, { id: 1 }]) {
    useUserStore().setQuonUserInfo(member)
    await nextTick()
    expect(form.amount.value).toBe('0.5')
  }
})
