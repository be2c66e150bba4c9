/*
 * Opens the sheets for closing, margin, TP/SL and reversal against a simulated exchange and checks
 * the requests they send. Each `Sheet` function fills in the inputs of one sheet, so `send` can
 * load the store, open the sheet and confirm it without knowing its kind. `currentPosition`,
 * `coupons` and `hasResponse` are read at each request and decide the answer, so a test can change
 * them between two sends.
 */
import type { PositionWallet, ReversalPreview } from '@common/records/orders'
import type { TestPhone } from '@kit/testing'
import { beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { useI18nStore } from '../session/i18n'
import { countRepeatQuestions, logInAs, testShell } from '../testing'
import { useClosePosition } from './close/useClosePosition'
import { usePositionStore } from './positionStore'
import { useMarginChange } from './margin/useMarginChange'
import type { PositionEntry } from './position'
import { useTpSl } from './tpsl/useTpSl'
import { useReversePosition } from './reverse/useReversePosition'
import { positionRecord, createSheetOpener, short } from './testing'

let phone: TestPhone
let currentPosition: Partial<PositionWallet>
let coupons: object[]
let hasResponse: boolean

beforeEach(async () => {
  phone = testShell({ stored: { quon_lang_code: 'en_US' } })
  await useI18nStore().setLangCode('en_US')
  logInAs(1)
  coupons = []
  hasResponse = true
  phone.http.onRequest = ({ url, key, answer, fail }) => {
    // Only requests with a key fail, and this is tested first; those without a key are answered
    // even when `hasResponse` is false.
    if (key && !hasResponse) fail()
    else if (url.includes('coupon')) answer({ code: 0, data: { records: coupons } })
    else if (url.includes('position-list')) answer({ code: 0, data: [positionRecord(currentPosition)] })
    else answer({ code: 0, data: { balance: 90 } })
  }
})

/** The position is a long of 5 contracts at 200 by default. */
type Sheet = (opened: PositionEntry) => { sheet: { isOpen: boolean }; confirm(): Promise<unknown> }
/**
 * `short` by itself would leave the default long in the record, so both buy sizes are set to zero.
 */
const onlyShort = { ...short, usdtBuyPosition: 0, usdtFrozenBuyPosition: 0 }

const reverse: Sheet = (opened) =>
  useReversePosition(opened, { price: 400, amount: 0.05, volume: 5 } as unknown as ReversalPreview)
const changeMargin =
  (mode: 'add' | 'remove', amount: string): Sheet =>
  (opened) => {
    const margin = useMarginChange(opened)
    margin.mode.value = mode
    // Entered a tick later, once the effects of the new mode have been flushed.
    void nextTick(() => (margin.amount.value = amount))
    return margin
  }
/**
 * With a price this is a limit order, otherwise one at the market. A percentage takes precedence
 * over a typed amount.
 */
const close =
  (entry: { price?: string; percent?: number; amountText?: string }): Sheet =>
  (opened) => {
    const closing = useClosePosition(opened)
    if (entry.price) closing.limitText.value = entry.price
    else closing.isAtMarket.value = true
    if (entry.percent) closing.percent.value = entry.percent
    else closing.amountText.value = entry.amountText ?? ''
    return closing
  }
const setTpSl =
  (takeProfit: string, stopLoss: string): Sheet =>
  (opened) => {
    const tpSl = useTpSl(opened)
    if (takeProfit) Object.assign(tpSl.entries.takeProfit, { price: takeProfit, volume: '0.01' })
    Object.assign(tpSl.entries.stopLoss, { price: stopLoss, volume: '0.02' })
    return tpSl
  }

/**
 * The stored record and the opened entry are built from the same fields, so the sheet finds its
 * position in the store.
 */
async function send(open: Awaited<ReturnType<typeof createSheetOpener>>, held: Partial<PositionWallet>) {
  currentPosition = held
  await usePositionStore().load(1)
  const { sheet, confirm } = (await open(held)) as ReturnType<Sheet>
  await vi.waitFor(() => expect(sheet.isOpen).toBe(true))
  await confirm()
  return sheet
}

const position = { contractCoinId: 7, positionModel: 1 }
const closeRequest = { ...position, orderSource: 'APP', triggerPrice: 0 }
const tpSlFields = { orderSource: 'APP', positionModel: 1, symbol: 'BTC/USDT' }
// 60% of 5 contracts is 3, and 0.02 BTC at 0.01 BTC per contract is 2, both sent as text. The
// direction codes differ by request: reversing a long sends 0 and closing it sends 1, with the
// opposite values for a short, while a margin change sends BUY or SELL.
test.each<[string, Sheet, Partial<PositionWallet>, string, object]>([
  ['reversing a long', reverse, {}, 'backhand', { ...position, direction: 0 }],
  ['reversing a short', reverse, onlyShort, 'backhand', { ...position, direction: 1 }],
  [
    'adding margin to a short',
    changeMargin('add', '80'),
    onlyShort,
    'ajust-principal',
    { ...position, direction: 'SELL', type: 0, principal: '80' },
  ],
  [
    'removing margin from a long',
    changeMargin('remove', '5'),
    {},
    'ajust-principal',
    { ...position, direction: 'BUY', type: 1, principal: '5' },
  ],
  [
    'closing 60% of a long at the market',
    close({ percent: 60 }),
    {},
    'close',
    { ...closeRequest, type: 0, entrustPrice: 0, direction: 1, volume: '3' },
  ],
  [
    'closing 0.02 BTC of a short at a price',
    close({ price: '390.5', amountText: '0.02' }),
    onlyShort,
    'close',
    { ...closeRequest, type: 1, entrustPrice: '390.5', direction: 0, volume: '2' },
  ],
  [
    'setting TP/SL of a long',
    setTpSl('500', '150'),
    {},
    'position-take-profit-stop-loss',
    {
      ...tpSlFields,
      positionDirection: 0,
      takeProfitPrice: '500',
      takeProfitAmount: '0.01',
      stopLossPrice: '150',
      stopLossAmount: '0.02',
    },
  ],
  [
    'setting TP/SL of a short',
    setTpSl('150', '500'),
    onlyShort,
    'position-take-profit-stop-loss',
    {
      ...tpSlFields,
      positionDirection: 1,
      takeProfitPrice: '150',
      takeProfitAmount: '0.01',
      stopLossPrice: '500',
      stopLossAmount: '0.02',
    },
  ],
])('%s sends the right request and closes the sheet', async (_, use, held, path, body) => {
  const sheet = await send(await createSheetOpener(use), held)
  // The query is cut off first, so that the path can be compared by its end.
  const sent = phone.http.requests.filter(({ url }) => url.split('?')[0]?.endsWith(`/swap/order/${path}`))
  // Comparing the whole list also proves that the request was sent exactly once.
  expect(sent.map((request) => request.body)).toEqual([{ langCode: 'en_US', ...body }])
  expect(sheet.isOpen).toBe(false)
})

/**
 * Differs from the default record in its open time alone, so the same stop loss must count as a
 * new one.
 */
const newerPosition = { lastOpenBuyTime: 60_000 }
test.each<[string, Sheet, Partial<PositionWallet>]>([
  ['closing part of a position', close({ percent: 60 }), onlyShort],
  ['a stop loss', setTpSl('', '150'), newerPosition],
  ['a reversal', reverse, onlyShort],
])('asks before repeating %s that got no response, but not for another position', async (_, use, other) => {
  const countQuestions = countRepeatQuestions()
  hasResponse = false
  const open = await createSheetOpener(use)
  const questionCounts: number[] = []
  // The first two rounds use the same position, the third another one.
  for (const held of [{}, {}, other]) {
    const sheet = await send(open, held)
    // Without a response the sheet stays open.
    expect(sheet.isOpen).toBe(true)
    questionCounts.push(countQuestions())
    // Another coupon doesn't make it another order.
    coupons = [{ couponNo: '5' }]
  }
  // The first order has nothing to repeat, the second repeats it and leads to one question, and
  // the third is for another position.
  expect(questionCounts).toEqual([0, 1, 0])
})
