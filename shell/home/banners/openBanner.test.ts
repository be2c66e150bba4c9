/*
 * Opens banner links on a test shell and checks which page, quotes or selected pair comes of them.
 * Before each test, the screen starts with stub pages for the listed paths and without tabs, so
 * the current page is an empty string until a link opens one.
 */
import { routes } from '@common/routes'
import { pages, startScreen } from '@kit'
import { beforeEach, expect, test, vi } from 'vitest'
import { keepTraded } from '../../session/tradingTabs'
import { testShell } from '../../testing'
import { openBanner } from './openBanner'

const paths = ['spotNew', 'contractNew', 'browser', 'helpDetail', 'quotesDetailNew', 'common', 'login']

let phone: ReturnType<typeof testShell>
beforeEach(async () => {
  phone = testShell()
  const page = async () => ({ default: { render: () => null } })
  const table = Object.fromEntries(paths.map((path) => [`/pages/exchange/${path}`, page]))
  await startScreen({ pages: table, tabs: [] })
})

test.each([
  ['action=article&id=7', 'helpDetail'],
  ['action=coinCode&symbol=ETH_USDT&type=spot', 'quotesDetailNew'],
  ['action=page&page=activity', 'common'],
  ['https://news.test/a?b=1&c=2', 'browser'],
])('"%s" opens %s', (linkUrl, path) => {
  openBanner({ linkUrl, linkOpenType: 1 })
  expect(pages.current()).toBe(`/pages/exchange/${path}`)
})

test.each(['spot', 'contract'] as const)('a link to a %s pair opens its quotes', (symbolType) => {
  const open = vi.spyOn(pages, 'open')
  openBanner({ linkUrl: `action=coinCode&symbol=btc_usdt&type=${symbolType}`, linkOpenType: 1 })
  expect(open).toHaveBeenLastCalledWith(routes.markets.quote({ symbol: 'BTC/USDT', symbolType }))
})

// The open type comes as text here and as a number in the other tests.
test('a contract banner selects its contract', () => {
  keepTraded('contract', 'BTC/USDT')
  openBanner({ linkUrl: 'action=contract&symbol=BTC_USDT', linkOpenType: '1' })
  expect(phone.storage.get('contract_symbol')).toBe('BTC/USDT')
})

// `toString` is inherited by plain objects, so a lookup of actions that ignores own keys would
// find it. The empty current page shows that neither open type led anywhere.
test.each(['javascript:alert(1)', 'action=toString', '', 'tarvello://x'])('"%s" opens nothing', (linkUrl) => {
  openBanner({ linkUrl, linkOpenType: 1 })
  openBanner({ linkUrl, linkOpenType: 2 })
  expect(pages.current()).toBe('')
})
