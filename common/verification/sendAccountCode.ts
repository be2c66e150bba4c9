import { account } from '../backend/account'
import type { Envelope } from '../backend/endpoint'
import { call } from '../runtime/runtime'
import type { SentChannel } from './channels'

/**
 * Sends a code to the number or the address that is bound to the account; the exchange knows both by itself. `check` is the
 * proof that a puzzle was solved.
 */
export const sendAccountCode = (way: SentChannel, check: string): Promise<Envelope> =>
  call(way === 'phone' ? account.sendSMS : account.sendMail, { type: 'CHANGE', value: ' ', check })
