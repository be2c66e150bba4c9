/*
 * Checks which offer is due on a fixed morning, depending on the stored dates, the login and the
 * exchange's replies. `openPhone` prepares all three, and the tables then vary one or two of them
 * for guests and members. The last two tests cover what changes the stored state: the end of a
 * session and the marking of an offer.
 */
import { toExchangeTime } from '@common/time/dates'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { endSession } from '../../session/endSession'
import { useUserStore } from '../../session/user'
import { testShell } from '../../testing'
import { findDueOffer, markOfferShown } from './findDueOffer'

/**
 * Months count from 0, so 2 is March.
 */
const midnight = (day: number) => new Date(2027, 2, day).getTime()
/** The 28th of March, when daylight saving time begins in much of Europe. */
const now = new Date(2027, 2, 28, 9)
const today = midnight(28)

beforeEach(() => void vi.useFakeTimers({ now }))
afterEach(() => void vi.useRealTimers())

const campaigns = {
  activityInviteEnable: true,
  activityRegisterEnable: true,
  activityStartTime: '2027-03-27 00:00:00',
}
/**
 * `stored` fills the phone's storage under its raw keys; `answers` replaces whole replies by name.
 */
interface Case {
  stored?: Record<string, string | number>
  answers?: Partial<Record<'config' | 'adv' | 'setting', object>>
}

/** `memberSince` is in the time zone of the phone. */
function openPhone({ stored = {}, answers = {} }: Case, memberSince?: string) {
  const phone = testShell({ stored })
  if (memberSince) useUserStore().setQuonUserInfo({ id: 7, uid: 'U7' })
  const responses = {
    config: { code: 0, data: campaigns },
    adv: { code: 0, data: { isAdv: true } },
    setting: { code: 0, data: { createTime: memberSince && toExchangeTime(new Date(memberSince)) } },
    ...answers,
  }
  phone.http.onRequest = (request) => {
    // Only one of the two groups matches, and the other is `undefined`: a URL with
    // `security/setting` gives 'setting'.
    const name = /invite\/(config|adv)|security\/(setting)/.exec(request.url)?.slice(1).find(Boolean)
    request.answer(responses[name as keyof typeof responses])
  }
  return phone
}

// A welcome is due even though registration was offered today, because it is checked before the
// daily limit.
test.each<[string, Case, string | undefined]>([
  ['nothing was offered yet', {}, 'register'],
  ['it was offered yesterday', { stored: { SHOW_REGISTER: midnight(27) } }, 'register'],
  ['it was offered today', { stored: { SHOW_REGISTER: today } }, undefined],
  [
    'the campaign has not begun',
    { answers: { config: { code: 0, data: { ...campaigns, activityStartTime: '2027-04-01 00:00:00' } } } },
    undefined,
  ],
  ['the campaigns are unknown', { answers: { config: { code: 500 } } }, undefined],
  ['they have just registered', { stored: { Tarvello_RegSuccess: 1, SHOW_REGISTER: today } }, 'welcome'],
])('offers a guest registration: %s', async (_, given, offer) => {
  openPhone(given)
  expect(await findDueOffer()).toBe(offer)
})

// Someone invited before isn't asked for his registration time, so 'asked yesterday' gets an offer
// despite registering today. The daily limit spans both offers: one seen as a guest also blocks
// the invitation. A reply without `isAdv` exempts the member, a failed one doesn't.
test.each<[string, Case, string, string | undefined]>([
  ['registered yesterday', {}, '2027-03-27 23:59:59', 'invite'],
  ['registered today', {}, '2027-03-28 00:00:01', undefined],
  ['asked yesterday', { stored: { SHOW_INTERVAL: midnight(27) } }, '2027-03-28 00:00:01', 'invite'],
  ['a guest this morning', { stored: { SHOW_REGISTER: today } }, '2026-01-01 00:00:00', undefined],
  ['exempt from invitations', { answers: { adv: { code: 0, data: {} } } }, '2026-01-01 00:00:00', undefined],
  ['exemption unknown', { answers: { adv: { code: 500 } } }, '2026-01-01 00:00:00', 'invite'],
])('asks a member to invite friends: %s', async (_, given, memberSince, offer) => {
  openPhone(given, memberSince)
  expect(await findDueOffer()).toBe(offer)
})

test('does not congratulate a guest on the gifts of a member', async () => {
  openPhone({ stored: { Tarvello_RegSuccess: 1, SHOW_REGISTER: today } }, '2027-03-28 00:00:01')
  // If the welcome outlived the session, it would be returned here. Without it, the registration
  // offer is left, and that was shown today.
  endSession()
  expect(await findDueOffer()).toBeUndefined()
})

test('repeats an offer on the next day at the earliest', async () => {
  const { storage } = openPhone({ stored: { Tarvello_RegSuccess: 1 } })
  markOfferShown('welcome')
  markOfferShown('register')
  // Marking the welcome removes its entry, while marking the registration stores today's midnight.
  expect(storage.all()).toEqual({ SHOW_REGISTER: String(today) })
  expect(await findDueOffer()).toBeUndefined()
  // The first moment of the next day is enough. Where the clock goes forward on the 28th, that is
  // only 23 hours after the stored midnight, so counting 24 hours would fail here.
  vi.setSystemTime(midnight(29))
  expect(await findDueOffer()).toBe('register')
})
