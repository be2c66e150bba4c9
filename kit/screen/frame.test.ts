/*
 * Runs openFrame on a fake iframe element and checks what passes in each direction: calls, session
 * values and cookies into the page; messages, titles and navigations out of it. openTestFrame
 * builds the fake window, loads the target and looks up the link that a page would get from
 * window.linkOf. Link requests run in microtasks, so tests await a resolved promise before they
 * expect results. The last test uses the cookie store alone, on the storage of the test phone.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { usePhone } from '../phone'
import { testPhone, type TestPhone } from '../testing'
import { webCookies } from './cookies'
import { openFrame } from './frame'
import { pages } from './stack'

const home = location.origin
const packaged = `${home}/hybrid/html/single.html?page=c2c`

let device: TestPhone

beforeEach(() => {
  device = testPhone()
  usePhone(device)
})

/** Opens a frame whose page the test sets by `show`. As in a browser, pages of other sites are inaccessible. */
function openTestFrame(target: string, isShown = () => true, isBelow = () => false) {
  // The frame takes about:blank for a first page that is still loading, so calls into a package
  // page already work in this state.
  let current = 'about:blank'
  const page = {
    JSON,
    document,
    reportError: vi.fn(),
    addEventListener() {},
    get location() {
      // packagePage catches this error and returns undefined. The blank page is exempt because its
      // origin is "null", which would never equal home.
      if (current !== 'about:blank' && new URL(current).origin !== home) throw new DOMException('blocked')
      const { href, origin, pathname } = new URL(current)
      return { href, origin, pathname }
    },
  }
  // The first load only assigns src, so location needs no replace here. A second load or a reload
  // would call it.
  const element = { src: '', contentWindow: page }
  const events: unknown[] = []
  const frame = openFrame(element as unknown as HTMLIFrameElement, {
    message: (message) => events.push(message),
    outsideMessage: (message, origin) => events.push([origin, message]),
    title: (event) => events.push(event.event),
    isShown,
    isBelow,
  })
  frame.load(target)
  // linkOf compares windows by identity. It finds nothing when the target is outside the package,
  // since load registers a link only for package pages.
  const link = window.linkOf?.(page as unknown as Window)
  return { frame, page, link, events, show: (address: string) => (current = address) }
}

test.each([
  ['a page of the package', packaged, packaged, true],
  ['a page of the package that is still loading', packaged, 'about:blank', true],
  ['another site that is still loading', 'https://other.example/', 'about:blank', false],
  [
    'a page of the package that has navigated to another site',
    packaged,
    'https://other.example/hybrid/html/a.html',
    false,
  ],
  ['an address outside the package on the same host', packaged, `${home}/relay`, false],
  ['a page of the package opened by another site', 'https://other.example/', packaged, false],
])('exchanges data only with trusted pages: %s', async (_, target, current, isTrusted) => {
  const { frame, page, link, events, show } = openTestFrame(target)
  const greet = vi.fn()
  Object.assign(page, { greet })
  show(current)

  // The link depends on the address the app loaded, not on where the page is now. After a
  // navigation to another site it still exists, but its posts are dropped.
  expect(link !== undefined).toBe(target === packaged)
  expect(frame.showsPackage()).toBe(isTrusted)
  frame.call('greet', 1)
  frame.setSession('quon_token', 'T')
  frame.setCookie('quon_key', 'K', 30)
  link?.post('{"action":"ready"}')
  await Promise.resolve()

  expect(greet).toHaveBeenCalledTimes(isTrusted ? 1 : 0)
  expect(link?.session.getItem('quon_token') ?? '').toBe(isTrusted ? 'T' : '')
  expect(webCookies.get('quon_key')).toBe(isTrusted ? 'K' : '')
  expect(events).toEqual(isTrusted ? [{ action: 'ready' }] : [])
  webCookies.remove('quon_key')
})

test('calls page functions with copies of the values, and reports their errors to the page', () => {
  const { frame, page, show } = openTestFrame(packaged)
  show(packaged)
  const take = vi.fn()
  const fail = () => {
    throw new Error('broken page')
  }
  Object.assign(page, { take, fail, nested: { take } })
  const record = { text: `"it's" \\ \n <b>` }
  // The undefined argument has to skip the JSON copy: stringify returns undefined for it, which
  // parse would reject.
  frame.call('take', record, 7, undefined)
  expect(take).toHaveBeenCalledExactlyOnceWith(record, 7, undefined)
  expect(take.mock.calls[0]?.[0]).not.toBe(record)

  // Only fail throws, hence one report. The name missing is a valid identifier without a function
  // behind it, and the last three don't match the identifier pattern, so they are ignored before
  // any lookup.
  for (const name of ['fail', 'missing', 'nested.take', 'take()', '']) frame.call(name)
  expect(take).toHaveBeenCalledTimes(1)
  expect(page.reportError).toHaveBeenCalledTimes(1)
})

