import { expect, test } from 'vitest'
import { isOwn } from './ticket'

test.each([0, '0', 5, '5'])('a reply by the staff has their number; this one has %j', (adminId) => {
  expect(isOwn({ adminId: adminId as number })).toBe(Number(adminId) === 0)
})
