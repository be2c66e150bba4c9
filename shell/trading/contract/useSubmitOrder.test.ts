import { bus, startScreen } from '@kit'
import { shownToast } from '@kit/screen/notices'
import { topPopup } from '@kit/screen/popups'
import type { SentRequest, TestPhone } from '@kit/testing'
import { effectScope, nextTick } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useI18nStore } from '../../session/i18n'
import { useRootStore } from '../../session/root'
import { countRepeatQuestions, logInAs, testShell } from '../../testing'
import { market } from './entry'
import { formForTests } from './testing'
import { useSubmitOrder } from './useSubmitOrder'

let phone: TestPhone
let scope = effectScope()
let desk: ReturnType<typeof formForTests>
let place: ReturnType<typeof useSubmitOrder>['place']
/** What the exchange says to the next orders, and what it has heard. */
let answers: (object | undefined)[]
const orders = () => phone.http.requests.filter(({ url }) => url.includes('/swap/order/open'))
const bodies = () => orders().map(({ body }) => body as Record<string, unknown>)

const feeCoupon = { couponNo: '5', tickerType: 3, useFlag: 0, couponStatus: 1 }
let coupons: object[]
/** Are leverage and margin mode what the member wants? */
let settled: Promise<boolean>

beforeEach(async () => {
  phone = testShell()
  const page = async () => ({ default: { render: () => null } })
  const paths = ['order', 'dialog'].map((name) => `/pages/exchange/components/trade/${name}`)
  const asked = [...paths, '/pages/activity/coupon-dialog', '/home']
  await startScreen({ pages: Object.fromEntries(asked.map((path) => [path, page])), tabs: [] })
  await useI18nStore().setLangCode('en_US')
  logInAs(1)
  useRootStore().setConfirmOrder(1)
  answers = []
  shownToast.value = undefined
  coupons = []
  settled = Promise.resolve(true)
  phone.http.onRequest = (request: SentRequest) => {
    if (request.url.includes('coupon')) request.answer({ code: 0, data: { records: coupons } })
    else if (!answers.length) request.answer({ code: 0, msg: 'done' })
    else {
      const answer = answers.shift()
      if (answer) request.answer(answer)
      else request.fail()
    }
  }
  scope = effectScope()
  scope.run(() => {
    desk = formForTests()
    const surroundings = {
      ...desk,
      amountUnit: { unit: desk.unit, unitName: { value: 'Cont' } },
      settled: () => settled,
      pointAt: vi.fn(),
    }
    place = useSubmitOrder(surroundings as unknown as Parameters<typeof useSubmitOrder>[0]).place
  })
})
afterEach(() => scope.stop())

/** Waits until a pop-up asks, then answers. */
async function answer(eventName: string, value: unknown) {
  await expect.poll(() => topPopup()?.window.extras.eventName).toBe(eventName)
  bus.emit(eventName, value)
  topPopup()?.window.close()
}
const stopAsking = () => phone.storage.get('quon_confirm_order')

test('prices that move on change nothing in an order that is being confirmed', async () => {
  desk.form.percent.value = 100
  const placed = place('BUY')
  await expect.poll(() => topPopup()?.window.extras.eventName).toBe('contract_order_confirm')
  desk.prices.value = { last: 600, mark: 600 }
  desk.leverage.value = 60
  desk.form.price.value = '700'
  await answer('contract_order_confirm', false)
  await placed
  expect(bodies()).toEqual([expect.objectContaining({ entrustPrice: '500', volume: '199', leverage: 10 })])
  expect(desk.form.amount.value).toBe('')
})

test('whoever closes the choice of coupons has ordered nothing, and is asked again next time', async () => {
  coupons = [feeCoupon]
  desk.form.amount.value = '5'
  const placed = place('BUY')
  await answer('contract_order_confirm', true)
  await expect.poll(() => topPopup()?.window.extras.eventName).toBe('selectSwapCoupon')
  topPopup()?.window.close()
  await placed
  expect([orders().length, stopAsking(), desk.form.amount.value]).toEqual([0, '', '5'])
})

test.each([
  [{ code: 0 }, 'Order placed', '', ''],
  [{ code: 500, msg: 'Not now' }, 'Not now', '5', '510'],
])('after %o the member reads "%s", and "%s" stands in the form', async (answered, told, amount, target) => {
  useRootStore().setConfirmOrder(0)
  answers = [answered]
  const { entry } = desk.form
  desk.form.toggleTargets()
  Object.assign(entry, { amount: '5', takeProfit: '510', stopLoss: '490' })
  await Promise.all([place('BUY'), place('BUY')])
  expect([shownToast.value?.text, entry.amount, entry.takeProfit]).toEqual([told, amount, target])
  expect(bodies()).toEqual([
    expect.objectContaining({
      contractCoinId: 7,
      direction: 0,
      entrustPrice: '500',
      volume: '5',
      leverage: 10,
      takeProfitPrice: '510',
      stopLossPrice: '490',
    }),
  ])
})

