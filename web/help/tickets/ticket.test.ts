import { expect, test } from 'vitest'
import { isFromUser } from './ticket'

test.each([0, '0', 5, '5'])('detects a reply of the user by the missing id of an agent: %j', (adminId) => {
  expect(isFromUser({ adminId: adminId as number })).toBe(Number(adminId) === 0)
})
