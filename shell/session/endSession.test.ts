import { account } from '@common/backend/account'
import { createPopup, isCovered, pages, startScreen } from '@kit'
import { expect, test } from 'vitest'
import { call } from '../requests/exchange'
import { testShell } from '../testing'
import { restore } from './restore'
import { useUserStore } from './user'

const [home, login] = ['/pages/home/home', '/pages/exchange/login']

/** The exchange says to one of many calls that it knows no session. */
async function tell4000(stored: Record<string, string> = {}) {
  const phone = testShell({ stored })
  await restore()
  const page = async () => ({ default: {} })
  void startScreen({
    pages: { [home]: page, [login]: page },
    tabs: [{ path: home, text: '', icon: '', selectedIcon: '' }],
  })
  useUserStore().setServiceList([{ code: 'kyc', needLogin: true }])
  createPopup(home).show()
  const answer = call(account.userSetting)
  phone.http.last('/security/setting').answer({ code: 4000 })
  await answer
  return phone
}

test('whichever call hears that the session has ended, it ends everywhere', async () => {
  const { storage } = await tell4000({
    quon_token: 'token-1',
    quon_user: JSON.stringify({ id: 7, uid: 'U7' }),
    swap_unitType: '2',
  })
  const user = useUserStore()
  expect(user.isLoggedIn).toBe(false)
  expect(user.serviceList).toEqual(user.defaultList)
  expect(['quon_token', 'quon_user', 'swap_unitType'].map(storage.get)).toEqual(['', '', ''])
  // Nothing that he was being asked lies over the log-in.
  expect([pages.current(), isCovered()]).toEqual([login, false])
})

test('a guest, who has none, stays where he is', async () => {
  await tell4000()
  expect([pages.current(), isCovered()]).toEqual([home, true])
})