test('an order that is never answered stays in the form, and is asked about before it is sent again', async () => {
  useRootStore().setConfirmOrder(0)
  const questions = countRepeatQuestions()
  answers = [undefined, undefined, undefined]
  desk.form.chooseKind(market)
  for (const [amount, asked] of [
    ['5', 0],
    ['5', 1],
    ['6', 0],
  ]) {
    desk.form.amount.value = String(amount)
    await place('BUY')
    expect([shownToast.value?.text, desk.form.amount.value, questions()]).toEqual([
      expect.stringContaining("didn't answer"),
      amount,
      asked,
    ])
    // The price that it has become is no other order.
    desk.prices.value = { last: 501, mark: 501 }
  }
})

test('a price that the form suggests makes no other order, and a typed one does', async () => {
  useRootStore().setConfirmOrder(0)
  const questions = countRepeatQuestions()
  answers = [undefined, undefined, undefined]
  desk.form.price.value = ''
  for (const last of [500, 501]) {
    // The line is back, and the price is asked for.
    desk.prices.value = desk.contract.asked.value = { last, mark: last }
    await nextTick()
    desk.form.amount.value = '5'
    await place('BUY')
  }
  expect(questions()).toBe(1)
  desk.form.price.value = '502'
  await place('BUY')
  expect(questions()).toBe(0)
  expect(bodies().map(({ entrustPrice }) => entrustPrice)).toEqual(['500', '501', '502'])
})

test('nothing leaves for somebody else who has logged in before the order was confirmed', async () => {
  desk.form.amount.value = '5'
  const placed = place('BUY')
  await expect.poll(() => topPopup()?.window.extras.eventName).toBe('contract_order_confirm')
  logInAs(2)
  await answer('contract_order_confirm', false)
  await placed
  expect(orders()).toEqual([])
})

test('what the leverage still allows leaves for nobody else either', async () => {
  useRootStore().setConfirmOrder(0)
  answers = [{ code: 10101, data: { remainVolume: 3 } }]
  desk.form.amount.value = '5'
  const placed = place('BUY')
  await expect.poll(() => topPopup()?.window.extras.eventName).toBe('confirm_level')
  logInAs(2)
  await answer('confirm_level', false)
  await placed
  expect(orders()).toHaveLength(1)
})

test('what the leverage still allows is offered to nobody who has logged in since the order left', async () => {
  useRootStore().setConfirmOrder(0)
  const left = new Promise<SentRequest>((resolve) => {
    phone.http.onRequest = (request) =>
      request.url.includes('/order/open') ? resolve(request) : request.answer({ code: 0 })
  })
  desk.form.amount.value = '5'
  const placed = place('BUY')
  const order = await left
  logInAs(2)
  order.answer({ code: 10101, data: { remainVolume: 3 } })
  await placed
  expect(orders()).toHaveLength(1)
})

test('an order that waits for the leverage never leaves for somebody else', async () => {
  useRootStore().setConfirmOrder(0)
  let settle = () => {}
  settled = new Promise((resolve) => (settle = () => resolve(true)))
  desk.form.amount.value = '5'
  const placed = place('BUY')
  logInAs(2)
  desk.form.amount.value = '5'
  settle()
  await placed
  expect(orders()).toEqual([])
})

test('an order on its way has nothing to do with the pair that somebody turns to meanwhile', async () => {
  const bookAt = (ask: number) => ({
    asks: [{ price: ask, amount: 1 }],
    bids: [{ price: ask - 1, amount: 1 }],
  })
  desk.contract.book.value = bookAt(501)
  desk.form.toggleBest()
  desk.form.amount.value = '5'
  const asked = new Promise<SentRequest>((resolve) => (phone.http.onRequest = resolve))
  const placed = place('BUY')
  await answer('contract_order_confirm', false)
  const aboutCoupons = await asked

  desk.pair.value = 'ETH/USDT'
  desk.terms.value = { ...desk.terms.value, id: 8, symbol: 'ETH/USDT' }
  desk.contract.book.value = bookAt(30)
  desk.form.amount.value = '7'
  phone.http.onRequest = (request) => request.answer({ code: 0 })
  aboutCoupons.answer({ code: 0, data: { records: [] } })
  await placed
  expect(bodies()).toEqual([expect.objectContaining({ contractCoinId: 7, entrustPrice: '501' })])
  expect(desk.form.amount.value).toBe('7')
})

