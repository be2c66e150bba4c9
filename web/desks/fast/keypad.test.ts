/*
 * Types keys one after another, starting from 0 and with `<` for delete, and checks the final
 * text, including ignored extra decimals and digits.
 */
import { expect, test } from 'vitest'
import { type Key, press } from './keypad'

const type = (keys: string) =>
  [...keys].reduce((text, key) => press(text, key === '<' ? 'delete' : (key as Key)), '0')

test.each([
  ['12.345', '12.34'],
  ['007', '7'],
  ['.5', '0.5'],
  ['1.2.3', '1.23'],
  ['.<', '0'],
  ['.<7', '7'],
  ['5<<<', '0'],
  ['0.05', '0.05'],
  ['12345678901234567', '1234567890123456'],
])('turns the keys %s into %s', (keys, text) => {
  expect(type(keys)).toBe(text)
})