test('detects a page that has loaded without its scripts', () => {
  const { frame, link, show } = openTestFrame(packaged)
  expect(frame.hasStarted()).toBeUndefined() // still loading
  show(packaged)
  expect(frame.hasStarted()).toBe(false)
  link?.started()
  // Reading the flag also resets it, so the same call returns false next time, until the scripts
  // of a newly loaded page report again.
  expect(frame.hasStarted()).toBe(true)
  expect(frame.hasStarted()).toBe(false) // loaded again
})

test('delivers title events in order, including two equal ones in a row', async () => {
  const { link, events, show } = openTestFrame(packaged)
  show(packaged)
  link?.report('{"event":"save","timestamp":1}')
  // Plain text isn't a JSON record, so it is dropped without an event and without disturbing the
  // order of the other two.
  link?.report('Quotes')
  link?.report('{"event":"save","timestamp":1}')
  expect(events).toEqual([])
  await Promise.resolve()
  expect(events).toEqual(['save', 'save'])
})

test('delays the navigation of a covered page until it is in front again', async () => {
  let isCovered = false
  const navigations: unknown[] = []
  for (const method of ['open', 'replace'] as const)
    vi.spyOn(pages, method).mockImplementation((address) => void navigations.push(`${method} ${address}`))
  const { frame, link, show } = openTestFrame(packaged, () => !isCovered)
  show(packaged)
  const navigate = async (address: string) => {
    link?.open(address)
    link?.replace(address)
    await Promise.resolve()
  }
  await navigate('/a')
  isCovered = true
  // While covered, open is dropped for good, but replace is remembered. That leaves just "replace
  // /b" for later.
  await navigate('/b')
  expect(navigations).toEqual(['open /a', 'replace /a'])
  isCovered = false
  frame.updateVisibility(true)
  // The second call shows that the waiting navigation is cleared once it has run.
  frame.updateVisibility(true)
  expect(navigations.slice(2)).toEqual(['replace /b'])

  isCovered = true
  vi.spyOn(pages, 'current').mockReturnValue('/login')
  // A spy set after openFrame still works here, because replace looks up pages.back when the
  // request runs.
  const back = vi.spyOn(pages, 'back').mockReturnValue()
  // The path in front is already /login, so the waiting step becomes a step back instead of a
  // replace: navigations stay at 3 and back is called once.
  await navigate('/login?type=1')
  frame.updateVisibility(true)
  expect([navigations.length, back.mock.calls.length]).toEqual([3, 1])
  vi.restoreAllMocks()
})

test('accepts messages of another site only from its own frame, and only while nothing covers it', () => {
  let isBelow = false
  const { page, events } = openTestFrame(
    'https://other.example/',
    () => true,
    () => isBelow,
  )
  const data = { action: 'spot', coin: 'BTC_USDT' }
  // The listener reads just source, origin and data, so a plain event carrying these three is
  // enough.
  const postFrom = (source: unknown, origin: string) =>
    dispatchEvent(Object.assign(new Event('message'), { source, origin, data }))
  postFrom(page, 'https://other.example')
  postFrom(page, home) // pages of the package use their link
  postFrom(window, 'https://other.example')
  isBelow = true
  postFrom(page, 'https://other.example')
  expect(events).toEqual([['https://other.example', data]])
})

// The first three have a scheme other than http or https, and the last is no address at all. In
// each case load falls back to the blank page.
test.each(['javascript:alert(1)', 'data:text/html,x', 'blob:x', ''])('does not load %j', (address) => {
  const element = { src: '', contentWindow: null } as unknown as HTMLIFrameElement
  openFrame(element, { message() {}, outsideMessage() {}, title() {} }).load(address)
  expect(element.src).toBe('about:blank')
})

test('stores only cookies with an expiry, and returns none after it', () => {
  webCookies.set('quon_token', 'T="1";', 30)
  // Without a number of days the cookie can be read but isn't written to the phone's storage.
  webCookies.set('tour', '1')
  expect([webCookies.get('quon_token'), webCookies.get('tour')]).toEqual(['T="1";', '1'])
  expect(device.storage.get('web:cookies')).toContain('quon_token')
  expect(device.storage.get('web:cookies')).not.toContain('tour')

  // One day past the 30 days given above.
  vi.useFakeTimers({ now: Date.now() + 31 * 86_400_000 })
  expect(webCookies.get('quon_token')).toBe('')
  vi.useRealTimers()
  webCookies.remove('quon_token')
  expect(device.storage.get('web:cookies')).toBe('')
})
