import { session } from '@kit/page'
import { post } from '../lib/bridge'
import type { AccountKind } from './account'
import type { CodePurpose } from './sendCode'

/** Why somebody types a code: 1 registration, 2 forgotten password, 3 log-in, 4 a changed and 5 a first binding. */
export type Flow = 1 | 2 | 3 | 4 | 5

export const readFlow = (text: unknown): Flow =>
  [1, 2, 3, 4, 5].find((flow): flow is Flow => flow === Number(text)) ?? 1

export const purposes: Record<Flow, CodePurpose> = {
  1: 'REGISTER',
  2: 'RESET',
  3: 'LOGIN1',
  4: 'CHANGE',
  5: 'CHANGE',
}

/** What the screen that had a code sent hands over to the one on which it is typed. */
export interface CodeRequest {
  tel?: string
  mail?: string
  country?: string
  /** The invite code of a registration. */
  code?: string
  /** What a first binding goes on with. */
  change?: string
}

const key = 'REGCODE_CACHE_DATA'

/** The code is on its way: the app shows the screen for it in place of this one. */
export function toCodePage(
  flow: Flow,
  kind: AccountKind,
  request: CodeRequest,
  options: { needNativeHeader?: 1 } = {},
): void {
  session.setItem(key, JSON.stringify(request))
  post({
    action: 'replace',
    type: kind === 'phone' ? 'tel' : 'mail',
    page: 'regCode',
    fromType: flow,
    ...options,
  })
}

/** Takes the hand-over: `given` from the app's own store, else from this view's, where it is read once. */
export function takeCodeRequest(given?: string): CodeRequest | undefined {
  const text = given || session.getItem(key)
  session.removeItem(key)
  try {
    const request: unknown = JSON.parse(text || 'null')
    return typeof request === 'object' && request ? request : undefined
  } catch {
    return undefined
  }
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
