import { account, auth } from '@common/backend/account'
import type { Envelope } from '@common/backend/endpoint'
import { call } from '@common/runtime/runtime'
import type { AccountKind } from '../fields/account/account'
import type { CaptchaToken } from './captcha/captchaToken'

export interface Recipient {
  kind: AccountKind
  /** A phone number or mail address. Login codes need the dialling code. */
  name: string
  /** The exchange's name of the country, for numbers without a dialling code. */
  country?: string
}

const endpoints = { phone: account.sendSMS, mail: account.sendMail }

/** "CHANGE" and "CLOSURE" codes go to the account's own channels, whatever the name. */
const requests = {
  REGISTER({ kind, name, country }: Recipient, { text, isPuzzle }: CaptchaToken) {
    const captcha = isPuzzle ? { check: text, type: 'REGISTER' } : { validate: text }
    return kind === 'phone'
      ? call(auth.registerSendSMS, { country, phone: name, ...captcha })
      : call(auth.registerSendMail, { email: name, ...captcha })
  },
  LOGIN1: ({ kind, name }: Recipient, { text, isPuzzle }: CaptchaToken) =>
    call(endpoints[kind], {
      type: 'LOGIN1',
      value: name,
      check: text,
      validatetype: isPuzzle ? 'local' : undefined,
    }),
  RESET: ({ kind, name, country }: Recipient, { text }: CaptchaToken) =>
    kind === 'phone'
      ? call(auth.resetSendSMS, { country, mobile: name, check: text })
      : call(auth.resetSendMail, { email: name, check: text }),
  CHANGE: ({ kind }: Recipient, token: CaptchaToken) => sendToAccount('CHANGE', kind, token),
  CLOSURE: ({ kind }: Recipient, token: CaptchaToken) => sendToAccount('CLOSURE', kind, token),
}

const sendToAccount = (type: 'CHANGE' | 'CLOSURE', kind: AccountKind, { text }: CaptchaToken) =>
  call(endpoints[kind], { type, value: ' ', check: text })

export type CodePurpose = keyof typeof requests

export const sendCode = (
  purpose: CodePurpose,
  recipient: Recipient,
  token: CaptchaToken,
): Promise<Envelope> => requests[purpose](recipient, token)

export const sendBindingCode = (kind: AccountKind, value: string): Promise<Envelope> =>
  call(endpoints[kind], { type: 'BIND', value })

/** For the second step of a login. `ticket` identifies it. */
export const sendLoginCode = (kind: AccountKind, ticket: string): Promise<Envelope> =>
  call(endpoints[kind], { type: 'LOGIN2', value: ticket })
