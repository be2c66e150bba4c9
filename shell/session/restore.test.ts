/*
 * Fills a test device with records, runs `restore` and compares the stores and the storage with
 * what the last run left. The order matters: records must be on the device before `restore` reads
 * them, and bus events or changes in other tabs come after it, because `restore` is what
 * subscribes to them. The language table and the test of two loads at once work without `restore`.
 */
import { bus } from '@kit'
import { expect, test } from 'vitest'
import { languageOf } from './language'
import { restore } from './restore'
import { useI18nStore, useTexts } from './i18n'
import { useRootStore } from './root'
import { useUserStore } from './user'
import { testSettings, testShell } from '../testing'

/**
 * The third line, because the store starts on the last one: only a different line shows that the
 * stored choice was restored.
 */
const [, , lineInUse = ''] = testSettings.lines

// For Chinese the script or the region decides between `zh_CN` and `zh_TW`. `vi-VN` falls back to
// `zh_TW` just like `fr-FR`, although the next test restores a stored `vi_VN`: Vietnamese comes
// from a stored choice, not from the system.
test.each([
  ['zh-Hans-CN', 'zh_CN'],
  ['zh-CN', 'zh_CN'],
  ['zh-Hant-TW', 'zh_TW'],
  ['zh-HK', 'zh_TW'],
  ['en-GB', 'en_US'],
  ['ko-KR', 'ko_KR'],
  ['ko-Kore-KR', 'ko_KR'],
  ['vi-VN', 'zh_TW'],
  ['fr-FR', 'zh_TW'],
])('on a phone in %s the app starts in %s', (systemLanguage, language) => {
  expect(languageOf(systemLanguage)).toBe(language)
})

test('restores settings, language and session of the last run', async () => {
  testShell({
    stored: {
      quon_api: lineInUse,
      quon_lang_code: 'vi_VN',
      quon_currency: 'usd',
      quon_confirm_order: 0,
      quon_token: 'token',
      quon_user: JSON.stringify({ id: 7, uid: 'U7', username: 'anna' }),
      tarv_lumo_user: JSON.stringify({ id: 7, uid: 'U7' }),
      USER_7_SERVICE_LIST: JSON.stringify([{ code: 'kyc', needLogin: true }]),
      USER_7_HOME_SWITCH: 0,
    },
  })
  await restore()

  const root = useRootStore()
  const user = useUserStore()
  expect(root).toMatchObject({ exchangeUrl: lineInUse, quonCurrency: 'usd', quonCurrencySymbol: '$' })
  // The first switch was stored as 0. The second was not stored at all, and a missing switch
  // counts as on.
  expect([root.confirmOrder, root.confirmPing]).toEqual([false, true])
  expect(useI18nStore().langCode).toBe('vi_VN')
  expect(useTexts().value.shouye).toBe('Trang chủ')
  expect(user.isLoggedIn).toBe(true)
  expect(user.userInfo.uid).toBe('U7')
  // This list and the home switch are stored under keys that contain the member's id, here 7, so
  // they can be read only after the member's record.
  expect(user.serviceList).toEqual([{ code: 'kyc', needLogin: true }])
  expect(user.addHomeService).toBe(false)
})

test.each([
  ['zh-CN', 'cny'],
  ['en-US', 'usdt'],
])('starts in %s with the currency %s and the default line', async (osLanguage, currency) => {
  // Nothing is stored here. `zh-CN` becomes `zh_CN` and picks `cny`; another language picks
  // `usdt`. The choice is written back, so a later change of the system language no longer affects
  // the currency.
  const { storage } = testShell({ system: { osLanguage } })
  await restore()
  expect(useRootStore().quonCurrency).toBe(currency)
  expect(storage.get('quon_currency')).toBe(currency)
  expect(storage.get('quon_api')).toBe(testSettings.lines.at(-1))
  expect(storage.get('tarv_lumo_api')).toBe(testSettings.platform)
})

test('leaves a line that the settings no longer name', async () => {
  const { storage } = testShell({ stored: { quon_api: 'https://another-back-end.test' } })
  await restore()
  // The unknown address is overwritten with the default line, not just passed over.
  expect(storage.get('quon_api')).toBe(testSettings.lines.at(-1))
})

test('ignores broken records on the device', async () => {
  // One record is cut-off JSON, the other valid JSON of the wrong shape. Both count as no member,
  // and neither makes `restore` throw.
  testShell({ stored: { quon_user: '{"id":', tarv_lumo_user: '[1]', quon_currency: 'hkd' } })
  await restore()
  expect(useUserStore().isLoggedIn).toBe(false)
  expect(useRootStore().quonCurrency).toBe('hkd')
})

test('logs out a member whose token is missing', async () => {
  const user = JSON.stringify({ id: 7, uid: 'U7' })
  const { storage } = testShell({ stored: { quon_user: user, quon_id: 7, tarv_lumo_user: user } })
  await restore()
  expect(useUserStore().isLoggedIn).toBe(false)
  expect([storage.get('quon_user'), storage.get('quon_id'), storage.get('tarv_lumo_user')]).toEqual([
    '',
    '',
    '',
  ])
})

test('drops a session without a member, and keeps what a guest has found', async () => {
  const { storage } = testShell({ stored: { quon_token: 'token', quon_key: 'key', RD_ID: 'packet' } })
  await restore()
  expect(['quon_token', 'quon_key', 'RD_ID'].map((key) => storage.get(key))).toEqual(['', '', 'packet'])
})

test('removes only the platform’s user when the platform token expires', async () => {
  const user = JSON.stringify({ id: 7, uid: 'U7' })
  const { storage } = testShell({
    stored: { quon_token: 'token', quon_user: user, tarv_lumo_user: user, tarv_lumo_token: 'token' },
  })
  await restore()
  // Reaches the handler that `restore` has registered. `isLoggedIn` stays true below because it
  // doesn't depend on `userInfo`, the platform's record of the member.
  bus.emit('tokenExpired')
  expect(useUserStore().userInfo).toEqual({})
  expect(useUserStore().isLoggedIn).toBe(true)
  expect([storage.get('tarv_lumo_user'), storage.get('tarv_lumo_token')]).toEqual(['', ''])
})

test('shows the language chosen last when two load at once', async () => {
  testShell()
  const i18n = useI18nStore()
  // Both loads are under way together, so the language must follow the order of the calls.
  await Promise.all([i18n.setLangCode('ko_KR'), i18n.setLangCode('en_US')])
  expect(i18n.langCode).toBe('en_US')
  expect(useTexts().value.shouye).toBe('Home')
})

test('follows a logout or login in another tab', async () => {
  const anna = JSON.stringify({ id: 7 })
  const { storage, runtime } = testShell({ stored: { quon_token: 'token', quon_user: anna } })
  const user = useUserStore()
  await restore()
  // Only the ids are compared: 7 is still 7, so a changed `uid` restarts nothing, while id 8 below
  // does.
  storage.changeInOtherTab('quon_user', JSON.stringify({ id: 7, uid: 'renamed' }))
  expect([user.isLoggedIn, runtime.restarts]).toEqual([true, 0])
  storage.changeInOtherTab('quon_user', JSON.stringify({ id: 8 }))
  expect(runtime.restarts).toBe(1)

  // An emptied token runs the same handler as the `sessionGone` event.
  storage.changeInOtherTab('quon_token', '')
  expect(user.isLoggedIn).toBe(false)
})
