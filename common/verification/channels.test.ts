/*
 * Checks for combinations of bound channels which codes `oneCode` and `twoCodes` ask for, written
 * as short texts.
 */
import { expect, test } from 'vitest'
import { oneCode, twoCodes } from './channels'

test.each([
  ['phone', 'phone', 'phone'],
  ['mail', 'mail', 'mail'],
  ['google', 'google', 'google'],
  ['phone mail', 'phone mail', 'mail + phone'],
  ['phone google', 'phone google', 'phone + google'],
  ['mail google', 'mail google', 'mail + google'],
  ['phone mail google', 'phone google', 'mail + google phone'],
  ['', '', ''],
])('with "%s" bound, asks for one code of "%s", or two of "%s"', (bound, single, both) => {
  const setting = {
    phoneVerified: bound.includes('phone') ? 1 : 0,
    emailVerified: bound.includes('mail') ? 1 : 0,
    googleStatus: bound.includes('google') ? 1 : 0,
  } as const
  // A space separates the channels to choose from, a plus the codes: `mail + google phone` is a
  // code by mail and one from either of the others.
  const written = (requiredCodes: string[][]) =>
    requiredCodes.map((channels) => channels.join(' ')).join(' + ')
  expect([written(oneCode(setting)), written(twoCodes(setting))]).toEqual([single, both])
})
