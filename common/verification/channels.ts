/*
 * Works out which channels can give a member's codes, and how many codes to ask for.
 * `boundChannels` reads the security record, and `oneCode` and `twoCodes` turn its result into a
 * list with one entry per code, each naming the channels to choose from.
 */
import { findDigits } from '../numbers/inputRules'
import type { SecurityRecord } from '../records/member'

export type SentChannel = 'phone' | 'mail'

/** `google`: the authenticator. */
export type Channel = 'google' | SentChannel

export type Codes = Partial<Record<Channel, string>>

/**
 * Takes the first code that isn't empty, in this order. Without any, the result is `google` with
 * an empty code.
 */
export function onlyCode(codes: Codes): { channel: Channel; code: string } {
  const channel = (['google', 'phone', 'mail'] as const).find((channel) => codes[channel]) ?? 'google'
  return { channel, code: codes[channel] ?? '' }
}

export const codeLength = 6

/** Authenticators split the code into two groups. */
export const findCode = (text: string): string | undefined => findDigits(text, codeLength)

/** Repeated calls reach each channel. */
export function otherChannel(channels: readonly Channel[], current: Channel): Channel | undefined {
  // The remainder leads from the last channel back to the first: with two channels, index 1 gives
  // (1 + 1) % 2 = 0. A single channel leads to itself, which counts as no other.
  const next = channels[(channels.indexOf(current) + 1) % channels.length]
  return next === current ? undefined : next
}

type Security = Partial<SecurityRecord>

export const boundChannels = ({ phoneVerified, emailVerified, googleStatus }: Security): Channel[] =>
  [
    { channel: 'phone' as const, flag: phoneVerified },
    { channel: 'mail' as const, flag: emailVerified },
    { channel: 'google' as const, flag: googleStatus },
  ]
    .filter(({ flag }) => flag === 1)
    .map(({ channel }) => channel)

export const channelNames = (security: Security): Partial<Record<SentChannel, string>> => ({
  phone: security.mobilePhone,
  mail: security.email,
})

export function oneCode(security: Security): Channel[][] {
  const bound = boundChannels(security)
  const chosen = bound.includes('phone')
    ? ['phone', bound.includes('google') ? 'google' : 'mail']
    : ['mail', 'google']
  // Filtering `bound` drops chosen channels that the member lacks, and keeps the order phone,
  // mail, authenticator.
  const channels = bound.filter((channel) => chosen.includes(channel))
  return channels.length ? [channels] : []
}

/** For a `VerificationSheet` with two codes, one of them by mail if possible. */
export function twoCodes(security: Security): Channel[][] {
  const bound = boundChannels(security)
  const others = (['google', 'phone'] as const).filter((channel) => bound.includes(channel))
  // Without mail, each other channel gives a code of its own, the phone first. If only one is
  // bound, one code is all that is asked for.
  if (!bound.includes('mail')) return others.map((channel) => [channel]).reverse()
  return others.length ? [['mail'], others] : [['mail']]
}
