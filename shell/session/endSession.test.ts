/*
 * Checks what an expired session does to the store, the phone's storage and the screen, once for a
 * member and once for a guest. Both tests go through `expireSession`, which puts a pop-up over the
 * home page and has an ordinary request answered with code 4000.
 */
import { account } from '@common/backend/account'
import { createPopup, isCovered, pages, startScreen } from '@kit'
import { expect, test } from 'vitest'
import { call } from '../requests/exchange'
import { testShell } from '../testing'
import { restore } from './restore'
import { useUserStore } from './user'

const [home, login] = ['/pages/home/home', '/pages/exchange/login']

async function expireSession(stored: Record<string, string> = {}) {
  const phone = testShell({ stored })
  await restore()
  const page = async () => ({ default: {} })
  void startScreen({
    pages: { [home]: page, [login]: page },
    tabs: [{ path: home, text: '', icon: '', selectedIcon: '' }],
  })
  useUserStore().setServiceList([{ code: 'kyc', needLogin: true }])
  createPopup(home).show()
  // The request has to be under way before `last` can find and answer it.
  const response = call(account.userSetting)
  phone.http.last('/security/setting').answer({ code: 4000 })
  await response
  return phone
}

test('logs out everywhere when any request reports an expired session', async () => {
  const { storage } = await expireSession({
    quon_token: 'token-1',
    quon_user: JSON.stringify({ id: 7, uid: 'U7' }),
    swap_unitType: '2',
  })
  const user = useUserStore()
  expect(user.isLoggedIn).toBe(false)
  expect(user.serviceList).toEqual(user.defaultList)
  expect(['quon_token', 'quon_user', 'swap_unitType'].map(storage.get)).toEqual(['', '', ''])
  // Pop-ups don't cover the login.
  expect([pages.current(), isCovered()]).toEqual([login, false])
})

test('keeps a guest on the same page', async () => {
  // Without a token or a member, `handleExpiredSession` returns at once, so even the pop-up stays.
  await expireSession()
  expect([pages.current(), isCovered()]).toEqual([home, true])
})
