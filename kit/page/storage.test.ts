import { afterEach, expect, test, vi } from 'vitest'
import { persistentStorage, tabStorage } from './storage'

afterEach(() => vi.unstubAllGlobals())

test('where the browser keeps nothing for any site, texts are there until the page ends', () => {
  const refused = () => {
    throw new DOMException('The request was denied.', 'SecurityError')
  }
  for (const [name, texts] of Object.entries({
    localStorage: persistentStorage,
    sessionStorage: tabStorage,
  })) {
    vi.stubGlobal(name, new Proxy({}, { get: refused }))
    expect(texts.getItem('language')).toBeNull()
    texts.setItem('language', 'en_US')
    expect(texts.getItem('language')).toBe('en_US')
    texts.removeItem('language')
    expect(texts.getItem('language')).toBeNull()
  }
})

test('a text that found no room makes way for the next one that does', () => {
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  persistentStorage.setItem('line', 'long')
  full.mockRestore()
  expect(persistentStorage.getItem('line')).toBe('long')
  persistentStorage.setItem('line', 'b')
  expect([persistentStorage.getItem('line'), localStorage.getItem('line')]).toEqual(['b', 'b'])
})
