/*
 * Covers two kinds of refusal: every access to the storage throws, or only writing does. A refused
 * text must still be readable through the same object, and a later write that succeeds must reach
 * the browser's storage.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { lastingTexts, tabTexts } from './texts'

afterEach(() => vi.unstubAllGlobals())

test('where the browser keeps nothing for any site, texts are there until the page ends', () => {
  const refused = () => {
    throw new DOMException('The request was denied.', 'SecurityError')
  }
  for (const [name, texts] of Object.entries({ localStorage: lastingTexts, sessionStorage: tabTexts })) {
    // Throws at any property read, so even looking up `getItem` fails.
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
  lastingTexts.setItem('line', 'long')
  full.mockRestore()
  expect(lastingTexts.getItem('line')).toBe('long')
  lastingTexts.setItem('line', 'b')
  // The second value proves that the text has arrived in `localStorage`.
  expect([lastingTexts.getItem('line'), localStorage.getItem('line')]).toEqual(['b', 'b'])
})
