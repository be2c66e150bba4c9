import { expect, test } from 'vitest'
import { check_card, check_password, formatDate, getDigits, intEmail, isNumber } from './validators'

test.each([
  ['11010519491231002X', true],
  ['11010519491231002x', false],
  ['110105194912310021', false], // wrong check character
  ['99010519491231002X', false], // no such region
  ['440524201101010014', false], // born too late
  ['', false],
])('checks the identity card "%s": %s', (number, isValid) => {
  expect(check_card(number)).toBe(isValid)
})

test('handles unusual values as callers expect', () => {
  expect(['Abcdefg1', 'Abcdefg1!', 'Abcdefghijkl1', 'abcdefg1'].map(check_password)).toEqual([
    true,
    false,
    false,
    false,
  ])
  expect(['', '12.5', '1a2', '1..2', '-1'].map(isNumber)).toEqual([true, true, true, false, false])
  expect([1.25, 100, '3.'].map(getDigits)).toEqual([2, 0, 0])
  expect(formatDate(new Date(2024, 2, 5, 9, 7, 3).getTime())).toBe('2024/3/5 9:7:3')
  expect(intEmail('anna@example.com')).toBe('a****@example.com')
})
