/*
 * Checks how chosen codes become shortcuts, how one is added and how two orders compare. The last
 * two tests spread a text into one-letter codes, so "abc" stands for three shortcuts.
 */
import { expect, test } from 'vitest'
import { catalogues } from '../../session/shortcuts'
import { isSameOrder, shortcutsOf, withShortcut } from './arranging'

const catalogue = Object.values(catalogues).flat()

// "refresh" isn't in the catalogue and the second "spot" is a repeat, so five codes give three
// shortcuts.
test('shortcuts keep the order that was chosen, and are what the catalogue says of them', () => {
  expect(shortcutsOf(['reward', 'refresh', 'spot', 'finance', 'spot'], catalogue)).toEqual([
    { code: 'reward', needLogin: false },
    { code: 'spot', needLogin: false },
    { code: 'finance', needLogin: true },
  ])
})

// "abcdefg" already holds the seven that are allowed.
test.each([
  ['abc', 'd', 'abcd'],
  ['abc', 'b', 'abc'],
  ['abcdefg', 'h', 'abcdefg'],
])('to %s comes %s: %s', (codes, code, after) => {
  expect(withShortcut([...codes], code).join('')).toBe(after)
})

test.each([
  ['abc', 'abc', true],
  ['abc', 'acb', false],
  ['abc', 'ab', false],
])('are %s and %s the same? %s', (codes, others, isSame) => {
  expect(isSameOrder([...codes], [...others])).toBe(isSame)
})
