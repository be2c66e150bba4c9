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
import { market } from './entry'
import { useSubmitOrder } from './useSubmitOrder'
import { type SpotForm, useSpotForm } from './useSpotForm'

let phone: TestPhone
let scope = effectScope()
let form: SpotForm
let place: ReturnType<typeof useSubmitOrder>['place']
const pair = shallowRef('BTC/USDT')
const prices = shallowRef({ last: 400, mark: 400 })
/** Changes whenever the exchange is asked for the price. */
const asked = shallowRef<object>()
/** What the exchange says to a question for coupons, and to an order. */
let coupons: object
let outcome: object | undefined

const sent = () =>
  phone.http.requests
    .filter(({ url }) => url.includes('/exchange/order/add'))
    .map(({ body }) => body as Record<string, unknown>)

beforeEach(async () => {
  phone = testShell({ stored: { spot_buy_unitType: 2 } })
  const page = async () => ({ default: { render: () => null } })
  const paths = ['order', 'wallet'].map((name) => `/pages/exchange/components/trade/${name}`)
  const opened = [...paths, '/pages/activity/coupon-dialog', '/home']
  await startScreen({ pages: Object.fromEntries(opened.map((path) => [path, page])), tabs: [] })
  await useI18nStore().setLangCode('en_US')
  logInAs(1)
  useRootStore().setConfirmOrder(1)
  pair.value = 'BTC/USDT'
  prices.value = { last: 400, mark: 400 }
  coupons = { code: 0, data: { records: [] } }
  outcome = { code: 0 }
  shownToast.value = undefined
  phone.http.onRequest = (request: SentRequest) => {
    const answer = request.url.includes('coupon') ? coupons : outcome
    if (answer) request.answer(answer)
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
      asked,
      isCurrent: shallowRef(true),
      priceScale: computed(() => 2),
      isOpen: shallowRef(true),
    }
    const account = { available: () => 1000, refresh: async () => {} }
    form = useSpotForm(...([spot, account] as unknown as Parameters<typeof useSpotForm>))
    const surroundings = { form, spot, account, pointAt: vi.fn() }
    place = useSubmitOrder(surroundings as unknown as Parameters<typeof useSubmitOrder>[0]).place
  })
})
afterEach(() => scope.stop())

const question = () => topPopup()?.window.extras
/** Waits until a pop-up asks, then answers. */
async function answer(eventName: string, value: unknown) {
  await expect.poll(() => question()?.eventName).toBe(eventName)
  bus.emit(eventName, value)
  topPopup()?.window.close()
}

test('prices that move on change nothing in an order that is being confirmed', async () => {
  form.chooseKind(market)
  form.amount.value = '0.5'
  const placed = place()
  await expect.poll(() => question()?.eventName).toBe('spot_order_confirm')
  prices.value = { last: 500, mark: 500 }
  await answer('spot_order_confirm', true)
  await placed
  expect(sent()).toEqual([
    expect.objectContaining({ symbol: 'BTC/USDT', type: 'MARKET_PRICE', direction: 'BUY', amount: '200' }),
  ])
  expect([form.amount.value, phone.storage.get('quon_confirm_order')]).toEqual(['', '0'])
})

test('what is entered while an order is being confirmed belongs to the next one', async () => {
  Object.assign(form.entry, { amount: '0.5', price: '390' })
  const placed = place()
  await expect.poll(() => question()?.eventName).toBe('spot_order_confirm')
  pair.value = 'ETH/USDT'
  Object.assign(form.entry, { side: 'SELL', kind: market })
  form.amount.value = '0.7'
  await answer('spot_order_confirm', false)
  await placed
  expect(sent()).toEqual([
    expect.objectContaining({ symbol: 'BTC/USDT', type: 'LIMIT_PRICE', direction: 'BUY', amount: '0.5' }),
  ])
  expect(form.amount.value).toBe('0.7')
})

test.each([
  [{ code: 0 }, 'Order placed', ''],
  [{ code: 500, msg: 'Not now' }, 'Not now', '0.5'],
])('after %o the member reads "%s", and "%s" stands in the form', async (answered, told, amount) => {
  useRootStore().setConfirmOrder(0)
  outcome = answered
  form.amount.value = '0.5'
  form.price.value = '390'
  await Promise.all([place(), place()])
  expect([shownToast.value?.text, form.amount.value]).toEqual([told, amount])
  expect(sent()).toEqual([
    expect.objectContaining({ type: 'LIMIT_PRICE', direction: 'BUY', price: '390', amount: '0.5' }),
  ])
})

test('an order that is never answered stays in the form, and is asked about before it is sent again', async () => {
  useRootStore().setConfirmOrder(0)
  const questions = countRepeatQuestions()
  outcome = undefined
  for (const [amount, times] of [
    ['0.5', 0],
    ['0.5', 1],
    ['0.6', 0],
  ]) {
    form.amount.value = String(amount)
    await place()
    expect([shownToast.value?.text, form.amount.value, questions()]).toEqual([
      expect.stringContaining("didn't answer"),
      amount,
      times,
    ])
    // As soon as the line is back the form suggests another price.
    prices.value = { last: 401, mark: 401 }
    asked.value = {}
    await nextTick()
  }
  expect(sent().map(({ price }) => price)).toEqual(['400', '401', '401'])
})

test('nothing leaves for somebody else who has logged in before the order was confirmed', async () => {
  form.amount.value = '0.5'
  const placed = place()
  await expect.poll(() => question()?.eventName).toBe('spot_order_confirm')
  logInAs(2)
  await answer('spot_order_confirm', false)
  await placed
  expect(sent()).toEqual([])
})

test('whoever wants no confirmations leaves it to the exchange what the balance allows', async () => {
  form.value.value = '1000.01'
  await place()
  expect([question()?.symbol, sent()]).toEqual(['BTC/USDT', []])
  useRootStore().setConfirmOrder(0)
  await place()
  expect(sent()).toHaveLength(1)
})

test('a coupon that was known before is offered when the list of them is refused', async () => {
  useRootStore().setConfirmOrder(0)
  const coupon = { couponNo: '5', tickerType: 1, useFlag: 0, couponStatus: 1 }
  coupons = { code: 0, data: { records: [coupon] } }
  for (const _ of [1, 2]) {
    form.value.value = '100'
    const placed = place()
    await answer('selectSpotCoupon', coupon)
    await placed
    coupons = { code: 500, msg: 'no' }
  }
  expect(sent().map(({ couponNo }) => couponNo)).toEqual(['5', '5'])
})

test('who has to log in again finds what he has entered, and nobody else does', async () => {
  form.amount.value = '0.5'
  for (const [id, amount] of [
    [undefined, '0.5'],
    [1, '0.5'],
    [undefined, '0.5'],
    [2, ''],
  ] as const) {
    useUserStore().setQuonUserInfo(id ? { id } : {})
    await nextTick()
    expect(form.amount.value).toBe(amount)
  }
})
