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
import { holdings, sheetsWith, short } from './testing'

let phone: TestPhone
/** What the user has, and whether the exchange answers changes. */
let position: Partial<PositionWallet>
let coupons: object[]
let isAnswered: boolean

beforeEach(async () => {
  phone = testShell({ stored: { quon_lang_code: 'en_US' } })
  await useI18nStore().setLangCode('en_US')
  logInAs(1)
  coupons = []
  isAnswered = true
  phone.http.onRequest = ({ url, key, answer, fail }) => {
    if (key && !isAnswered) fail()
    else if (url.includes('coupon')) answer({ code: 0, data: { records: coupons } })
    else if (url.includes('position-list')) answer({ code: 0, data: [holdings(position)] })
    else answer({ code: 0, data: { balance: 90 } })
  }
})

/** A sheet that is filled in and confirmed, on a long of 5 contracts at 200 unless told otherwise. */
type Sheet = (opened: PositionEntry) => { sheet: { isOpen: boolean }; confirm(): Promise<unknown> }
const onlyShort = { ...short, usdtBuyPosition: 0, usdtFrozenBuyPosition: 0 }

const reverse: Sheet = (opened) =>
  useReversePosition(opened, { price: 400, amount: 0.05, volume: 5 } as unknown as ReversalPreview)
const changeMargin =
  (way: 'add' | 'take', amount: string): Sheet =>
  (opened) => {
    const margin = useMarginChange(opened)
    margin.way.value = way
    void nextTick(() => (margin.amount.value = amount))
    return margin
  }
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
const protect =
  (takeProfit: string, stopLoss: string): Sheet =>
  (opened) => {
    const targets = useTpSl(opened)
    if (takeProfit) Object.assign(targets.entries.takeProfit, { price: takeProfit, volume: '0.01' })
    Object.assign(targets.entries.stopLoss, { price: stopLoss, volume: '0.02' })
    return targets
  }

async function send(open: Awaited<ReturnType<typeof sheetsWith>>, held: Partial<PositionWallet>) {
  position = held
  await usePositionStore().load(1)
  const { sheet, confirm } = (await open(held)) as ReturnType<Sheet>
  await vi.waitFor(() => expect(sheet.isOpen).toBe(true))
  await confirm()
  return sheet
}

const ofBoth = { contractCoinId: 7, positionModel: 1 }
const closing = { ...ofBoth, orderSource: 'APP', triggerPrice: 0 }
const targets = { orderSource: 'APP', positionModel: 1, symbol: 'BTC/USDT' }
test.each<[string, Sheet, Partial<PositionWallet>, string, object]>([
  ['reversing a long', reverse, {}, 'backhand', { ...ofBoth, direction: 0 }],
  ['reversing a short', reverse, onlyShort, 'backhand', { ...ofBoth, direction: 1 }],
  [
    'adding margin to a short',
    changeMargin('add', '80'),
    onlyShort,
    'ajust-principal',
    { ...ofBoth, direction: 'SELL', type: 0, principal: '80' },
  ],
  [
    'taking margin from a long',
    changeMargin('take', '5'),
    {},
    'ajust-principal',
    { ...ofBoth, direction: 'BUY', type: 1, principal: '5' },
  ],
  [
    'closing 60% of a long at the market',
    close({ percent: 60 }),
    {},
    'close',
    { ...closing, type: 0, entrustPrice: 0, direction: 1, volume: '3' },
  ],
  [
    'closing 0.02 BTC of a short at a price',
    close({ price: '390.5', amountText: '0.02' }),
    onlyShort,
    'close',
    { ...closing, type: 1, entrustPrice: '390.5', direction: 0, volume: '2' },
  ],
  [
    'the targets of a long',
    protect('500', '150'),
    {},
    'position-take-profit-stop-loss',
    {
      ...targets,
      positionDirection: 0,
      takeProfitPrice: '500',
      takeProfitAmount: '0.01',
      stopLossPrice: '150',
      stopLossAmount: '0.02',
    },
  ],
  [
    'the targets of a short',
    protect('150', '500'),
    onlyShort,
    'position-take-profit-stop-loss',
    {
      ...targets,
      positionDirection: 1,
      takeProfitPrice: '150',
      takeProfitAmount: '0.01',
      stopLossPrice: '500',
      stopLossAmount: '0.02',
    },
  ],
])('%s sends just that, and closes the sheet', async (_, use, held, path, body) => {
  const sheet = await send(await sheetsWith(use), held)
  const sent = phone.http.requests.filter(({ url }) => url.split('?')[0]?.endsWith(`/swap/order/${path}`))
  expect(sent.map((request) => request.body)).toEqual([{ langCode: 'en_US', ...body }])
  expect(sheet.isOpen).toBe(false)
})

const newer = { lastOpenBuyTime: 60_000 }
test.each<[string, Sheet, Partial<PositionWallet>]>([
  ['closing part of a position', close({ percent: 60 }), onlyShort],
  ['a stop', protect('', '150'), newer],
  ['a reversal', reverse, onlyShort],
])(
  '%s that was never answered is asked about when it is sent again, and another position isn’t',
  async (_, use, other) => {
    const questions = countRepeatQuestions()
    isAnswered = false
    const open = await sheetsWith(use)
    const asked: number[] = []
    for (const held of [{}, {}, other]) {
      const sheet = await send(open, held)
      expect(sheet.isOpen).toBe(true)
      asked.push(questions())
      // With another coupon it is the same order.
      coupons = [{ couponNo: '5' }]
    }
    expect(asked).toEqual([0, 1, 0])
  },
)
