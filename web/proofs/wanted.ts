import type { SecurityRecord } from '@common/records/member'
import type { AccountKind } from '../fields/account/account'
import { verifiedChannels } from '../lib/userStore'
import type { Channel } from './channels'

type Setting = Partial<SecurityRecord>

/** Where the member's codes can come from. */
export function boundChannels(setting: Setting): Channel[] {
  const verified = verifiedChannels(setting)
  const names = { phone: 'phone', email: 'mail', google: 'google' } as const
  return verified.flatMap((channel) => (channel === 'kyc' ? [] : names[channel]))
}

/** Number and address as the exchange shows them. */
export const channelNames = (setting: Setting): Partial<Record<AccountKind, string>> => ({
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
