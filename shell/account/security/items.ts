/*
 * Turns a security record into the five rows of the security screen, in a fixed order. A bound
 * channel leads to its own screen, while an unbound one names the first binding to be started
 * instead. The function only reads the record, so a changed record needs a new call.
 */
import type { IconName } from '@common/pictures/icons'
import type { SecurityRecord } from '@common/records/member'
import { routes } from '@common/routes'

export type FirstBinding = 'email_FirstBind' | 'mobile_FirstBind' | 'google_FirstBind'

export interface SecurityItem {
  icon: IconName
  name: 'denglumima' | 'EmailVerification' | 'shoujiyanzheng' | 'gugeyanzheng' | 'logoutName'
  /**
   * The bound email or phone number as the record gives it. The authenticator has no such value
   * and uses `note`.
   */
  bound?: string
  /** Key of the text that is shown if there is no `bound`. */
  note?: 'modify' | 'unbound' | 'hasSetup' | 'toSetting'
  /**
   * Either a route to open or a first binding, never both; callers tell them apart by the key.
   */
  leadsTo: { screen: string } | { binding: FirstBinding }
}

export function securityItems(record: Partial<SecurityRecord>): SecurityItem[] {
  const { emailVerified, email, phoneVerified, mobilePhone, googleStatus, loginPwdFlag } = record
  // `as const` keeps 'unbound' a literal type, which `note` demands.
  const firstBinding = (binding: FirstBinding) => ({ note: 'unbound', leadsTo: { binding } }) as const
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
        : firstBinding('email_FirstBind')),
    },
    {
      icon: 'mobile',
      name: 'shoujiyanzheng',
      ...(phoneVerified
        ? {
            bound: mobilePhone,
            leadsTo: { screen: routes.security.binding({ type: 'phone', mode: 'view' }) },
          }
        : firstBinding('mobile_FirstBind')),
    },
    {
      icon: 'shield',
      name: 'gugeyanzheng',
      ...(googleStatus
        ? { note: 'hasSetup', leadsTo: { screen: routes.security.authenticator() } }
        : firstBinding('google_FirstBind')),
    },
    { icon: 'leave', name: 'logoutName', leadsTo: { screen: routes.security.closeAccount() } },
  ]
}
