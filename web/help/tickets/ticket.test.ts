/*
 * Checks that the agent id 0 means the user, as a number or a string.
 */
import { expect, test } from 'vitest'
import { isFromUser } from './ticket'

test.each([
  [0, true],
  ['0', true],
  [5, false],
  ['5', false],
])('a reply with the agent id %j is from the user: %j', (adminId, expected) => {
  expect(isFromUser({ adminId: adminId as number })).toBe(expected)
})
