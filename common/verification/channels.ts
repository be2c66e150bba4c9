import { findDigits } from '../numbers/inputRules'

/** Codes are sent to the number or the address that is bound to the account. */
export type SentChannel = 'phone' | 'mail'

/** Where a code comes from: one of these, or an authenticator. */
export type Channel = 'google' | SentChannel

export type Codes = Partial<Record<Channel, string>>

/** The code of a member who was asked for one alone, and where he has it from. */
export function onlyCode(codes: Codes): { channel: Channel; code: string } {
  const channel = (['google', 'phone', 'mail'] as const).find((each) => codes[each]) ?? 'google'
  return { channel, code: codes[channel] ?? '' }
}

export const codeLength = 6

/** The code in a text that the user has copied. Authenticators write theirs in two groups. */
export const codeIn = (text: string): string | undefined => findDigits(text, codeLength)

/** Where the link under a code leads: to the next of the channels that would do, so that each can be reached. */
export function otherChannel(offered: readonly Channel[], current: Channel): Channel | undefined {
  const next = offered[(offered.indexOf(current) + 1) % offered.length]
  return next === current ? undefined : next
}