test.each([
  ['BUY', '502'],
  ['SELL', '497'],
] as const)('at the best price, a %s takes the first one of the other side', async (side, entrustPrice) => {
  useRootStore().setConfirmOrder(0)
  desk.form.toggleBest()
  desk.form.amount.value = '5'
  desk.contract.book.value = { asks: [{ price: 501, amount: 1 }], bids: [{ price: 498, amount: 1 }] }
  const placed = place(side)
  desk.contract.book.value = { asks: [{ price: 502, amount: 1 }], bids: [{ price: 497, amount: 1 }] }
  await placed
  expect(bodies()).toEqual([expect.objectContaining({ entrustPrice })])
})

test('a trial is traded with its coupon, in its own account', async () => {
  useRootStore().setConfirmOrder(0)
  desk.trial.worth.value = 10
  desk.account.couponNo.value = '9'
  desk.trial.isTrial.value = true
  await place('BUY')
  expect(bodies()).toEqual([expect.objectContaining({ positionModel: 2, couponNo: '9' })])
})

test('where the leverage allows less, that can be ordered in its place, with the same coupon', async () => {
  coupons = [feeCoupon]
  answers = [{ code: 10101, data: { remainVolume: 3 } }]
  desk.unit.value = 3
  await nextTick()
  desk.form.amount.value = '2.5'
  const placed = place('SELL')
  await answer('contract_order_confirm', true)
  await answer('selectSwapCoupon', feeCoupon)
  // Another price would make other contracts of the same USDT, and they would be refused again.
  desk.prices.value = { last: 400, mark: 400 }
  await answer('confirm_level', true)
  await placed
  expect(bodies().map(({ turnover, volume, couponNo }) => [turnover, volume, couponNo])).toEqual([
    ['2.5', undefined, '5'],
    [undefined, '3', '5'],
  ])
  expect(stopAsking()).toBe('0')
})

test('whoever waits for an order can close a position, and finds what he has typed meanwhile', async () => {
  useRootStore().setConfirmOrder(0)
  const { form } = desk
  const late: SentRequest[] = []
  phone.http.onRequest = (request) =>
    request.url.includes('/order/open')
      ? late.push(request)
      : request.answer({ code: 0, data: { records: [] } })
  form.amount.value = '5'
  const opened = place('BUY')
  await expect.poll(() => late).toHaveLength(1)

  desk.account.positions.value = [{ symbol: 'BTC/USDT', direction: 'BUY', avaPosition: 3, openPrice: 500 }]
  form.chooseMode(true)
  form.amount.value = '2'
  await place('SELL')
  expect(phone.http.last('/swap/order/close').body).toMatchObject({ volume: '2' })
  expect(form.amount.value).toBe('')

  form.amount.value = '1'
  late[0]?.answer({ code: 0 })
  await opened
  expect(form.amount.value).toBe('1')
})

test('an order waits for the leverage that was chosen just before, and isn’t placed without it', async () => {
  useRootStore().setConfirmOrder(0)
  for (const [isAccepted, leverages] of [
    [true, [60]],
    [false, [60]],
  ] as const) {
    let end: (isAccepted: boolean) => void = () => {}
    settled = new Promise((resolve) => (end = resolve))
    desk.form.amount.value = '5'
    const placed = place('BUY')
    // It stays the order that was tapped.
    desk.form.chooseMode(true)
    if (isAccepted) desk.leverage.value = 60
    end(isAccepted)
    await placed
    desk.form.chooseMode(false)
    expect(bodies().map(({ leverage }) => leverage)).toEqual(leverages)
  }
})

test('the targets that are confirmed are those that are sent', async () => {
  desk.form.toggleTargets()
  Object.assign(desk.form.entry, { amount: '5', takeProfit: '510', stopLoss: '490' })
  const placed = place('BUY')
  await expect.poll(() => topPopup()?.window.extras.eventName).toBe('contract_order_confirm')
  const { limitBuy, limitSell } = Object(topPopup()?.window.extras.orderInfo)
  await answer('contract_order_confirm', false)
  await placed
  expect(bodies()).toEqual([expect.objectContaining({ takeProfitPrice: limitBuy, stopLossPrice: limitSell })])
  expect([limitBuy, limitSell]).toEqual(['510', '490'])
})
