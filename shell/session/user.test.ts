import { pages } from '@kit'
import { expect, test, vi } from 'vitest'
import { testShell } from '../testing'
import { useI18nStore } from './i18n'
import { useUserStore } from './user'

test.each([
  ['spot', false, '/pages/exchange/spotNew'],
  ['reward', false, '/pages/exchange/common?page=activity'],
  ['reward', true, '/pages/exchange/login'],
])('the shortcut %s (needs a log-in: %s) leads a guest to %s', (code, needLogin, path) => {
  testShell()
  const open = vi.spyOn(pages, 'open')
  useUserStore().clickTab({ code, needLogin })
  expect(open).toHaveBeenLastCalledWith(path)
})

test('the help site opens in the language of the app', async () => {
  testShell()
  await useI18nStore().setLangCode('ko_KR')
  const open = vi.spyOn(pages, 'open')
  useUserStore().clickTab({ code: 'help', needLogin: false })
  expect(open.mock.lastCall?.[0]).toMatch(
    /browser\?needHeader=1&title=[^&]+&url=https:\/\/help\.test\/hc\/ko-kr$/,
  )
})
