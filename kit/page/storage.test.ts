/*
 * Runs the storage wrappers against a browser that refuses all access and against one that is
 * merely full. The wrappers look up the global storage at each call, so stubs set after the import
 * still take effect.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { persistentStorage, tabStorage } from './storage'

afterEach(() => vi.unstubAllGlobals())

test('keeps values in memory when the browser blocks storage', () => {
  const refuse = () => {
    throw new DOMException('The request was denied.', 'SecurityError')
  }
  for (const [name, storage] of Object.entries({
    localStorage: persistentStorage,
    sessionStorage: tabStorage,
  })) {
    vi.stubGlobal(name, new Proxy({}, { get: refuse }))
    expect(storage.getItem('language')).toBeNull()
    storage.setItem('language', 'en_US')
    expect(storage.getItem('language')).toBe('en_US')
    storage.removeItem('language')
    expect(storage.getItem('language')).toBeNull()
  }
})

test('replaces a value kept in memory once the browser has room for a new one', () => {
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  persistentStorage.setItem('line', 'long')
  full.mockRestore()
  expect(persistentStorage.getItem('line')).toBe('long')
  // This write succeeds, so the copy in memory is dropped and the value read next comes from
  // `localStorage` itself.
  persistentStorage.setItem('line', 'b')
  expect([persistentStorage.getItem('line'), localStorage.getItem('line')]).toEqual(['b', 'b'])
})
