/*
 * Checks that full-width digits, a combining accent and a zero-width space come out plain.
 */
import { expect, test } from 'vitest'
import { normalizeText } from './plainText'

test.each([
  ['６２２２', '6222'],
  ['Zoe\u0308 林\u200b', 'Zoë 林'],
])('normalizes %j to "%s"', (text, plain) => {
  expect(normalizeText(text)).toBe(plain)
})
