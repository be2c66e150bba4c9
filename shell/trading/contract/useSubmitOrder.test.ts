/*
 * Tests the path from a tap to the requests that useSubmitOrder sends, with popups, the stored
 * preference and the HTTP side of a test phone. A test fills the form from createTestForm,
 * submits, answers or closes the popups as they appear and compares the recorded request bodies.
 * Many change prices, pair, leverage or member between two steps, since the order must stay the
 * one that was tapped. Responses come from the answers queue unless a test takes over onRequest.
 */
import { sleep } from '@common/time/delays'
import { bus, startScreen } from '@kit'
import { shownToast } from '@kit/screen/notices'
import { topPopup } from '@kit/screen/popups'
import type { SentRequest, TestPhone } from '@kit/testing'
import { effectScope, nextTick } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useI18nStore } from '../../session/i18n'
import { useRootStore } from '../../session/root'
import { countRepeatQuestions, logInAs, testShell } from '../../testing'
import { marketOrder } from '../order'
import { createTestForm } from './testing'
import { useSubmitOrder } from './useSubmitOrder'

let phone: TestPhone
let scope = effectScope()
let setup: ReturnType<typeof createTestForm>
let submit: ReturnType<typeof useSubmitOrder>['submit']
/** Responses to the next orders; `undefined` loses one. */
let answers: (object | undefined)[]
/**
 * Counts opening orders only; requests for coupons or to close a position don't get in.
 */
const orders = () => phone.http.requests.filter(({ url }) => url.includes('/swap/order/open'))
const bodies = () => orders().map(({ body }) => body as Record<string, unknown>)

const feeCoupon = { couponNo: '5', tickerType: 3, useFlag: 0, couponStatus: 1 }
let coupons: object[]
/**
 * Read when waitForChanges is called, so a test can replace it with a promise it settles itself.
 */
let pendingChange: Promise<boolean>

beforeEach(async () => {
  phone = testShell()
  const page = async () => ({ default: { render: () => null } })
  const paths = ['order', 'dialog'].map((name) => `/pages/exchange/components/trade/${name}`)
  const popupPaths = [...paths, '/pages/activity/coupon-dialog', '/home']
  // The pages behind the popups are registered empty, as the tests read only a popup's window and
  // extras.
  await startScreen({ pages: Object.fromEntries(popupPaths.map((path) => [path, page])), tabs: [] })
  await useI18nStore().setLangCode('en_US')
  logInAs(1)
  useRootStore().setConfirmOrder(1)
  answers = []
  shownToast.value = undefined
  coupons = []
  pendingChange = Promise.resolve(true)
  // Coupon requests never use up an answer. The length is checked before shifting because an
  // undefined entry means a lost response, whereas an empty queue means success.
  phone.http.onRequest = (request: SentRequest) => {
    if (request.url.includes('coupon')) request.answer({ code: 0, data: { records: coupons } })
    else if (!answers.length) request.answer({ code: 0, msg: 'done' })
    else {
      const response = answers.shift()
      if (response) request.answer(response)
      else request.fail()
    }
  }
  scope = effectScope()
  scope.run(() => {
    setup = createTestForm()
    const dependencies = {
      ...setup,
      amountUnit: { unit: setup.unit, unitName: { value: 'Cont' } },
      waitForChanges: () => pendingChange,
      focusField: vi.fn(),
    }
    submit = useSubmitOrder(dependencies as unknown as Parameters<typeof useSubmitOrder>[0]).submit
  })
})
afterEach(() => scope.stop())

/**
 * Waits until the popup with this event is on top, then emits before closing, because a popup
 * closed without an answer stops the order.
 */
async function answerPopup(eventName: string, value: unknown) {
  await expect.poll(() => topPopup()?.window.extras.eventName).toBe(eventName)
  bus.emit(eventName, value)
  topPopup()?.window.close()
}
const storedConfirmSetting = () => phone.storage.get('quon_confirm_order')

