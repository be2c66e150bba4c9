/*
 * Checks which page function each kind of path ends in, and with which argument. The page kit is
 * replaced by recorders that write to one shared log, so a call too many fails a test just as a
 * wrong one does.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { testPage } from '../testing'
import { useDirect } from './useDirect'

const log = vi.hoisted(() => ({ calls: [] as unknown[] }))
vi.mock('@kit/page', async (importOriginal) => {
  // Makes a recorder that logs its own name before the values, for example ['open',
  // '/pages/exchange/register'].
  const note =
    (name: string) =>
    (...values: unknown[]) =>
      void log.calls.push([name, ...values])
  return {
    ...(await importOriginal<object>()),
    post: note('post'),
    pages: { open: note('open'), replace: note('replace'), switchTab: note('switchTab'), back: note('back') },
  }
})

beforeEach(() => {
  testPage()
  // The recorders look up `log.calls` at each call, so a new array is enough to start afresh.
  log.calls = []
})

// Each row holds a path, the expected function and its argument. Pairs may be written with a
// hyphen or an underscore; both reach the app with a slash.
test.each([
  [
    '/c2c/business?direction=0&orderNo=5',
    'open',
    '/pages/exchange/common?page=c2c/business&direction=0&orderNo=5',
  ],
  ['/login?type=1', 'open', '/pages/exchange/login?type=1'],
  ['/register', 'open', '/pages/exchange/register'],
  ['/property?tab=cash', 'switchTab', '/pages/exchange/property?tab=cash'],
  ['/trade?symbol=ETH-USDT', 'post', { action: 'spot', coin: 'ETH/USDT' }],
  [
    '/trade/contract?symbol=BTC_USDT&couponNo=9',
    'post',
    { action: 'contract', coin: 'BTC/USDT', couponNo: '9' },
  ],
])('%s', (path, way, target) => {
  useDirect().toPage(path)
  expect(log.calls).toEqual([[way, target]])
})

test('addresses leave whole, and only those of the web', () => {
  const { toBrowser, toInterBrowser } = useDirect()
  const address = 'https://help.test/a?b=c&d=%26#e'
  toBrowser(address)
  // Encoding beforehand must make no difference: the message is the same as for the plain address.
  toBrowser(encodeURIComponent(address))
  toInterBrowser(address)
  toBrowser('javascript:alert(1)')
  toInterBrowser('intent://x')
  const url = encodeURIComponent(address)
  expect(log.calls).toEqual([
    ['post', { action: 'browser', url }],
    ['post', { action: 'browser', url }],
    ['open', `/pages/exchange/browser?needHeader=1&url=${url}`],
  ])
})
