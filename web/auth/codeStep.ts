import { routes } from '@common/routes'
import type { AccountKind } from '../fields/account/account'
import type { Flow } from '../verification/codePage'
import type { CodePurpose } from '../verification/sendCode'

export const purposes: Record<Flow, CodePurpose> = {
  1: 'REGISTER',
  2: 'RESET',
  3: 'LOGIN1',
  4: 'CHANGE',
  5: 'CHANGE',
}

/** The page that opens after the code was checked, by the change that needed it. */
const nextPages: Partial<Record<string, string>> = {
  google: routes.security.authenticator(),
  google_FirstBind: routes.security.authenticator(),
  mobile_FirstBind: routes.security.bind({ pageType: '1' }),
  phone_FirstBind: routes.security.bind({ pageType: '1' }),
  email_FirstBind: routes.security.bind({ pageType: '2' }),
  phone: routes.security.binding({ type: 'phone', mode: 'edit' }),
  email: routes.security.binding({ type: 'email', mode: 'edit' }),
}

export const pageAfterCheck = (flow: Flow, kind: AccountKind, change = ''): string | undefined =>
  nextPages[flow === 4 ? (kind === 'phone' ? 'phone' : 'email') : change]
