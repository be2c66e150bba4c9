/*
 * Checks the texts that the order rows show, using the real English texts. A table covers contract
 * and spot orders, and separate tests cover trigger prices and TP/SL.
 */
import { loadTexts } from '@common/texts'
import { expect, test } from 'vitest'
import { contractRows, type OrderInfo, spotRows, tpSlRows } from './orderRows'

const t = await loadTexts('en')
const coins = { baseSymbol: 'USDT', coinSymbol: 'BTC' }
const contract = { ...coins, contractType: 1, symbolPrice: '50000', limitAmount: '1200', unitType: 1 }
const targets = { switchLimitBtn: true, limitBuy: '60000', limitSell: '' }

// Each case names the function, the order and the expected values from the first row to the last.
// The codes appear both as numbers and as texts. The amount 1234567890.12345678 has more digits
// than a JavaScript number can hold exactly, so it would come out altered if it were converted to
// one.
test.each<[typeof contractRows, OrderInfo, ...shown: string[]]>([
  [contractRows, contract, '50,000 USDT', '1,200 Cont', t.xianjiajiaoy],
  [
    contractRows,
    { ...contract, bbo: true, trailCouponNo: '7', contracts: '9' },
    t.bbo,
    '100% · Up to 9 Cont',
    t.xianjiajiaoy,
  ],
  [
    contractRows,
    { ...contract, limitAmount: '1234567890.12345678', unitType: 2 },
    '50,000 USDT',
    '1,234,567,890.12345678 BTC',
    t.xianjiajiaoy,
  ],
  [contractRows, { ...contract, contractType: 0, unitType: '2' }, '50,000 USDT', '1,200 BTC', t.shijiajiaoy],
  [
    spotRows,
    { ...coins, direction: 1, spotType: 0, unitType: 1, tradePrice: '10' },
    t.shijia,
    '10 USDT',
    '--',
    t.shijiajiaoy,
  ],
  [
    spotRows,
    {
      ...coins,
      direction: 2,
      spotType: 0,
      unitType: 2,
      limitAmount: '0.00018',
      gain: '19.11',
      fee: '0.01911',
    },
    t.shijia,
    '0.00018 BTC ≈ 19.11 USDT',
    '0.01911',
    t.shijiajiaoy,
  ],
  [
    spotRows,
    { ...coins, direction: 2, spotType: 1, limitPrice: '9.5', unitType: 2, limitAmount: 3, fee: 0.0285 },
    '9.5 USDT',
    '3 BTC',
    '0.0285',
    t.xianjiajiaoy,
  ],
])('%o of %o shows %s, %s, %s, %s', (rows, order, ...shown) => {
  // Comparing the whole list also fixes the number of rows and their order.
  expect(rows(order, t).map(({ value }) => value)).toEqual(shown)
})

test('shows the trigger price of a trigger order', () => {
  const [trigger] = contractRows({ ...contract, contractType: 2, triggerPrice: '49000.5' }, t)
  expect(trigger).toEqual({ name: t.triggerPrice, value: 'Last 49,000.5 USDT' })
})

test('shows TP/SL only for orders that open at once', () => {
  // The empty stop loss adds no rows; the take profit alone yields two, its trigger price and the
  // market price it closes at.
  expect(tpSlRows({ ...contract, ...targets }, t).map(({ value }) => value)).toEqual([
    'Mark 60,000 USDT',
    t.shijia,
  ])
  // The same targets on a trigger order give no rows at all.
  expect(tpSlRows({ ...contract, ...targets, contractType: 2 }, t)).toEqual([])
})
