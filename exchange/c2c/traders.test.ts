/*
 * Renames a member and checks, once the 30 seconds of review have passed, whether the profile
 * shows exactly the requested nickname.
 */
import { traders } from '@common/backend/c2c'
import { expect, test } from 'vitest'
import { c2cForTests } from './testing'

test.each([
  ['Mia 👩‍🚀', true],
  ['阿明', true],
  ['Tarvello Help', false],
  ['Mia\u202e 0001', false],
])('accepts %j as a nickname: %s', (nickName, isTaken) => {
  const { ask, clock, anna } = c2cForTests()
  ask(traders.rename, { nickName }, anna)
  clock.advance(30_000)
  expect(ask(traders.profile, {}, anna).nickName === nickName).toBe(isTaken)
})
