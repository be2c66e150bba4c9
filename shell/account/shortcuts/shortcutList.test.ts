/*
 * Checks the list functions against the real catalogue and with one-letter codes, where "abc"
 * stands for three shortcuts.
 */
import { expect, test } from 'vitest'
import { catalogues } from '../../session/shortcuts'
import { isSameOrder, shortcutsOf, addShortcut } from './shortcutList'

/**
 * One flat list, since a code may come from any group of the catalogue.
 */
const catalogue = Object.values(catalogues).flat()

test('restores shortcuts in order, without duplicates and unknown codes', () => {
  expect(shortcutsOf(['reward', 'refresh', 'spot', 'finance', 'spot'], catalogue)).toEqual([
    { code: 'reward', needLogin: false },
    { code: 'spot', needLogin: false },
    { code: 'finance', needLogin: true },
  ])
})

// The second row adds a code that is there already, the third one to a full list of seven; both
// stay unchanged.
test.each([
  ['abc', 'd', 'abcd'],
  ['abc', 'b', 'abc'],
  ['abcdefg', 'h', 'abcdefg'],
])('%s with %s added is %s', (codes, code, expected) => {
  expect(addShortcut([...codes], code).join('')).toBe(expected)
})

test.each([
  ['abc', 'abc', true],
  ['abc', 'acb', false],
  ['abc', 'ab', false],
])('%s and %s have the same order: %s', (codes, others, isSame) => {
  expect(isSameOrder([...codes], [...others])).toBe(isSame)
})
