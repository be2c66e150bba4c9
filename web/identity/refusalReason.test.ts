/*
 * Checks that refusalReason strips its marks and gives an empty text when no reason remains.
 */
import { expect, test } from 'vitest'
import { refusalReason } from './refusalReason'

test.each([
  ['rejectReason=Too dark', 'Too dark'],
  ['rejectReason=null', ''],
  ['null', ''],
  [null, ''],
  ['Too dark', 'Too dark'],
])('shows the reason %j as "%s"', (given, text) => {
  expect(refusalReason(given)).toBe(text)
})
