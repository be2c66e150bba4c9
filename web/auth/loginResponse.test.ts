/*
 * Checks how login responses map to the next step, and which channels a second step offers. A
 * success without data and a second step with unusable data both have to count as refused.
 */
import { expect, test } from 'vitest'
import { otherChannel } from '@common/verification/channels'
import { channelsOf, parseLoginResponse } from './loginResponse'

const session = { token: 'T', key: 'K', id: 7 }
const ticket = { google: 0, phone: '138****0001', mail: '', code: 'ticket' } as const
test.each([
  [{ code: 0, data: session }, 'finish'],
  [{ code: 0 }, 'refused'], // a success without a session is no login
  [{ code: 600, data: ticket }, 'secondStep'],
  [{ code: 600, data: 'junk' as never }, 'refused'],
  [{ code: 601 }, 'captcha'],
  [{ code: 1, msg: 'no' }, 'refused'],
])('maps the response %j to the step "%s"', (response, next) => {
  expect(parseLoginResponse(response).next).toBe(next)
})

test('offers the channels of the account for the second step, the safest first', () => {
  expect(channelsOf(ticket)).toEqual(['phone'])
  const all = channelsOf({ ...ticket, google: 1, mail: 'a****@example.com' })
  expect(all).toEqual(['google', 'phone', 'mail'])
  // Switching goes round in a circle, so mail, the last one, leads back to google.
  expect(all.map((channel) => otherChannel(all, channel))).toEqual(['phone', 'mail', 'google'])
  // With one channel there is no other to offer.
  expect(otherChannel(['phone'], 'phone')).toBeUndefined()
})
