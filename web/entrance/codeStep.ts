import type { AccountKind } from '../fields/account/account'
import type { Flow } from '../proofs/codePage'
import type { CodePurpose } from '../proofs/sendCode'

export const readFlow = (text: unknown): Flow =>
  [1, 2, 3, 4, 5].find((flow): flow is Flow => flow === Number(text)) ?? 1

export const purposes: Record<Flow, CodePurpose> = {
  1: 'REGISTER',
  2: 'RESET',
  3: 'LOGIN1',
  4: 'CHANGE',
  5: 'CHANGE',
}

/** After this flow's check the app opens a page, by what it was proven for. */
const pagesAfter: Partial<Record<string, string>> = {
  google: '/google',
  google_FirstBind: '/google',
  mobile_FirstBind: '/bind?pageType=1',
  phone_FirstBind: '/bind?pageType=1',
  email_FirstBind: '/bind?pageType=2',
  phone: '/verify/phone/edit',
  email: '/verify/email/edit',
}

export const pageAfterProof = (flow: Flow, kind: AccountKind, change = ''): string | undefined =>
  pagesAfter[flow === 4 ? (kind === 'phone' ? 'phone' : 'email') : change]
