/*
 * Full-width digits, combining accents and zero-width spaces must read plainly.
 */
import { expect, test } from 'vitest'
import { plainText } from './plainText'

test.each([
  ['６２２２', '6222'],
  ['Zoe\u0308 林\u200b', 'Zoë 林'],
])('%j reads "%s"', (text, plain) => {
  expect(plainText(text)).toBe(plain)
})
