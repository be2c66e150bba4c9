/*
 * Covers both shapes of the response: "1xY9" starts with a positive number and is a ticket, while
 * "0", "-1", "x7" or no list at all give none.
 */
import { expect, test } from 'vitest'
import { parseClosureCheck } from './closureCheck'

test.each<[unknown, string | undefined, string[]]>([
  [['12'], '12', []],
  [[12], '12', []],
  [['1xY9'], '1xY9', []],
  [['0', 'assets', 'orders'], undefined, ['assets', 'orders']],
  [['-1'], undefined, []],
  [['x7'], undefined, []],
  [[], undefined, []],
  [undefined, undefined, []],
])('parses %j as ticket %s and reasons %j', (response, ticket, reasons) => {
  expect(parseClosureCheck(response)).toEqual({ reasons, ...(ticket && { ticket }) })
})
