import { routes } from '@common/routes'
import { expect, test } from 'vitest'
import { securityItems } from './items'

const { changePassword, setPassword, binding, authenticator, closeAccount } = routes.security

const table = (record: Parameters<typeof securityItems>[0]) =>
  securityItems(record).map(({ bound, note, leadsTo }) => [bound ?? note, ...Object.values(leadsTo)])

test('what is bound leads to its own screen', () => {
  const isBound = { emailVerified: 1, phoneVerified: 1, googleStatus: 1 } as const
  expect(table({ ...isBound, email: 'a***@b.c', mobilePhone: '138****' })).toEqual([
    ['modify', changePassword()],
    ['a***@b.c', binding({ type: 'email', mode: 'view' })],
    ['138****', binding({ type: 'phone', mode: 'view' })],
    ['hasSetup', authenticator()],
    [undefined, closeAccount()],
  ])
})

test('who has no password yet is offered to set one', () => {
  expect(table({ loginPwdFlag: false })[0]).toEqual(['toSetting', setPassword()])
})

test('before anything is bound for the first time, the member proves who he is', () => {
  // A number that was given and never confirmed isn't bound.
  expect(table({ emailVerified: 0, phoneVerified: 0, mobilePhone: '138****', googleStatus: 0 })).toEqual([
    ['modify', changePassword()],
    ['unbound', 'email_FirstBind'],
    ['unbound', 'mobile_FirstBind'],
    ['unbound', 'google_FirstBind'],
    [undefined, closeAccount()],
  ])
})
