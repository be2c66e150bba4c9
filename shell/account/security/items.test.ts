/*
 * Checks what each row of the security screen shows and where it leads, for members with
 * everything bound, without a password and with nothing bound.
 */
import { routes } from '@common/routes'
import { expect, test } from 'vitest'
import { securityItems } from './items'

const { changePassword, setPassword, binding, authenticator, closeAccount } = routes.security

/**
 * Flattens an item to its shown value and its target. Closing the account has neither `bound` nor
 * `note`, hence the undefined in its row.
 */
const rowsOf = (record: Parameters<typeof securityItems>[0]) =>
  securityItems(record).map(({ bound, note, leadsTo }) => [bound ?? note, ...Object.values(leadsTo)])

test('links bound channels to their own screens', () => {
  const isBound = { emailVerified: 1, phoneVerified: 1, googleStatus: 1 } as const
  expect(rowsOf({ ...isBound, email: 'a***@b.c', mobilePhone: '138****' })).toEqual([
    ['modify', changePassword()],
    ['a***@b.c', binding({ type: 'email', mode: 'view' })],
    ['138****', binding({ type: 'phone', mode: 'view' })],
    ['hasSetup', authenticator()],
    [undefined, closeAccount()],
  ])
})

// Only an explicit false counts as having no password: the other records omit the flag and get
// "modify".
test('offers to set a password when there is none', () => {
  expect(rowsOf({ loginPwdFlag: false })[0]).toEqual(['toSetting', setPassword()])
})

test('requires a verification before a first binding', () => {
  // A phone number that was never confirmed isn't bound.
  expect(rowsOf({ emailVerified: 0, phoneVerified: 0, mobilePhone: '138****', googleStatus: 0 })).toEqual([
    ['modify', changePassword()],
    ['unbound', 'email_FirstBind'],
    ['unbound', 'mobile_FirstBind'],
    ['unbound', 'google_FirstBind'],
    [undefined, closeAccount()],
  ])
})
