import { createDecimal } from '@common/numbers/decimal'
import { loadTexts } from '@common/texts'
import { expect, test } from 'vitest'
import { emptyDraft as emptyContractDraft } from './contract/draft'
import type { Order } from './contract/request'
import { marketOrder, triggerOrder } from './order'
import { contractRows, spotRows, tpSlRows } from './orderRows'
import { emptyDraft } from './spot/draft'
import { createSummary } from './spot/summary'

const t = await loadTexts('en')

const contractOrder = ({
  draft,
  ...fields
}: Partial<Omit<Order, 'draft'>> & { draft?: Partial<Order['draft']> }): Order => ({
  side: 'BUY',
  draft: { ...emptyContractDraft, ...draft },
  userInput: emptyContractDraft,
  values: {
    price: createDecimal(50_000),
    amount: createDecimal('1234567890.12345678'),
    contracts: createDecimal(9),
    maxAmount: createDecimal(0),
    minAmount: createDecimal(0),
  },
  contract: {
    id: 1,
    symbol: 'BTC/USDT',
    coinSymbol: 'BTC',
    baseSymbol: 'USDT',
    shareNumber: 0.01,
    priceScale: 1,
  },
  unit: 1,
  leverage: 10,
  positionModel: 1,
  ...fields,
})

test.each<[Parameters<typeof contractOrder>[0], ...shown: string[]]>([
  [{}, '50,000 USDT', '1,234,567,890.12345678 Cont', t.xianjiajiaoy],
  [{ draft: { kind: marketOrder }, unit: 2 }, '50,000 USDT', '1,234,567,890.12345678 BTC', t.shijiajiaoy],
  [{ unit: 3 }, '50,000 USDT', '1,234,567,890.12345678 USDT ≈ 9 Cont', t.xianjiajiaoy],
  [{ draft: { hasBestPrice: true }, couponNo: '7' }, t.bbo, '100% · Up to 9 Cont', t.xianjiajiaoy],
  [
    { draft: { kind: triggerOrder, triggerPrice: '49000.5' } },
    'Last 49,000.5 USDT',
    '50,000 USDT',
    '1,234,567,890.12345678 Cont',
    t.triggerOrder,
  ],
])('a contract order with %o shows %s, %s, %s', (fields, ...shown) => {
  expect(contractRows(contractOrder(fields), t).map(({ value }) => value)).toEqual(shown)
})

test('shows TP/SL only for orders that open at once', () => {
  const draft = { hasTpSl: true, takeProfit: '60000' }
  expect(tpSlRows(contractOrder({ draft }), t).map(({ value }) => value)).toEqual([
    'Mark 60,000 USDT',
    t.shijia,
  ])
  expect(tpSlRows(contractOrder({ draft: { ...draft, kind: triggerOrder } }), t)).toEqual([])
})

const terms = {
  coinSymbol: 'BTC',
  baseSymbol: 'USDT',
  coinScale: 5,
  baseCoinScale: 2,
  minTurnover: 1,
  fee: 0.001,
}

test.each<[Partial<typeof emptyDraft>, lastPrice: number, ...shown: string[]]>([
  [{ kind: marketOrder, unit: 1, amount: '10' }, 0, t.shijia, '10 USDT', '--', t.shijiajiaoy],
  [
    { side: 'SELL', kind: marketOrder, amount: '0.00018' },
    100_000,
    t.shijia,
    '0.00018 BTC ≈ 18 USDT',
    '0.018',
    t.shijiajiaoy,
  ],
  [{ side: 'SELL', price: '9.5', amount: '3' }, 10, '9.5 USDT', '3 BTC', '0.0285', t.xianjiajiaoy],
])('a spot order with %o at %d shows %s, %s, %s, %s', (fields, lastPrice, ...shown) => {
  const draft = { ...emptyDraft, ...fields }
  const order = {
    symbol: 'BTC/USDT' as const,
    draft,
    values: createSummary(draft, { terms, lastPrice }),
    terms,
  }
  expect(spotRows(order, t).map(({ value }) => value)).toEqual(shown)
})
