import { account } from '../backend/account'
import type { Envelope } from '../backend/endpoint'
import { call } from '../runtime/runtime'
import type { SentChannel } from './channels'

/** `check`: the token of a solved puzzle. */
export const sendAccountCode = (channel: SentChannel, check: string): Promise<Envelope> =>
  // The exchange knows the recipient, but requires a `value`.
  call(channel === 'phone' ? account.sendSMS : account.sendMail, { type: 'CHANGE', value: ' ', check })
