/*
 * Checks how a link or record is turned into a page: which addresses it may open, how its
 * parameters are written, and which sites leave the app. The last test compares the page table
 * with the source files, so a new page or pop-up is covered without being named here.
 */
import { expect, test } from 'vitest'
import { testShell } from '../testing'
import { findLinkedPage, parseLink, findOutsideSite } from './link'

const common = '/pages/exchange/common'
const browser = '/pages/exchange/browser'
/**
 * These pages show a site given as `url`, so whether a link may open them depends on that address
 * too.
 */
const pagesWithSites = [browser, '/pages/exchange/otc']
const toLink = (path: string, params?: object) =>
  `tarvello://open?path=${path}${params ? `&params=${encodeURIComponent(JSON.stringify(params))}` : ''}`

// Signs with a meaning in a query are escaped, as & to %26 and % to %25, while a slash stays.
// Parameters that are null or objects are left out.
test.each([
  ['a link', toLink(common, { page: 'c2c/business', orderNo: 7 }), `${common}?page=c2c/business&orderNo=7`],
  ['the second scheme', 'vazaravod://open?path=/pages/market/symbol', '/pages/market/symbol'],
  ['a record', JSON.stringify({ path: common, params: { page: 'c2c' } }), `${common}?page=c2c`],
  ['a value with signs', toLink('/a', { to: 'a&b=c+d%20#?' }), '/a?to=a%26b%3Dc%2Bd%2520%23%3F'],
  ['a pair', toLink('/a', { symbol: 'BTC/USDT', none: null, more: {} }), '/a?symbol=BTC/USDT'],
  [
    'an outside page',
    toLink(browser, { url: 'https://a.example/?b=1' }),
    `${browser}?url=https%3A//a.example/%3Fb%3D1`,
  ],
  ['an outside page that is a script', toLink(browser, { url: 'javascript:alert(1)' }), undefined],
  ['an outside page that is the app itself', toLink(browser, { url: location.origin }), undefined],
  ['an outside page hidden in the path', `{"path":"${browser}?url=file:///etc"}`, undefined],
  ['no page', 'tarvello://open?path=', undefined],
])('%s opens only an allowed page', (_, text, page) => {
  // An empty result and a missing one both count as no page.
  expect(findLinkedPage(parseLink(text) ?? {}) || undefined).toBe(page)
})

// The whole host and the scheme count: plain http leaves the app even for `own.test`, and what
// stands before an @ is not the host.
test.each([
  ['https://help.test/hc/en', undefined],
  ['https://own.test/guide', undefined],
  ['http://own.test/guide', 'own.test'],
  ['https://own.test.evil.example/guide', 'own.test.evil.example'],
  ['https://help.test@evil.example/', 'evil.example'],
])('a link to %s leaves the app for %s', (url, host) => {
  testShell()
  for (const page of pagesWithSites)
    expect(
      findOutsideSite(findLinkedPage(parseLink(toLink(page, { url, title: 'Log in' })) ?? {}) ?? '')?.host,
    ).toBe(host)
})

test('keeps a payment code unchanged', () => {
  // The code comes back with its %2B undecoded and its trailing equals signs in place; decoding
  // would alter it.
  expect(parseLink('vazaravod://?eventName=payment&pageSign=aB%2Bc%3D%3D==')).toEqual({
    eventName: 'payment',
    pageSign: 'aB%2Bc%3D%3D==',
  })
})

// The rows include a link without a query, parameters that are broken JSON (%7B is a lone brace),
// and JSON that is a list instead of a record.
test.each(['', 'hello', 'tarvello://open', 'tarvello://a?path=/a&params=%7B', '[1]'])(
  '"%s" is no link',
  (text) => {
    expect(parseLink(text)).toBeUndefined()
  },
)

/**
 * Loaded as plain text, so the screens are searched without being run. The keys are paths relative
 * to this folder.
 */
const sources = import.meta.glob<string>('../**/*.{vue,ts}', {
  query: '?raw',
  import: 'default',
  eager: true,
})

/**
 * A file is a pop-up if it calls `usePopup` or `usePopupPage` itself, or if a file that it imports
 * by a relative path does, at any depth.
 */
function isPopup(file: string): boolean {
  const source = sources[file] ?? ''
  if (/\busePopup(?:Page)?(?:<[^(]*>)?\(/.test(source)) return true
  const parts = source.matchAll(/^import .* from '((?:\.\.?\/)+[^']+)'/gm)
  return Array.from(parts, ([, part = '']) => fileAt(file, part)).some(
    (part) => part !== file && isPopup(part),
  )
}
/**
 * Resolves an import to a key of `sources`: from `../pages/table.ts`, `./a.vue` becomes
 * `/shell/pages/a.vue` and then `../pages/a.vue`. A path without a match gets `.ts` added.
 */
function fileAt(from: string, part: string): string {
  const { pathname } = new URL(part, `file:///shell/start/${from}`)
  const path = pathname.startsWith('/shell/start/') ? `.${pathname.slice(12)}` : `..${pathname.slice(6)}`
  return Object.hasOwn(sources, path) ? path : `${path}.ts`
}

test('a link can open every page but no pop-up', () => {
  const table = sources['../pages/table.ts'] ?? ''
  const pages = [...table.matchAll(/'(\/pages\/.+)': \(\) => import\('(.+)'\)/g)]
  // Guards against a pattern that no longer fits the table: with no matches, the check below would
  // pass without testing anything.
  expect(pages.length).toBeGreaterThan(60)
  const wrong = pages.filter(([, path = '', screen = '']) => {
    const isOpen = findLinkedPage({ path }) !== undefined
    // Equal values are the error: a pop-up that opens, or a page that doesn't.
    return isOpen === isPopup(fileAt('../pages/table.ts', screen)) && !pagesWithSites.includes(path)
  })
  expect(wrong).toEqual([])
})
