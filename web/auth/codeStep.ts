/*
 * Ties the flows of the code page to the purpose their codes are sent for, and picks the page that
 * follows an accepted code.
 */
import { routes } from '@common/routes'
import type { AccountKind } from '../fields/account/account'
import { type Flow, flows } from '../verification/codePage'
import type { CodePurpose } from '../verification/sendCode'

export const purposes: Record<Flow, CodePurpose> = {
  [flows.registration]: 'REGISTER',
  [flows.passwordReset]: 'RESET',
  [flows.login]: 'LOGIN1',
  [flows.newBinding]: 'CHANGE',
  [flows.otherChange]: 'CHANGE',
}

const nextPages: Partial<Record<string, string>> = {
  google: routes.security.authenticator(),
  google_FirstBind: routes.security.authenticator(),
  mobile_FirstBind: routes.security.bind({ pageType: '1' }),
  phone_FirstBind: routes.security.bind({ pageType: '1' }),
  email_FirstBind: routes.security.bind({ pageType: '2' }),
  phone: routes.security.binding({ type: 'phone', mode: 'edit' }),
  email: routes.security.binding({ type: 'email', mode: 'edit' }),
}

/**
 * A new binding ignores change and goes by kind, where 'mail' becomes the key 'email'. Otherwise
 * change is the key; an empty or unknown one gives undefined, and verifyMember stays on its page.
 */
export const pageAfterCheck = (flow: Flow, kind: AccountKind, change = ''): string | undefined =>
  nextPages[flow === flows.newBinding ? (kind === 'phone' ? 'phone' : 'email') : change]