test('sends the confirmed values although prices have moved', async () => {
  setup.form.percent.value = 100
  const placed = submit('BUY')
  await expect.poll(() => topPopup()?.window.extras.eventName).toBe('contract_order_confirm')
  // Each of these would alter the request if it were computed after the confirmation: the body
  // must still hold 500, 199 and leverage 10.
  setup.prices.value = { last: 600, mark: 600 }
  setup.leverage.value = 60
  setup.form.price.value = '700'
  await answerPopup('contract_order_confirm', false)
  await placed
  expect(bodies()).toEqual([expect.objectContaining({ entrustPrice: '500', volume: '199', leverage: 10 })])
  expect(setup.form.amount.value).toBe('')
})

test('sends nothing when the coupon choice is closed, and keeps confirmations on', async () => {
  coupons = [feeCoupon]
  setup.form.amount.value = '5'
  const placed = submit('BUY')
  // True asks for no more confirmations, but the setting may be stored only once the order goes
  // past the coupon choice.
  await answerPopup('contract_order_confirm', true)
  await expect.poll(() => topPopup()?.window.extras.eventName).toBe('selectSwapCoupon')
  topPopup()?.window.close()
  await placed
  expect([orders().length, storedConfirmSetting(), setup.form.amount.value]).toEqual([0, '', '5'])
})

