import { expect, test } from 'vitest'
import { verifiedChannels } from './userStore'

test.each([
  [{ realVerified: 1, phoneVerified: 0, emailVerified: 1, googleStatus: 1 }, ['kyc', 'email', 'google']],
  [{ phoneVerified: '1' as never, googleStatus: 1 }, ['google']], // a text is no flag
  [{}, []],
] as const)('%j gives %j', (setting, channels) => {
  expect(verifiedChannels(setting)).toEqual(channels)
})
