/*
 * Checks the rows and fills that `factsOf` and `fillsOf` make of an order. Two complete orders,
 * one spot and one contract, serve as the base, and each case replaces a few fields and names only
 * the rows it cares about. The numbers are chosen so that rounding up, a wrong unit or a wrong
 * price would show.
 */
import type { ContractOrder, SpotOrder } from '@common/records/orders'
import type { WebTextKey } from '@common/texts/web'
import { expect, test } from 'vitest'
import { factsOf, fillsOf } from './facts'

/**
 * Amount and average have one decimal more than their scales, which shows that the surplus is cut
 * off: 0.123456 becomes 0.12345, and 49999.995 becomes 49,999.99.
 */
const spot: SpotOrder = {
  orderId: 'E1',
  entrustNum: 'E1',
  symbol: 'BTC/USDT',
  coinSymbol: 'BTC',
  baseSymbol: 'USDT',
  priceScale: 2,
  coinScale: 5,
  direction: 'BUY',
  type: 'LIMIT_PRICE',
  status: 'COMPLETED',
  price: '50000',
  avgPrice: '49999.995',
  amount: '0.123456',
  tradedAmount: '0.1',
  fee: '0.00012345',
  time: 1,
  detail: [{ price: 49_999, amount: '0.1', time: 1 }],
}
/**
 * 20 contracts of 0.001 coins at 60,000 make 1,200 USDT; the 10 that are filled at 60,010 make
 * 600.1.
 */
const contract: ContractOrder = {
  id: 7,
  entrustNum: 'E7',
  symbol: 'BTC/USDT',
  coinSymbol: 'BTC',
  baseSymbol: 'USDT',
  priceScale: 1,
  coinScale: 3,
  direction: 'SELL',
  entrustType: 'OPEN',
  type: 'LIMIT_PRICE',
  status: 'ENTRUST_SUCCESS',
  leverage: 20,
  unitType: 1,
  volume: 20,
  tradedVolume: 10,
  amount: '0.02',
  shareNumber: '0.001',
  entrustPrice: 60_000,
  tradedPrice: 60_010,
  openFee: '0.00012345',
  createTime: 1,
  completedTime: 2,
}

/**
 * Returns the key itself, so the expectations don't depend on a language.
 */
const names = (key: WebTextKey) => key

// A market purchase gives its amount in USDT, so 100.129 is both quantity and total. Without fills
// its total is a dash, and so are the average and the fee, although the base order has both.
test.each<[string, Partial<SpotOrder> | Partial<ContractOrder>, Partial<Record<WebTextKey, string>>]>([
  [
    'a purchase at a price',
    {},
    {
      weituoshuliang: '0.12345 BTC',
      weituojiage: '50,000 USDT',
      yichengjiaoshul: '0.1 BTC',
      chengjiaozhuanjia: '49,999.99 USDT',
      entrustAmount: '6,172.8 USDT',
      amountCompleted: '4,999.99 USDT',
      shouxf: '0.00012345 BTC',
    },
  ],
  ['a sale', { direction: 'SELL' }, { shouxf: '0.0001 USDT' }],
  [
    'a purchase at the market',
    { type: 'MARKET_PRICE', amount: '100.129', price: 0 },
    { weituoshuliang: '100.12 USDT', weituojiage: 'shijia', entrustAmount: '100.12 USDT' },
  ],
  [
    'an unfilled purchase at the market',
    { type: 'MARKET_PRICE', amount: '100', price: 0, detail: [], status: 'TRADING', tradedAmount: 0 },
    { chengjiaozhuanjia: '-', entrustAmount: '-', amountCompleted: '-', shouxf: '-' },
  ],
  [
    'an order with a trigger price',
    { triggerPrice: 51_000, takeProfitPrice: 0, stopLossPrice: '49000' },
    { chufajiage: 'newP 51,000', limitLossPrice: 'limitMark 49,000', limitLossEntrustPrice: 'shijia' },
  ],
  ['a cancelled order', { status: 'CANCELED' }, { shouxf: '-' }],
])('shows a spot order: %s', (_, change, expected) => {
  expectFacts({ ...spot, ...change } as SpotOrder, expected)
})

// With unit 3 the whole quantity is valued at the traded price once there is one: 20 × 0.001 ×
// 60,010 is 1,200.2. Before that the order's own price counts, which gives 1,200.
test.each<[string, Partial<ContractOrder>, Partial<Record<WebTextKey, string>>]>([
  [
    'contracts',
    {},
    {
      weituoshuliang: '20 cont',
      weituojiage: '60,000',
      yichengjiaoshul: '10 cont',
      entrustAmount: '1,200 USDT',
      amountCompleted: '600.1 USDT',
      shouxf: '0.00012345 USDT',
    },
  ],
  ['coins', { unitType: 2 }, { weituoshuliang: '0.02 BTC', yichengjiaoshul: '0.01 BTC' }],
  ['USDT', { unitType: 3 }, { weituoshuliang: '1,200.2 USDT', yichengjiaoshul: '600.1 USDT' }],
  [
    'USDT before anything is filled',
    { unitType: 3, tradedPrice: 0, tradedVolume: 0, status: 'ENTRUST_ING' },
    { weituoshuliang: '1,200 USDT', yichengjiaoshul: '0 USDT', shouxf: '-' },
  ],
  [
    'contracts, with a trigger and a target',
    { type: 'SPOT_LIMIT', triggerPrice: 61_000, takeProfitPrice: '59000' },
    { chufajiage: 'newP 61,000', limitProfitPrice: 'limitMark 59,000', limitProfitEntrustPrice: 'shijia' },
  ],
])('shows a contract order in %s', (_, change, expected) => {
  expectFacts({ ...contract, ...change }, expected)
})

function expectFacts(order: SpotOrder | ContractOrder, expected: Partial<Record<WebTextKey, string>>) {
  // The order is passed twice because it carries the two scales itself.
  const facts = factsOf(order, order, names).map(({ name, value }) => [name, value])
  // Rows that aren't expected are ignored, so a case can't show that a row is absent.
  expect(Object.fromEntries(facts)).toMatchObject(expected)
}

test('combines the fills of a contract order, in its unit', () => {
  expect(fillsOf(contract)).toEqual([{ price: '60010', amount: '10', time: 2 }])
  expect(fillsOf({ ...contract, unitType: 3 })[0]?.amount).toBe('600.1')
  // The traded price is still set here; the filled volume alone decides that there is no fill.
  expect(fillsOf({ ...contract, tradedVolume: 0 })).toEqual([])
})
