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
const list = (given: unknown) => (Array.isArray(given) ? given : undefined)
const unread = { code: 500 }
const lost = { code: 500, isLost: true }

test.each([
  ['a list', account.countries, { code: 0, data: [china] }, { data: [china] }],
  [
    'entries that are none',
    account.countries,
    { code: 0, data: [null, 7, { name: 'x' }, china] },
    { data: [china] },
  ],
  ['another thing than promised', account.countries, { code: 0, data: { list: [] } }, unread],
  [
    'rows that are none, in a page',
    addressBook.list,
    { code: 0, data: { records: [null, home, {}], pages: 2 } },
    { data: { records: [home], pages: 2 } },
  ],
  ['no page at all', addressBook.list, { code: 0, data: null }, { data: { records: [] } }],
  ['a page without its list', addressBook.list, { code: 0, data: { pages: 2 } }, unread],
  [
    'a coin without a name',
    wallets.assets,
    { code: 0, data: [{ coinId: 'BTC', balance: 1, coin: { unit: 'BTC', name: null, nameCn: null } }] },
    { data: [{ coin: { name: 'BTC', nameCn: '' } }] },
  ],
  [
    'a network that names no limits',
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
  ['nobody', account.userInfo, { code: 0, data: {} }, unread],
  ['a refusal', account.userInfo, { code: 4000, msg: 'gone' }, { code: 4000, msg: 'gone' }],
  ['a bare list', bareGet('/list', { parse: list }), [1], [1]],
  ['junk without an envelope', bareGet('/list', { parse: list }), 'down for maintenance', unread],
  ['a refusal without an envelope', bareGet('/list', { parse: list }), { code: 1 }, { code: 1 }],
  ['nothing at all', form('/any'), null, lost],
  ['the page of a gateway', form('/any'), '<html>Bad gateway</html>', lost],
  ['nothing in place of a page', contracts.current, null, unread],
  [
    'an order that is counted in nothing known',
    contracts.current,
    { content: [{ id: 7, symbol: 'BTC/USDT', unitType: null }] },
    { content: [{ unitType: 1 }] },
  ],
  [
    'the step of a newcomer, written as a text,',
    tasks.newcomerProgress,
    { code: 0, data: { currentShowBonus: '2' } },
    { data: { currentShowBonus: 2 } },
  ],
])('%s arrives as it can be used', (_, endpoint, reply, read) => {
  const answer = parseResponse(endpoint, reply)
  expect(answer).toMatchObject(read)
})

test('numbers that are written as texts are numbers again, and no amount or id loses a digit', () => {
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

test.each(['2026-01-01 08:00:00', '2026-01-01T00:00:00Z', '1767225600000', 1767225600000])(
  'reads a time given as %j in ms, and leaves durations alone',
  (time) => {
    const trade = { timeOutTime: time, releaseTimeOutTime: '900000', orderNo: '1767225600' }
    expect(parseResponse(tradeSteps.buyer.trade, { code: 0, data: trade })).toMatchObject({
      data: { timeOutTime: 1767225600000, releaseTimeOutTime: 900000, orderNo: '1767225600' },
    })
  },
)

test('a price of the market is a number, where the same name stands for an amount elsewhere', () => {
  const [row, trade] = [
    { price: '0.10', amount: '2' },
    { price: '0.10', amount: '2.000000000000000001' },
  ]
  const plate = { bid: { items: [{ ...row }] }, ask: { items: [{ ...row }] } }
  const side = { items: [{ price: 0.1, amount: 2 }] }
  expect(parseResponse(markets.spotPlateMini, plate)).toEqual({ bid: side, ask: side })
  expect(parseResponse(orders.detail, { ...trade })).toEqual(trade)
})
