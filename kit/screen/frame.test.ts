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

/** A frame whose page the test chooses. As in a browser, the app can't look into one of another site. */
function frameOf(target: string, isShown = () => true, isBelow = () => false) {
  let current = 'about:blank'
  const page = {
    JSON,
    document,
    reportError: vi.fn(),
    addEventListener() {},
    get location() {
      if (current !== 'about:blank' && new URL(current).origin !== home) throw new DOMException('blocked')
      const { href, origin, pathname } = new URL(current)
      return { href, origin, pathname }
    },
  }
  const element = { src: '', contentWindow: page }
  const heard: unknown[] = []
  const frame = openFrame(element as unknown as HTMLIFrameElement, {
    message: (message) => heard.push(message),
    outsideMessage: (message, origin) => heard.push([origin, message]),
    title: (event) => heard.push(event.event),
    isShown,
    isBelow,
  })
  frame.load(target)
  const link = window.linkOf?.(page as unknown as Window)
  return { frame, page, link, heard, show: (address: string) => (current = address) }
}

test.each([
  ['a page of the package', packaged, packaged, true],
  ['a page of the package that is still on its way', packaged, 'about:blank', true],
  ['another site that is still on its way', 'https://other.example/', 'about:blank', false],
  [
    'a page of the package that has gone to another site',
    packaged,
    'https://other.example/hybrid/html/a.html',
    false,
  ],
  ['what else lies beside the package', packaged, `${home}/relay`, false],
  ['a page of the package that another site has led to', 'https://other.example/', packaged, false],
])('%s: is it trusted?', async (_, target, current, isTrusted) => {
  const { frame, page, link, heard, show } = frameOf(target)
  const greet = vi.fn()
  Object.assign(page, { greet })
  show(current)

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
  expect(heard).toEqual(isTrusted ? [{ action: 'ready' }] : [])
  webCookies.remove('quon_key')
})

test('a page gets copies of the very values, and whatever goes wrong there stays there', () => {
  const { frame, page, show } = frameOf(packaged)
  show(packaged)
  const take = vi.fn()
  const fail = () => {
    throw new Error('broken page')
  }
  Object.assign(page, { take, fail, nested: { take } })
  const record = { text: `"it's" \\ \n <b>` }
  frame.call('take', record, 7, undefined)
  expect(take).toHaveBeenCalledExactlyOnceWith(record, 7, undefined)
  expect(take.mock.calls[0]?.[0]).not.toBe(record)

  for (const name of ['fail', 'missing', 'nested.take', 'take()', '']) frame.call(name)
  expect(take).toHaveBeenCalledTimes(1)
  expect(page.reportError).toHaveBeenCalledTimes(1)
})

test('a page that a bad line has left without its scripts is told from one that runs', () => {
  const { frame, link, show } = frameOf(packaged)
  expect(frame.hasStarted()).toBeUndefined() // on its way
  show(packaged)
  expect(frame.hasStarted()).toBe(false)
  link?.started()
  expect(frame.hasStarted()).toBe(true)
  expect(frame.hasStarted()).toBe(false) // loaded again
})

test('title events arrive in order, two in one turn as well', async () => {
  const { link, heard, show } = frameOf(packaged)
  show(packaged)
  link?.report('{"event":"save","timestamp":1}')
  link?.report('Quotes')
  link?.report('{"event":"save","timestamp":1}')
  expect(heard).toEqual([])
  await Promise.resolve()
  expect(heard).toEqual(['save', 'save'])
})

test('a page that others cover leads nobody anywhere, and leaves once it is in front again', async () => {
  let isCovered = false
  const gone: unknown[] = []
  for (const way of ['open', 'replace'] as const)
    vi.spyOn(pages, way).mockImplementation((address) => void gone.push(`${way} ${address}`))
  const { frame, link, show } = frameOf(packaged, () => !isCovered)
  show(packaged)
  const ask = async (address: string) => {
    link?.open(address)
    link?.replace(address)
    await Promise.resolve()
  }
  await ask('/a')
  isCovered = true
  await ask('/b')
  expect(gone).toEqual(['open /a', 'replace /a'])
  isCovered = false
  frame.tellShown(true)
  frame.tellShown(true)
  expect(gone.slice(2)).toEqual(['replace /b'])

  isCovered = true
  vi.spyOn(pages, 'current').mockReturnValue('/login')
  const back = vi.spyOn(pages, 'back').mockReturnValue()
  await ask('/login?type=1')
  frame.tellShown(true)
  expect([gone.length, back.mock.calls.length]).toEqual([3, 1])
  vi.restoreAllMocks()
})

test('another site is heard only as such, and only as long as nothing is above it', () => {
  let isBelow = false
  const { page, heard } = frameOf(
    'https://other.example/',
    () => true,
    () => isBelow,
  )
  const data = { action: 'spot', coin: 'BTC_USDT' }
  const tell = (source: unknown, origin: string) =>
    dispatchEvent(Object.assign(new Event('message'), { source, origin, data }))
  tell(page, 'https://other.example')
  tell(page, home) // pages of the package have a better way
  tell(window, 'https://other.example')
  isBelow = true
  tell(page, 'https://other.example')
  expect(heard).toEqual([['https://other.example', data]])
})

test.each(['javascript:alert(1)', 'data:text/html,x', 'blob:x', ''])('%j is never loaded', (address) => {
  const element = { src: '', contentWindow: null } as unknown as HTMLIFrameElement
  openFrame(element, { message() {}, outsideMessage() {}, title() {} }).load(address)
  expect(element.src).toBe('about:blank')
})

test('lasting cookies outlive the app, the others end with it, and none outstays its days', () => {
  webCookies.set('quon_token', 'T="1";', 30)
  webCookies.set('tour', '1')
  expect([webCookies.get('quon_token'), webCookies.get('tour')]).toEqual(['T="1";', '1'])
  expect(device.storage.get('web:cookies')).toContain('quon_token')
  expect(device.storage.get('web:cookies')).not.toContain('tour')

  vi.useFakeTimers({ now: Date.now() + 31 * 86_400_000 })
  expect(webCookies.get('quon_token')).toBe('')
  vi.useRealTimers()
  webCookies.remove('quon_token')
  expect(device.storage.get('web:cookies')).toBe('')
})
