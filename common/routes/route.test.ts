/*
 * Checks both directions of the routes: values to an address, and a query back to typed values.
 * Addresses are compared as whole strings, so the order of parameters counts too.
 */
import { expect, test } from 'vitest'
import { addressOf, routes } from '.'
import { code, oneOf, number, optional, text, web } from './route'

test.each([
  [routes.money.assets(), '/pages/exchange/property'],
  [
    routes.markets.pair({ symbol: 'BTC/USDT', priceScale: 0 }),
    '/pages/market/symbol?symbol=BTC%2FUSDT&priceScale=0',
  ],
  [
    routes.c2c.chat({ orderNo: 'a&b', direction: 0 }),
    '/pages/exchange/common?page=c2c/chat&orderNo=a%26b&direction=0',
  ],
  [routes.c2c.accountForm(), '/pages/exchange/common?page=c2c/paymentForm'],
  [routes.c2c.accountForm({ id: 7, payType: 1 }), '/pages/exchange/common?page=c2c/paymentForm/7&payType=1'],
  [routes.auth.login({ type: 'mail' }), '/pages/exchange/login?type=mail'],
])('%s', (address, expected) => {
  expect(address).toBe(expected)
})

// The path may start with a slash or not, and its query may follow "?" or "&". Login and register
// must end at their own native pages instead of `webHost`.
test.each([
  ['/c2c/business?direction=0&orderNo=5', routes.c2c.order({ direction: 0, orderNo: 5 })],
  ['activity&tab=invite', routes.activities.home({ tab: 'invite' })],
  ['login?type=mail', routes.auth.login({ type: 'mail' })],
  ['/register', routes.auth.register()],
])('converts the route "%s" to %s', (route, expected) => {
  expect(addressOf(route)).toBe(expected)
})

test('parses a query, and replaces invalid values', () => {
  const route = web('/a', {
    coin: text,
    scale: number,
    side: oneOf(0, 1),
    tab: optional(oneOf('all', 'mine')),
  })
  expect(route.read({ coin: 'BTC', scale: '0', side: '1', tab: 'mine' })).toEqual({
    coin: 'BTC',
    scale: 0,
    side: 1,
    tab: 'mine',
  })
  // The array isn't a string, so it is read as an empty text. "2" is no choice of `side` and
  // becomes 0, the missing `tab` becomes "all", and `more` is dropped because the route has no
  // such field.
  expect(route.read({ coin: ['x', 'y'], scale: 'x', side: '2', more: '1' })).toEqual({
    coin: '',
    scale: undefined,
    side: 0,
    tab: 'all',
  })
})

// Letters of any script pass. The sentence fails because of its spaces, the last text because its
// 34 characters exceed the limit of 24.
test.each([
  ['BTC/USDT', true],
  ['币安人生', true],
  ['', false],
  ['USDT to card 6666', false],
  ['TJRyWwFs9wTFGZg3JbrVriFbNfCug5tDeC', false],
])('accepts "%s" as the code of a coin: %s', (given, isValid) => {
  expect(code(given)).toBe(isValid ? given : '')
})
