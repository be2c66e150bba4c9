/*
 * Checks which step a login answer leads to, and in which order the channels of a second step are
 * offered. The answers include malformed ones, which have to end as a refusal.
 */
import { expect, test } from 'vitest'
import { otherChannel } from '@common/verification/channels'
import { channelsOf, readLoginAnswer } from './loginAnswer'

const session = { token: 'T', key: 'K', id: 7 }
const ticket = { google: 0, phone: '138****0001', mail: '', code: 'ticket' } as const
test.each([
  [{ code: 0, data: session }, 'enter'],
  [{ code: 0 }, 'refused'], // a success without a session lets nobody in
  [{ code: 600, data: ticket }, 'secondStep'],
  [{ code: 600, data: 'junk' as never }, 'refused'],
  [{ code: 601 }, 'captcha'],
  [{ code: 1, msg: 'no' }, 'refused'],
])('after the answer %j comes: %s', (answer, next) => {
  expect(readLoginAnswer(answer).next).toBe(next)
})

test('a second step offers what the account has, the safest first, and leads from each to the next', () => {
  expect(channelsOf(ticket)).toEqual(['phone'])
  const all = channelsOf({ ...ticket, google: 1, mail: 'a****@example.com' })
  expect(all).toEqual(['google', 'phone', 'mail'])
  // The last channel leads back to the first: google to phone, phone to mail, mail to google.
  expect(all.map((channel) => otherChannel(all, channel))).toEqual(['phone', 'mail', 'google'])
  // A single channel has nothing to switch to.
  expect(otherChannel(['phone'], 'phone')).toBeUndefined()
})
