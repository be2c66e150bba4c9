import type { SecurityRecord } from '../records/member'
import type { Channel, SentChannel } from './channels'

type Setting = Partial<SecurityRecord>

/** Where the member's codes can come from. */
export const boundChannels = ({ phoneVerified, emailVerified, googleStatus }: Setting): Channel[] =>
  [
    { channel: 'phone' as const, flag: phoneVerified },
    { channel: 'mail' as const, flag: emailVerified },
    { channel: 'google' as const, flag: googleStatus },
  ]
    .filter(({ flag }) => flag === 1)
    .map(({ channel }) => channel)

/** Number and address as the exchange shows them. */
export const channelNames = (setting: Setting): Partial<Record<SentChannel, string>> => ({
  phone: setting.mobilePhone,
  mail: setting.email,
})

/** For `ProofSheet`: one code, from the phone or from the next best channel. */
export function oneCode(setting: Setting): Channel[][] {
  const bound = boundChannels(setting)
  const chosen = bound.includes('phone')
    ? ['phone', bound.includes('google') ? 'google' : 'mail']
    : ['mail', 'google']
  const channels = bound.filter((channel) => chosen.includes(channel))
  return channels.length ? [channels] : []
}

/** For `ProofSheet`: two codes, one of them by mail where the member has an address. */
export function twoCodes(setting: Setting): Channel[][] {
  const bound = boundChannels(setting)
  const others = (['google', 'phone'] as const).filter((channel) => bound.includes(channel))
  if (!bound.includes('mail')) return others.map((channel) => [channel]).reverse()
  return others.length ? [['mail'], others] : [['mail']]
}
