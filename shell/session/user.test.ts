/*
 * Checks where shortcuts and pages for members lead, by spying on `pages.open`: guests are sent to
 * the login where one is needed, and the help site opens in the chosen language.
 */
import { pages } from '@kit'
import { expect, test, vi } from 'vitest'
import { testShell } from '../testing'
import { useI18nStore } from './i18n'
import { useUserStore } from './user'

// The two `reward` rows differ in `needLogin` alone, so the flag decides and not the code.
test.each([
  ['spot', false, '/pages/exchange/spotNew'],
  ['reward', false, '/pages/exchange/common?page=activity'],
  ['reward', true, '/pages/exchange/login'],
])('the shortcut %s (needs login: %s) leads a guest to %s', (code, needLogin, path) => {
  testShell()
  const open = vi.spyOn(pages, 'open')
  useUserStore().clickTab({ code, needLogin })
  expect(open).toHaveBeenLastCalledWith(path)
})

test('opens a page for members after the login', () => {
  testShell()
  const open = vi.spyOn(pages, 'open')
  const user = useUserStore()
  user.openForMembers('/pages/exchange/transfer')
  expect([open.mock.lastCall?.[0], user.wantedPage]).toEqual([
    '/pages/exchange/login',
    '/pages/exchange/transfer',
  ])
  // An `id` is enough to count as logged in, so the same call now opens the page itself.
  user.setQuonUserInfo({ id: 7 })
  user.openForMembers('/pages/exchange/transfer')
  expect(open).toHaveBeenLastCalledWith('/pages/exchange/transfer')
})

test('opens the help site in the app’s language', async () => {
  testShell()
  await useI18nStore().setLangCode('ko_KR')
  const open = vi.spyOn(pages, 'open')
  useUserStore().clickTab({ code: 'help', needLogin: false })
  // The site's address is encoded inside the page's query, hence the decoding. `ko_KR` becomes
  // `ko-kr` there.
  expect(decodeURIComponent(open.mock.lastCall?.[0] ?? '')).toMatch(
    /browser\?needHeader=1&title=[^&]+&url=https:\/\/help\.test\/hc\/ko-kr$/,
  )
})
