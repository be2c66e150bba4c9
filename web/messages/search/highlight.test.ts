/*
 * Checks that special characters are matched literally and that a match at either end leaves an
 * empty part, keeping matches at odd indexes.
 */
import { expect, test } from 'vitest'
import { splitByQuery } from './highlight'

test.each([
  ['Your DEPOSIT of BTC', 'deposit', ['Your ', 'DEPOSIT', ' of BTC']],
  ['a.b or axb', 'a.b', ['', 'a.b', ' or axb']],
  ['f(x) = 1', '(x', ['f', '(x', ') = 1']],
  ['充值已到账', '到账', ['充值已', '到账', '']],
  ['nothing', 'else', ['nothing']],
])('splits "%s" by "%s"', (text, query, parts) => {
  expect(splitByQuery(text, query)).toEqual(parts)
})
