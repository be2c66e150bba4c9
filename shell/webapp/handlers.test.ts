/*
 * Sends messages as a web page would and checks what reaches the device, the stores and the page's
 * own callback. Every test begins with a restored session whose token is "T", so a forbidden write
 * would show as a changed token. The handlers are passed to `handleMessage` group by group, as a
 * host would do.
 */
import { bus } from '@kit'
import { beforeEach, expect, test, vi } from 'vitest'
import { restore } from '../session/restore'
import { useRootStore } from '../session/root'
import { keepTraded } from '../session/tradingTabs'
import { testShell } from '../testing'
import { clipboardHandlers, storageHandlers, navigationHandlers } from './handlers'
import { handleMessage } from './messages'

let device: ReturnType<typeof testShell>
beforeEach(async () => {
  device = testShell({ stored: { quon_token: 'T', quon_user: '{"id":7}' } })
  await restore()
})

// Each row writes a key and then reads it back. A refused read is still answered, with empty text,
// because the page waits for its method to be called.
test.each([
  ['coin_search_history', 'BTC', 'BTC'],
  ['withdraw_address', 'bc1', ''], // write-only for web pages
  ['quon_token', 'X', ''],
])('lets a page access %s only as far as allowed', (key, content, read) => {
  const call = vi.fn()
  handleMessage({ action: 'setStorage', key, content }, storageHandlers(call))
  handleMessage({ action: 'getStorage', key, methodName: 'getSearchCoin' }, storageHandlers(call))
  expect(call).toHaveBeenCalledExactlyOnceWith('getSearchCoin', read)
  expect(device.storage.get('quon_token')).toBe('T')
})

test('applies a changed order confirmation at once', () => {
  const onChange = vi.fn()
  bus.once('setConfirmOrder', onChange)
  // The number 0 is stored as the text "0", and the setting read back from it has to be false.
  handleMessage({ action: 'setStorage', key: 'quon_confirm_order', content: 0 }, storageHandlers(vi.fn()))
  expect(onChange).toHaveBeenCalledOnce()
  expect(useRootStore().confirmOrder).toBe(false)
})

test('returns the clipboard’s text to a page, and ignores unknown actions', async () => {
  const call = vi.fn()
  // Quotes, a backslash and a line break would show any damage on the way to the page.
  device.clipboard.text = `"it's"\\\n`
  handleMessage({ action: 'getClipboard', methodName: 'pasterGoogleCode' }, clipboardHandlers(call))
  await expect.poll(() => call).toHaveBeenCalledExactlyOnceWith('pasterGoogleCode', device.clipboard.text)
  // The first two names exist on every object through its prototype, so a plain lookup would find
  // a function for them. The other two aren't text.
  for (const action of ['toString', 'constructor', undefined, 7])
    expect(handleMessage({ action }, navigationHandlers)).toBe(false)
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
])('%o stores %o for the trading tab', (message, expected) => {
  // Set beforehand to show that an empty coupon number leaves the stored one alone, while "9"
  // replaces it.
  device.storage.set('contract_couponNo', 'old')
  for (const market of ['spot', 'contract'] as const) keepTraded(market, 'BTC/USDT')
  handleMessage(message, navigationHandlers)
  expect(device.storage.all()).toMatchObject(expected)
})

test('opens only complete web addresses outside the app, unchanged', () => {
  const address = 'https://a.test/?q=100%25&x=ü'
  // The address is encoded once more for the message. Only that layer may be removed: "100%25"
  // must not turn into "100%".
  for (const url of [encodeURIComponent(address), 'javascript:alert(1)', 'intent://x', undefined])
    handleMessage({ action: 'browser', url }, navigationHandlers)
  expect(device.outside).toEqual([address])
})
