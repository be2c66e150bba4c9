/*
 * Checks the page API both alone and inside an app. The module looks for its link once, while it
 * loads, so a test that needs an app stubs `parent` before it imports the module. The cleanup then
 * drops the stubs and the loaded module, or the next import would return the same instance with
 * the old link.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { createMemoryStore, type PageLink } from './link'

afterEach(() => {
  vi.unstubAllGlobals()
  vi.resetModules()
})

test('works without an app around the page', async () => {
  const page = await import('.')
  expect(page.isInApp).toBe(false)
  page.installPageScript()
  page.post({ action: 'ready' })
  page.pages.back()
  page.viewStore.setItem('step', '2')
  page.cookies.set('quon_token', 'T', 30)
  expect([page.viewStore.getItem('step'), page.viewStore.getItem('none')]).toEqual(['2', null])
  expect([page.cookies.get('quon_token'), page.cookies.get('none')]).toEqual(['T', ''])
})

test('sends messages through the web view and adds no entries to the history, inside the app', async () => {
  const link = {
    started: vi.fn(),
    touched: vi.fn(),
    post: vi.fn(),
    back: vi.fn(),
    phoneWidth: () => 390,
    awaits() {},
    session: createMemoryStore(),
  }
  vi.stubGlobal('parent', {
    linkOf: (page: Window) => (page === window ? (link as unknown as PageLink) : undefined),
  })
  const page = await import('.')
  page.installPageScript()
  page.post({ action: 'spot', coin: 'BTC/USDT' })
  page.pages.back(2)
  expect(link.post).toHaveBeenCalledWith('{"action":"spot","coin":"BTC/USDT"}')
  expect(link.back).toHaveBeenCalledWith(2)
  expect(page.viewStore).toBe(link.session)
  const steps = history.length
  // `installPageScript` has put `replaceState` in place of `pushState`, so this call changes the
  // current entry and the length stays.
  history.pushState({}, '', '#/next')
  expect(history.length).toBe(steps)
})

test('calls the latest of several functions exposed under one name', async () => {
  const { expose } = await import('.')
  const call = () => (Reflect.get(window, 'onShow') as (() => string) | undefined)?.()
  const takeFirst = expose('onShow', () => 'first')
  const takeSecond = expose('onShow', () => 'second')
  expect(call()).toBe('second')
  takeFirst()
  expect(call()).toBe('second')
  // The list is now second, third. Taking third away puts second back on the window; taking second
  // away empties the list and deletes the property.
  const takeThird = expose('onShow', () => 'third')
  takeThird()
  expect(call()).toBe('second')
  takeSecond()
  expect(call()).toBeUndefined()
})
