import { bus } from '@kit'
import { beforeEach, expect, test, vi } from 'vitest'
import { restore } from '../session/restore'
import { useRootStore } from '../session/root'
import { testShell } from '../testing'
import { clipboardAnswers, storageAnswers, wayOutAnswers } from './answers'
import { entryPage, nameOf } from './entryPage'
import { hear } from './hear'
import { upload } from './upload'

const stored = { quon_token: 'T', quon_currency: 'usd', quon_lang_code: 'en_US' }
let device: ReturnType<typeof testShell>
beforeEach(async () => {
  device = testShell({ stored })
  await restore()
})

const queryOf = (address: string) => Object.fromEntries(new URL(address, 'http://app.test').searchParams)

test('a link can say where to go, but not whose session, back end or language counts there', () => {
  const line = useRootStore().exchangeUrl
  const own = { page: 'c2c/chat', currency: 'usd', langCode: 'en_US', api: line }
  const stranger = {
    api: 'https://evil.test',
    token: 'X',
    key: 'X',
    quonId: '1',
    langCode: 'ko_KR',
    currency: 'cny',
  }
  const query = { page: 'c2c/chat', orderNo: '7', url: 'https://a.test/?b=c#d', ...stranger }
  const address = entryPage({ route: '/c2c/chat', query })
  expect(queryOf(address)).toEqual({ ...own, orderNo: '7', url: 'https://a.test/?b=c#d' })
  expect(address).not.toContain('token')
  expect(decodeURIComponent(nameOf({ route: '/login', query: { ...stranger, type: 'a%26b' } }))).toBe(
    'login?type=a%26b',
  )
})

test.each([
  ['coin_search_history', 'BTC', 'BTC'],
  ['withdraw_address', 'bc1', ''], // written here, read by native pages alone
  ['quon_token', 'X', ''],
])('a page writes %s and reads it', (key, content, read) => {
  const call = vi.fn()
  hear({ action: 'setStorage', key, content }, storageAnswers(call))
  hear({ action: 'getStorage', key, methodName: 'getSearchCoin' }, storageAnswers(call))
  expect(call).toHaveBeenCalledExactlyOnceWith('getSearchCoin', read)
  expect(device.storage.get('quon_token')).toBe('T')
})

test('whether orders are confirmed counts at once', () => {
  const heard = vi.fn()
  bus.once('setConfirmOrder', heard)
  hear({ action: 'setStorage', key: 'quon_confirm_order', content: 0 }, storageAnswers(vi.fn()))
  expect(heard).toHaveBeenCalledWith('0')
  expect(useRootStore().confirmOrder).toBe(false)
})

test('a page gets what was copied; what it sends beside the point is no request', async () => {
  const call = vi.fn()
  device.clipboard.text = `"it's"\\\n`
  hear({ action: 'getClipboard', methodName: 'pasterGoogleCode' }, clipboardAnswers(call))
  await expect.poll(() => call).toHaveBeenCalledExactlyOnceWith('pasterGoogleCode', device.clipboard.text)
  for (const action of ['toString', 'constructor', undefined, 7])
    expect(hear({ action }, wayOutAnswers)).toBe(false)
})

test.each([
  [{ action: 'spot', coin: 'BTC_USDT' }, { spot_symbol: 'BTC/USDT' }],
  [
    { action: 'contract', coin: 'BTC-USDT', couponNo: '' },
    { contract_symbol: 'BTC/USDT', contract_couponNo: 'old' },
  ],
  [
    { action: 'contract', coin: 'BTC/USDT', couponNo: '9' },
    { contract_symbol: 'BTC/USDT', contract_couponNo: '9' },
  ],
])('%o leaves %o for the trading tab', (message, left) => {
  device.storage.set('contract_couponNo', 'old')
  hear(message, wayOutAnswers)
  expect(device.storage.all()).toMatchObject(left)
})

test('only whole web addresses leave the app, with every sign that belongs to them', () => {
  const address = 'https://a.test/?q=100%25&x=ü'
  for (const url of [encodeURIComponent(address), 'javascript:alert(1)', 'intent://x', undefined])
    hear({ action: 'browser', url }, wayOutAnswers)
  expect(device.outside).toEqual([address])
})

test.each([
  ['the object store', () => 'https://objects.test/up', undefined],
  ['the exchange itself', () => `${useRootStore().exchangeUrl}/up`, 'T'],
])('an upload to %s carries the session: %s', async (_, hostOf, token) => {
  const host = hostOf()
  const sent = upload(new File(['x'], 'cat.and.dog.png'), 'Photo_Common', new AbortController().signal)
  device.http.last('/uc/oss/signature').answer({
    code: 0,
    data: { host, dir: 'Photo/', accessid: 'A', policy: 'P', signature: 'S' },
  })
  await expect.poll(() => device.http.last(host)).toBeDefined()
  const { headers, body, answer } = device.http.last(host)
  expect(headers['x-auth-token']).toBe(token)
  expect(body).toMatchObject({
    OSSAccessKeyId: 'A',
    policy: 'P',
    Signature: 'S',
    success_action_status: '200',
  })
  answer('')
  expect(await sent).toEqual({ address: expect.stringMatching(/\/up\/Photo\/[\w-]{36}\.png$/) })
})

test('a refused upload says why', async () => {
  const sent = upload(new File(['x'], 'a.png'), 'Photo_Common', new AbortController().signal)
  device.http.last('/uc/oss/signature').answer({ code: 5, message: 'Not today' })
  expect(await sent).toEqual({ reason: 'Not today' })
})
