import type { Envelope } from '@common/backend/endpoint'
import { UserService } from '../services/userService'
import type { AccountKind } from './account'
import { answerTo } from '../lib/answers'
import type { Proof } from '../proofs/captcha/proof'

/** Where a code goes. */
export interface Recipient {
  kind: AccountKind
  /** A number or an address, as the purpose wants it: log-in codes need the dialling code. */
  name: string
  /** The country's name as the exchange calls it; only registration by phone needs it. */
  country?: string
}

/** Each purpose has a request of its own. "CHANGE" goes to what is bound to the account, whatever the name. */
const requests = {
  REGISTER({ kind, name, country = '' }: Recipient, { text, isPuzzle }: Proof) {
    if (kind === 'phone') {
      return isPuzzle
        ? UserService.registerSendSMS(country, name, text)
        : UserService.registerSendSMS2(country, name, text)
    }
    return isPuzzle ? UserService.registerSendEmail(name, text) : UserService.registerSendEmail2(name, text)
  },
  LOGIN1({ kind, name }: Recipient, { text, isPuzzle }: Proof) {
    const send = kind === 'phone' ? UserService.sendPhoneCode : UserService.sendEmailCode
    return send('LOGIN1', name, text, isPuzzle ? 'local' : undefined)
  },
  RESET({ kind, name }: Recipient, { text }: Proof) {
    return kind === 'phone'
      ? UserService.sendForgetPhoneSMS(name, text)
      : UserService.sendForgetMailSMS(name, text)
  },
  CHANGE({ kind }: Recipient, { text }: Proof) {
    const send = kind === 'phone' ? UserService.sendPhoneCode : UserService.sendEmailCode
    return send('CHANGE', ' ', text)
  },
}

export type CodePurpose = keyof typeof requests

export const sendCode = (purpose: CodePurpose, recipient: Recipient, proof: Proof): Promise<Envelope> =>
  answerTo(requests[purpose](recipient, proof))
