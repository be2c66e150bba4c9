/*
 * Checks the parts by position: finds have odd indexes, so one at the very start needs an empty
 * part before it.
 */
import { expect, test } from 'vitest'
import { partsOf } from './marks'

test.each([
  ['Your DEPOSIT of BTC', 'deposit', ['Your ', 'DEPOSIT', ' of BTC']],
  ['a.b or axb', 'a.b', ['', 'a.b', ' or axb']],
  ['f(x) = 1', '(x', ['f', '(x', ') = 1']],
  ['充值已到账', '到账', ['充值已', '到账', '']],
  ['nothing', 'else', ['nothing']],
])('"%s" holds "%s" where it says so', (text, query, parts) => {
  expect(partsOf(text, query)).toEqual(parts)
})