// Success empties the amount and the take-profit; a refusal leaves both as typed for another try.
test.each([
  [{ code: 0 }, 'Order placed', '', ''],
  [{ code: 500, msg: 'Not now' }, 'Not now', '5', '510'],
])('after %o, shows "%s" and leaves "%s" in the form', async (response, message, amount, target) => {
  useRootStore().setConfirmOrder(0)
  answers = [response]
  const { draft } = setup.form
  setup.form.toggleTpSl()
  Object.assign(draft, { amount: '5', takeProfit: '510', stopLoss: '490' })
  // The second tap comes while the first order is under way and must send nothing, hence the
  // single body below.
  await Promise.all([submit('BUY'), submit('BUY')])
  expect([shownToast.value?.text, draft.amount, draft.takeProfit]).toEqual([message, amount, target])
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

test('keeps an unanswered order in the form and asks before repeating it', async () => {
  useRootStore().setConfirmOrder(0)
  const countQuestions = countRepeatQuestions()
  // Three lost orders in a row. The repeated 5 brings one question; 6 is a different order and
  // brings none, so the counts are per order and not a running total.
  answers = [undefined, undefined, undefined]
  setup.form.selectKind(marketOrder)
  for (const [amount, questionCount] of [
    ['5', 0],
    ['5', 1],
    ['6', 0],
  ]) {
    setup.form.amount.value = String(amount)
    await submit('BUY')
    expect([shownToast.value?.text, setup.form.amount.value, countQuestions()]).toEqual([
      expect.stringContaining("didn't answer"),
      amount,
      questionCount,
    ])
    // A changed market price doesn't make it another order.
    setup.prices.value = { last: 501, mark: 501 }
  }
})

test('recognises a repeated order by its entered price, not the suggested one', async () => {
  useRootStore().setConfirmOrder(0)
  const countQuestions = countRepeatQuestions()
  answers = [undefined, undefined, undefined]
  // An empty price field lets the order use the loaded price, first 500 and then 501. Both count
  // as the same entry, so the second submit asks; typing 502 makes it a different one.
  setup.form.price.value = ''
  for (const last of [500, 501]) {
    // Reconnected: the price was loaded again.
    setup.prices.value = setup.contract.loadedPrices.value = { last, mark: last }
    await nextTick()
    setup.form.amount.value = '5'
    await submit('BUY')
  }
  expect(countQuestions()).toBe(1)
  setup.form.price.value = '502'
  await submit('BUY')
  expect(countQuestions()).toBe(0)
  expect(bodies().map(({ entrustPrice }) => entrustPrice)).toEqual(['500', '501', '502'])
})

test('sends nothing when another member logs in before the confirmation', async () => {
  setup.form.amount.value = '5'
  const placed = submit('BUY')
  await expect.poll(() => topPopup()?.window.extras.eventName).toBe('contract_order_confirm')
  logInAs(2)
  // The popup is never answered here: the change of member itself has to end the wait.
  await placed
  expect(orders()).toEqual([])
})

test('sends no reduced order when another member logs in during the offer', async () => {
  useRootStore().setConfirmOrder(0)
  answers = [{ code: 10101, data: { remainVolume: 3 } }]
  setup.form.amount.value = '5'
  const placed = submit('BUY')
  await expect.poll(() => topPopup()?.window.extras.eventName).toBe('confirm_level')
  logInAs(2)
  await placed
  // One order is the refused one; the offer must not add a second.
  expect(orders()).toHaveLength(1)
})

test('offers no reduced order when another member logs in before the response', async () => {
  useRootStore().setConfirmOrder(0)
  const sentOrder = new Promise<SentRequest>((resolve) => {
    // Holds the order back so the member can change before its response, while other requests are
    // answered at once.
    phone.http.onRequest = (request) =>
      request.url.includes('/order/open') ? resolve(request) : request.answer({ code: 0 })
  })
  setup.form.amount.value = '5'
  void submit('BUY')
  const order = await sentOrder
  logInAs(2)
  order.answer({ code: 10101, data: { remainVolume: 3 } })
  await sleep(500) // another order would be sent by then
  expect(orders()).toHaveLength(1)
})

test('sends nothing when another member logs in while the leverage is changing', async () => {
  useRootStore().setConfirmOrder(0)
  let settle = () => {}
  // The executor runs at once, so settle already resolves the promise when it is called below.
  pendingChange = new Promise((resolve) => (settle = () => resolve(true)))
  setup.form.amount.value = '5'
  const placed = submit('BUY')
  logInAs(2)
  // Typed again for the new member, so an empty amount can't be what stops the order.
  setup.form.amount.value = '5'
  settle()
  await placed
  expect(orders()).toEqual([])
})

test('is independent of a pair selected while the order is pending', async () => {
  const bookAt = (ask: number) => ({
    asks: [{ price: ask, amount: 1 }],
    bids: [{ price: ask - 1, amount: 1 }],
  })
  setup.contract.book.value = bookAt(501)
  setup.form.toggleBestPrice()
  setup.form.amount.value = '5'
  // Catches the coupon request and leaves it open, which stops the order between its confirmation
  // and the sending.
  const pendingCoupons = new Promise<SentRequest>((resolve) => (phone.http.onRequest = resolve))
  const placed = submit('BUY')
  await answerPopup('contract_order_confirm', false)
  const couponsRequest = await pendingCoupons

  setup.pair.value = 'ETH/USDT'
  setup.terms.value = { ...setup.terms.value, id: 8, symbol: 'ETH/USDT' }
  setup.contract.book.value = bookAt(30)
  setup.form.amount.value = '7'
  phone.http.onRequest = (request) => request.answer({ code: 0 })
  couponsRequest.answer({ code: 0, data: { records: [] } })
  await placed
  // Contract 7 at the first pair's ask of 501, not 30 from the new book; the 7 typed for the new
  // pair survives the success.
  expect(bodies()).toEqual([expect.objectContaining({ contractCoinId: 7, entrustPrice: '501' })])
  expect(setup.form.amount.value).toBe('7')
})

test.each([
  ['BUY', '502'],
  ['SELL', '497'],
] as const)(
  'at the best price, a %s uses the first price of the opposite side',
  async (side, entrustPrice) => {
    useRootStore().setConfirmOrder(0)
    setup.form.toggleBestPrice()
    setup.form.amount.value = '5'
    setup.contract.book.value = { asks: [{ price: 501, amount: 1 }], bids: [{ price: 498, amount: 1 }] }
    const placed = submit(side)
    // The book moves after the tap and before the request leaves: a BUY takes the new ask 502
    // instead of 501, a SELL the new bid 497 instead of 498.
    setup.contract.book.value = { asks: [{ price: 502, amount: 1 }], bids: [{ price: 497, amount: 1 }] }
    await placed
    expect(bodies()).toEqual([expect.objectContaining({ entrustPrice })])
  },
)

test('pays a trial with its coupon', async () => {
  useRootStore().setConfirmOrder(0)
  setup.trial.couponValue.value = 10
  setup.account.couponNo.value = '9'
  setup.trial.isTrial.value = true
  await submit('BUY')
  expect(bodies()).toEqual([expect.objectContaining({ positionModel: 2, couponNo: '9' })])
})

test('offers the amount that the leverage allows, with the same coupon', async () => {
  coupons = [feeCoupon]
  answers = [{ code: 10101, data: { remainVolume: 3 } }]
  setup.unit.value = 3
  // Lets the form follow the new unit before an amount in it is typed.
  await nextTick()
  setup.form.amount.value = '2.5'
  const placed = submit('SELL')
  await answerPopup('contract_order_confirm', true)
  await answerPopup('selectSwapCoupon', feeCoupon)
  // At another price, the same USDT would be more contracts and refused again.
  setup.prices.value = { last: 400, mark: 400 }
  await answerPopup('confirm_level', true)
  await placed
  // First the entered turnover of 2.5, then the allowed 3 contracts as a volume, with coupon 5 in
  // both although it was chosen once.
  expect(bodies().map(({ turnover, volume, couponNo }) => [turnover, volume, couponNo])).toEqual([
    ['2.5', undefined, '5'],
    [undefined, '3', '5'],
  ])
  expect(storedConfirmSetting()).toBe('0')
})

test('can close a position while an order is pending, and keeps new input', async () => {
  useRootStore().setConfirmOrder(0)
  const { form } = setup
  const pendingOrders: SentRequest[] = []
  phone.http.onRequest = (request) =>
    request.url.includes('/order/open')
      ? pendingOrders.push(request)
      : request.answer({ code: 0, data: { records: [] } })
  form.amount.value = '5'
  const opened = submit('BUY')
  await expect.poll(() => pendingOrders).toHaveLength(1)

  // A position of 3 to close from; the closing order of 2 has to go through while the opening one
  // is unanswered.
  setup.account.positions.value = [{ symbol: 'BTC/USDT', direction: 'BUY', avaPosition: 3, openPrice: 500 }]
  form.selectMode(true)
  form.amount.value = '2'
  await submit('SELL')
  expect(phone.http.last('/swap/order/close').body).toMatchObject({ volume: '2' })
  expect(form.amount.value).toBe('')

  form.amount.value = '1'
  // The late success belongs to the opening order, so it must not clear the 1 typed since.
  pendingOrders[0]?.answer({ code: 0 })
  await opened
  expect(form.amount.value).toBe('1')
})

test('waits for a pending leverage change, and sends nothing if it fails', async () => {
  useRootStore().setConfirmOrder(0)
  for (const [isAccepted, leverages] of [
    [true, [60]],
    [false, [60]],
  ] as const) {
    let finishChange: (isAccepted: boolean) => void = () => {}
    pendingChange = new Promise((resolve) => (finishChange = resolve))
    setup.form.amount.value = '5'
    const placed = submit('BUY')
    // Later changes of the form don't affect the order.
    setup.form.selectMode(true)
    if (isAccepted) setup.leverage.value = 60
    finishChange(isAccepted)
    await placed
    setup.form.selectMode(false)
    // The bodies add up over both rounds: the failed change leaves the list at the one order with
    // leverage 60.
    expect(bodies().map(({ leverage }) => leverage)).toEqual(leverages)
  }
})

test('sends the confirmed TP and SL', async () => {
  setup.form.toggleTpSl()
  Object.assign(setup.form.draft, { amount: '5', takeProfit: '510', stopLoss: '490' })
  const placed = submit('BUY')
  await expect.poll(() => topPopup()?.window.extras.eventName).toBe('contract_order_confirm')
  // Compares the popup's own values with the request, and then both with the input.
  const { limitBuy, limitSell } = Object(topPopup()?.window.extras.orderInfo)
  await answerPopup('contract_order_confirm', false)
  await placed
  expect(bodies()).toEqual([expect.objectContaining({ takeProfitPrice: limitBuy, stopLossPrice: limitSell })])
  expect([limitBuy, limitSell]).toEqual(['510', '490'])
})
