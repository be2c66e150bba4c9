import { expect, test } from 'vitest'
import { feeShares } from './feeShares'

test('shares are told as round as they are', () => {
  expect(feeShares({ inviteRebate: 0.07, invitedRebate: 0.125 })).toEqual({
    invite: 7,
    invited: 12.5,
    total: 19.5,
  })
})
