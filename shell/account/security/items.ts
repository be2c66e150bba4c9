import type { IconName } from '@common/pictures/icons'
import type { SecurityRecord } from '@common/records/member'
import { routes } from '@common/routes'

/** What is bound for the first time; the screen on which the code for it is typed knows it by this name. */
export type FirstBinding = 'email_FirstBind' | 'mobile_FirstBind' | 'google_FirstBind'

export interface SecurityItem {
  icon: IconName
  name: 'denglumima' | 'EmailVerification' | 'shoujiyanzheng' | 'gugeyanzheng' | 'logoutName'
  /** The address or the number that is bound. */
  bound?: string
  /** The name of what is said in its place. */
  note?: 'modify' | 'unbound' | 'hasSetup' | 'toSetting'
  /** The screen on which it is changed. Before a first binding the member proves who he is with what he has bound. */
  leadsTo: { screen: string } | { binding: FirstBinding }
}

/** All that secures an account, and what can be done about each. */
export function securityItems(record: Partial<SecurityRecord>): SecurityItem[] {
  const { emailVerified, email, phoneVerified, mobilePhone, googleStatus, loginPwdFlag } = record
  const first = (binding: FirstBinding) => ({ note: 'unbound', leadsTo: { binding } }) as const
  return [
    {
      icon: 'lock',
      name: 'denglumima',
      ...(loginPwdFlag === false
        ? { note: 'toSetting', leadsTo: { screen: routes.security.setPassword() } }
        : { note: 'modify', leadsTo: { screen: routes.security.changePassword() } }),
    },
    {
      icon: 'mail',
      name: 'EmailVerification',
      ...(emailVerified
        ? { bound: email, leadsTo: { screen: routes.security.binding({ type: 'email', mode: 'view' }) } }
        : first('email_FirstBind')),
    },
    {
      icon: 'mobile',
      name: 'shoujiyanzheng',
      ...(phoneVerified
        ? {
            bound: mobilePhone,
            leadsTo: { screen: routes.security.binding({ type: 'phone', mode: 'view' }) },
          }
        : first('mobile_FirstBind')),
    },
    {
      icon: 'shield',
      name: 'gugeyanzheng',
      ...(googleStatus
        ? { note: 'hasSetup', leadsTo: { screen: routes.security.authenticator() } }
        : first('google_FirstBind')),
    },
    { icon: 'leave', name: 'logoutName', leadsTo: { screen: routes.security.closeAccount() } },
  ]
}
