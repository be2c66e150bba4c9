/*
 * Checks how stored texts become settings, which keys web pages may read or write, and what a
 * logout leaves behind.
 */
import { expect, test } from 'vitest'
import { clearOnLogOut, deviceStorage, memberStorage, canPagesAccess } from './deviceStorage'
import { storage } from './runtime'
import { testRuntime } from './testing'

// An empty text gives the defaults. "3" is a valid unit but not a valid colouring, which falls
// back to 1. An unknown text such as "x" turns confirmation off, although the two numbers return
// to 1.
test.each([
  ['', true, 1, 1],
  ['0', false, 1, 1],
  ['1', true, 1, 1],
  ['2', true, 2, 2],
  ['3', true, 3, 1],
  ['x', false, 1, 1],
])('reads "%s" as confirmation %s, unit %i, colours %i', (text, isConfirmed, unit, colours) => {
  const { confirmsOrders, contractUnit, colouring } = deviceStorage
  expect([confirmsOrders.read(text), contractUnit.read(text), colouring.read(text)]).toEqual([
    isConfirmed,
    unit,
    colours,
  ])
})

test('gives web pages access to a few values, and never to a session', () => {
  const rights = (key: unknown) => [canPagesAccess('read', key), canPagesAccess('write', key)]
  expect(rights('quon_confirm_order')).toEqual([true, true])
  expect(rights('tarv_lumo_app_version')).toEqual([true, false])
  expect(rights('withdraw_address')).toEqual([false, true])
  // `undefined` stands for a message without a key, which must be refused like the session keys.
  for (const key of ['quon_token', 'quon_key', 'quon_user', 'quon_api', undefined])
    expect(rights(key)).toEqual([false, false])
})

test('removes the data of a member at logout, and keeps their settings', () => {
  testRuntime()
  const anna = { id: 7, uid: 'U7', username: 'anna' }
  const ofAnna = memberStorage(anna)
  deviceStorage.member.set(anna as Parameters<typeof deviceStorage.member.set>[0])
  deviceStorage.chosenAddress.set('0x1')
  ofAnna.total.set('3690.53')
  ofAnna.shortcuts.set([{ code: 'kyc', needLogin: true }])
  deviceStorage.currency.set('usd')

  clearOnLogOut()
  // `ofAnna` was created before the logout, so it still reaches her entries once the current
  // member is gone.
  expect([deviceStorage.member.get(), deviceStorage.chosenAddress.get(), ofAnna.total.get()]).toEqual([
    undefined,
    '',
    '',
  ])
  // The currency is read by its raw key, which also pins the name under which it is stored.
  expect([storage().get('quon_currency'), ofAnna.shortcuts.get()?.length]).toEqual(['usd', 1])
})
