/*
 * Checks the rounding: in floating point, 0.07 * 100 gives 7.000000000000001, not 7.
 */
import { expect, test } from 'vitest'
import { feeShares } from './feeShares'

test('gives the shares in percent without rounding errors', () => {
  expect(feeShares({ inviteRebate: 0.07, invitedRebate: 0.125 })).toEqual({
    invite: 7,
    invited: 12.5,
    total: 19.5,
  })
})
