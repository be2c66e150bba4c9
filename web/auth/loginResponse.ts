/*
 * Turns a login response into the next step of the login, and lists the channels a second step can
 * use. Whatever doesn't fit one of the known shapes ends as refused.
 */
import type { SecondStepRequired } from '@common/backend/account'
import type { Envelope } from '@common/backend/endpoint'
import { hasValues } from '@common/records/json'
import type { Session } from '@common/records/member'
import type { Channel } from '@common/verification/channels'

export type NextStep =
  | { next: 'finish'; session: Session }
  | { next: 'secondStep'; secondStep: SecondStepRequired }
  | { next: 'captcha' }
  | { next: 'refused' }

export function parseLoginResponse({ code, data }: Envelope<Session | SecondStepRequired>): NextStep {
  if (code === 0 && data && 'token' in data) return { next: 'finish', session: data }
  // A 600 whose data is no record with a code, such as the text 'junk', falls through to refused.
  if (code === 600 && hasValues(data, 'code') && !('token' in data))
    return { next: 'secondStep', secondStep: data }
  return { next: code === 601 ? 'captcha' : 'refused' }
}

/** The safest channel comes first. */
export function channelsOf({ google, phone, mail }: SecondStepRequired): Channel[] {
  // With google 0, phone '138****0001' and an empty mail, the result is ['phone'].
  const offered: [Channel, boolean][] = [
    ['google', google === 1],
    ['phone', Boolean(phone)],
    ['mail', Boolean(mail)],
  ]
  return offered.filter(([, isAvailable]) => isAvailable).map(([channel]) => channel)
}
