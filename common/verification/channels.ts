import { findDigits } from '../numbers/inputRules'

/** Codes are sent to the phone number or the mail address of the account. */
export type SentChannel = 'phone' | 'mail'

/** `google`: the authenticator. */
export type Channel = 'google' | SentChannel

export type Codes = Partial<Record<Channel, string>>

/** Returns the code and its channel where only one code was asked for. */
export function onlyCode(codes: Codes): { channel: Channel; code: string } {
  const channel = (['google', 'phone', 'mail'] as const).find((channel) => codes[channel]) ?? 'google'
  return { channel, code: codes[channel] ?? '' }
}

export const codeLength = 6

/** Finds the code in a copied text. Authenticators split it into two groups. */
export const findCode = (text: string): string | undefined => findDigits(text, codeLength)

/** Returns the channel after the current one. Repeated calls reach each of them. */
export function otherChannel(channels: readonly Channel[], current: Channel): Channel | undefined {
  const next = channels[(channels.indexOf(current) + 1) % channels.length]
  return next === current ? undefined : next
}
