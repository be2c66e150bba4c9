/*
 * Checks the rows and tags that orders turn into, using the English texts. Two sample orders, one
 * contract and one spot, are varied by spreading changed fields over them, so each case names just
 * what differs.
 */
import type { ContractOrder, SpotOrder } from '@common/records/orders'
import { shell as texts } from '@common/texts/en/shell'
import { expect, test } from 'vitest'
import { orderValues, isTpSlOrder, tagsOf } from './order'

/**
 * In the coin, 50 contracts of 0.01 are 0.5, and the 20 traded ones are 0.2. At the price of 20
 * that makes 10 and 4 USDT.
 */
const contract: ContractOrder = {
  id: 7,
  entrustNum: 'E7',
  symbol: 'BTC/USDT',
  coinSymbol: 'BTC',
  baseSymbol: 'USDT',
  priceScale: 1,
  coinScale: 4,
  direction: 'BUY',
  entrustType: 'OPEN',
  type: 'LIMIT_PRICE',
  status: 'PARTLY',
  leverage: 10,
  unitType: 1,
  volume: 50,
  tradedVolume: 20,
  amount: 0.5,
  shareNumber: 0.01,
  entrustPrice: 20,
  tradedPrice: 0,
  createTime: 1,
}
/**
 * The sixth decimal of the amount exceeds the coin scale of 5. The expected 0.12345 shows that
 * digits are cut off, as rounding would give 0.12346.
 */
const spot: SpotOrder = {
  orderId: 'S1',
  entrustNum: 'S1',
  symbol: 'BTC/USDT',
  coinSymbol: 'BTC',
  baseSymbol: 'USDT',
  priceScale: 2,
  coinScale: 5,
  direction: 'BUY',
  type: 'LIMIT_PRICE',
  status: 'SOME',
  price: 90_000,
  avgPrice: 0,
  amount: 0.123456,
  tradedAmount: 0.1,
  fee: 0,
  time: 1,
  detail: [],
}
const takeProfit = {
  type: 'SPOT_LIMIT',
  entrustType: 'CLOSE',
  profitLossDirection: 1,
  triggerPrice: 30,
} as const
/**
 * With no price of its own, the order is valued at its traded price: 0.5 times 22.2222 is shown as
 * 11.11, and 0.2 times as 4.44.
 */
const atMarket = { type: 'MARKET_PRICE', entrustPrice: 0, tradedPrice: 22.2222 } as const

// The casts to never let in a type that the records don't know, as a newer exchange might send.
// Such an order must still show its amounts, with dashes for a zero price.
test.each<[string, ContractOrder | SpotOrder, values: string[]]>([
  ['in contracts', contract, ['50', '20', '20']],
  ['in the coin', { ...contract, unitType: 2 }, ['0.5', '0.2', '20']],
  ['in USDT', { ...contract, unitType: 3 }, ['10', '4', '20']],
  [
    'in USDT at the market, at the price it was filled at',
    { ...contract, unitType: 3, ...atMarket },
    ['11.11', '4.44', 'Market'],
  ],
  [
    'a trigger that then takes the market price',
    { ...contract, ...takeProfit, entrustPrice: 0 },
    ['50', 'Mark 30', 'Market'],
  ],
  [
    'with targets for the position that it opens',
    { ...contract, takeProfitPrice: 30, stopLossPrice: 0 },
    ['50', '20', '20', 'Mark 30'],
  ],
  ['of coins', spot, ['0.12345', '0.1', '90,000']],
  [
    'of coins at the market, in USDT',
    { ...spot, type: 'MARKET_PRICE', amount: 100.555, price: 0 },
    ['100.55', '0.1', 'Market'],
  ],
  [
    'of a coin with prices in whole USDT, which keeps its cents',
    { ...spot, type: 'MARKET_PRICE', amount: 100.555, price: 0, priceScale: 0 },
    ['100.55', '0.1', 'Market'],
  ],
  ['of an unknown kind', { ...contract, type: 'ICEBERG', entrustPrice: 0 } as never, ['50', '20', '--']],
  ['of coins, of an unknown kind', { ...spot, type: 'ICEBERG', price: 0 } as never, ['0.12345', '0.1', '--']],
])('shows the values of an order %s', (_, order, values) => {
  // Compares the whole list, so a missing, extra or misplaced row fails too.
  expect(orderValues(order, texts).map(({ value }) => value)).toEqual(values)
})

// A close is named after the position it ends: buying closes a short, selling closes a long. An
// unknown type leaves just the tag for the direction.
test.each<[ContractOrder | SpotOrder, tags: string[]]>([
  [contract, ['Buy / Long', 'Limit']],
  [{ ...contract, entrustType: 'CLOSE', trialFeeFlag: true }, ['Close short', 'Limit', 'Trial']],
  [{ ...contract, ...takeProfit, direction: 'SELL' }, ['Close long', 'Take profit']],
  [{ ...contract, type: 'SPOT_LIMIT', profitLossDirection: 3, adlType: 1 }, ['Buy / Long', 'Trigger', 'ADL']],
  [{ ...spot, direction: 'SELL' }, ['Sell', 'Limit']],
  [{ ...spot, type: 'ICEBERG' } as never, ['Buy']],
])('tags order %#: %j', (order, tags) => {
  expect(tagsOf(order, texts).map(({ text }) => text)).toEqual(tags)
})

test('recognises TP/SL orders of a position', () => {
  // The type SPOT_LIMIT alone isn't enough; the order must also be a contract order that closes.
  expect([contract, { ...contract, ...takeProfit }, spot].map(isTpSlOrder)).toEqual([false, true, false])
})
