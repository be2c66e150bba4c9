/*
 * Checks how one query parameter is removed, replaced or added.
 */
import { expect, test } from 'vitest'
import { changeURLParam } from './addresses'

// Names match in either case, `$&` must arrive literally, and only the first of two equal names
// changes.
test.each([
  ['a?x=1&y=2', 'x', '', 'a?y=2'],
  ['a?y=2&x=1', 'x', null, 'a?y=2'],
  ['a?y=2&x=1&z=3', 'X', 0, 'a?y=2&z=3'],
  ['a?x=1', 'x', undefined, 'a'],
  ['a?xx=1', 'x', '', 'a?xx=1'],
  ['a', 'x', ' 3 ', 'a?x=3'],
  ['a?', 'x', '3', 'a?x=3'],
  ['a?y=2', 'x', 3, 'a?y=2&x=3'],
  ['a?x=1&x=2', 'x', '$&', 'a?x=$&&x=2'],
])('changes %s with %s = %j to %s', (address, name, value, changed) => {
  expect(changeURLParam(address, name, value)).toBe(changed)
})
