/*
 * Checks how parseResponse turns decoded replies into what callers get, mostly with the real
 * endpoint definitions and their own parsers. The table covers envelopes and parsing: invalid rows
 * are dropped, unusable data becomes code 500, and a missing code marks the outcome as lost. The
 * later tests cover the conversion of texts to numbers, which runs before a parser and goes by
 * field name, for some names only on certain paths. Those names come from the numberFields
 * constant, which must be defined before parseResponse is loaded.
 */
import { expect, test } from 'vitest'
import { account } from './account'
import { tradeSteps } from './c2c'
import { contracts } from './contracts'
import { bareGet, form } from './endpoint'
import { parseResponse } from './parseResponse'
import { markets } from './markets'
import { orders } from './orders'
import { tasks } from './rewards'
import { addressBook } from './transfers'
import { wallets } from './wallets'

const china = { name: '中国', zhName: '中国', enName: 'China', areaCode: 86, twoCode: 'CN' }
const home = { id: 7, address: 'T7', protocol: 'TRC20' }
/**
 * Returning undefined is how a parser rejects data; parseResponse then answers with code 500.
 */
const list = (given: unknown) => (Array.isArray(given) ? given : undefined)
const invalid = { code: 500 }
const lost = { code: 500, isLost: true }

test.each([
  ['a list', account.countries, { code: 0, data: [china] }, { data: [china] }],
  [
    'a list with invalid entries',
    account.countries,
    { code: 0, data: [null, 7, { name: 'x' }, china] },
    { data: [china] },
  ],
  ['an object instead of a list', account.countries, { code: 0, data: { list: [] } }, invalid],
  [
    'a page with invalid rows',
    addressBook.list,
    { code: 0, data: { records: [null, home, {}], pages: 2 } },
    { data: { records: [home], pages: 2 } },
  ],
  ['an empty page', addressBook.list, { code: 0, data: null }, { data: { records: [] } }],
  ['a page without its list', addressBook.list, { code: 0, data: { pages: 2 } }, invalid],
  [
    'a coin without a name',
    wallets.assets,
    { code: 0, data: [{ coinId: 'BTC', balance: 1, coin: { unit: 'BTC', name: null, nameCn: null } }] },
    { data: [{ coin: { name: 'BTC', nameCn: '' } }] },
  ],
  [
    'a network without limits',
    wallets.withdrawCoinList,
    {
      code: 0,
      data: { coinList: [], coinextList: [{ coinName: 'Bitcoin', protocol: 'BTC', minRecharge: null }] },
    },
    { data: { coinextList: [{ protocolName: 'BTC', minRecharge: 0, minWithdraw: 0, maxWithdraw: '' }] } },
  ],
  [
    'a page whose list is `null`',
    contracts.history,
    { content: null, totalElements: '0' },
    { content: [], totalElements: 0 },
  ],
  ['a member without an id', account.userInfo, { code: 0, data: {} }, invalid],
  ['a refusal', account.userInfo, { code: 4000, msg: 'gone' }, { code: 4000, msg: 'gone' }],
  ['a bare list', bareGet('/list', { parse: list }), [1], [1]],
  ['a text instead of a bare list', bareGet('/list', { parse: list }), 'down for maintenance', invalid],
  ['a refusal of a bare call', bareGet('/list', { parse: list }), { code: 1 }, { code: 1 }],
  ['an empty response', form('/any'), null, lost],
  ['the error page of a gateway', form('/any'), '<html>Bad gateway</html>', lost],
  ['`null` instead of a page', contracts.current, null, invalid],
  [
    'an order with an unknown unit',
    contracts.current,
    { content: [{ id: 7, symbol: 'BTC/USDT', unitType: null }] },
    { content: [{ unitType: 1 }] },
  ],
  [
    'a number written as a text',
    tasks.newcomerProgress,
    { code: 0, data: { currentShowBonus: '2' } },
    { data: { currentShowBonus: 2 } },
  ],
])('parses %s', (_, endpoint, reply, expected) => {
  const response = parseResponse(endpoint, reply)
  // Properties missing from the expectation are ignored, so a row names only the fields it is
  // about. Arrays must still match in length, so a surviving invalid entry would fail.
  expect(response).toMatchObject(expected)
})

test('converts numbers written as texts, but no amounts and ids', () => {
  // The ids exceed Number.MAX_SAFE_INTEGER: as a number, 90071992547409931 would become
  // 90071992547409936. Likewise the amount would shrink to 168.
  const position = {
    id: '90071992547409931',
    symbol: 'BTC/USDT',
    unitType: '3',
    lastOpenBuyTime: '1767225600000',
    contractId: '90071992547409931',
    usdtBuyPosition: '168.000000000000000001',
    usdtBuyLeverage: null,
    contractCoin: { priceScale: '2' },
  }
  // The code '0' has to become 0 before the check for success, or the parser wouldn't run.
  expect(parseResponse(contracts.positions, { code: '0', data: [position] })).toEqual({
    code: 0,
    data: [
      {
        ...position,
        unitType: 3,
        lastOpenBuyTime: 1767225600000,
        usdtBuyLeverage: undefined,
        contractCoin: { priceScale: 2 },
      },
    ],
  })
})

// All four stand for the same instant. The first has no zone and must be read as UTC+8, so 08:00
// there is midnight UTC.
test.each(['2026-01-01 08:00:00', '2026-01-01T00:00:00Z', '1767225600000', 1767225600000])(
  'converts a time given as %j to ms, but no durations',
  (time) => {
    // Digits alone don't decide: orderNo would fit a number exactly, but stays a text because its
    // name isn't listed for this path.
    const trade = { timeOutTime: time, releaseTimeOutTime: '900000', orderNo: '1767225600' }
    expect(parseResponse(tradeSteps.buyer.trade, { code: 0, data: trade })).toMatchObject({
      data: { timeOutTime: 1767225600000, releaseTimeOutTime: 900000, orderNo: '1767225600' },
    })
  },
)

test('converts prices of the order book, but not those of orders', () => {
  const [row, trade] = [
    { price: '0.10', amount: '2' },
    { price: '0.10', amount: '2.000000000000000001' },
  ]
  // The names listed for a path also apply inside nested objects and arrays, here two levels down.
  const plate = { bid: { items: [{ ...row }] }, ask: { items: [{ ...row }] } }
  const side = { items: [{ price: 0.1, amount: 2 }] }
  expect(parseResponse(markets.spotPlateMini, plate)).toEqual({ bid: side, ask: side })
  // Passes a copy, since parseResponse changes the reply in place and trade would otherwise be
  // compared with itself.
  expect(parseResponse(orders.detail, { ...trade })).toEqual(trade)
})
