import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { prepareScreen } from './guard'
import { keepSession } from '../requests/session'
import { refreshTexts } from '../session/dictionary'
import { useLanguage } from '../session/useLanguage'
import { useUserStore } from '../session/userStore'
import { testPage } from '../testing'

const texts = { back: 'Back', verifyP: { toLogin: 'Enter' } }

const openScreen = () => prepareScreen().then(refreshTexts)

test('loads the texts once per start of the app', async () => {
  const requests = testPage(() => ({ body: { code: 200, data: texts } }))
  await openScreen()
  await openScreen()
  const { t } = useLanguage()
  expect(t('verifyP.toLogin')).toBe('Enter')
  expect(requests.map(({ url }) => url)).toEqual(['https://dictionary.test/api/getLanguage?langCode=zh_CN'])
  expect(localStorage.getItem('quon_m_zh_CN')).toBe(JSON.stringify(texts))
})

test("uses bundled texts where the service's are missing or invalid", async () => {
  const data = { back: '', search: { word: 'x' }, verifyP: 'x', send: 'Go' }
  testPage(() => ({ body: { code: 200, data } }))
  localStorage.setItem('quon_lang_code', 'en_US')
  await openScreen()
  const { t } = useLanguage()
  expect([t('back'), t('search'), t('verifyP.toLogin'), t('send')]).toEqual([
    'Back',
    'Search',
    'Log in',
    'Go',
  ])
})

test('switches the language at once and ignores late texts of the previous one', async () => {
  let respondInKorean = () => {}
  const silence = new Promise<void>((resolve) => (respondInKorean = resolve))
  testPage(async ({ url }) => {
    if (url.includes('ko_KR')) await silence
    return { body: { code: 200, data: { back: url.slice(-5) } } }
  })
  const openIn = (langCode: string) => {
    localStorage.setItem('quon_lang_code', langCode)
    return openScreen()
  }
  const korean = openIn('ko_KR')
  await openIn('en_US')
  respondInKorean()
  await korean
  const { t } = useLanguage()
  expect(t('back')).toBe('en_US')
  await openIn('ko_KR')
  expect(t('back')).toBe('ko_KR')
})

test.each([
  ["doesn't respond", () => new Promise<undefined>(() => {})],
  ['is down', () => undefined],
  ['returns an error', () => ({ body: { code: 500 } })],
])('uses bundled texts while the dictionary service %s', async (_, failure) => {
  let isAvailable = false
  testPage(() => (isAvailable ? { body: { code: 200, data: texts } } : failure()))
  localStorage.setItem('quon_lang_code', 'ko_KR')
  await prepareScreen()
  const lost = refreshTexts()
  const { t } = useLanguage()
  expect(t('back')).toBe('뒤로')
  expect(localStorage.getItem('quon_m_ko_KR')).toBeNull()

  isAvailable = true
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 31_000 })
  await Promise.race([lost, flushPromises()])
  await openScreen()
  vi.useRealTimers()
  expect(t('back')).toBe('Back')
})

test('shows stored texts until new ones arrive', async () => {
  let arrive = () => {}
  const silence = new Promise<void>((resolve) => (arrive = resolve))
  testPage(async () => {
    await silence
    return { body: { code: 200, data: texts } }
  })
  localStorage.setItem('quon_lang_code', 'en_US')
  localStorage.setItem('quon_m_en_US', JSON.stringify({ back: 'Old' }))
  void openScreen()
  const { t } = useLanguage()
  await expect.poll(() => t('back')).toBe('Old')
  arrive()
  await expect.poll(() => t('back')).toBe('Back')
})

test.each([
  [
    'is valid',
    { '/uc/check/login': { code: 0, data: true }, '/uc/member/my-info': { code: 0, data: { id: 7 } } },
    7,
  ],
  ['is gone', { '/uc/check/login': { code: 4000 } }, undefined],
  ['is unknown', { '/uc/check/login': { code: 0, data: false } }, 1],
])('updates the member when the session %s', async (_, responses: Record<string, unknown>, id) => {
  const requests = testPage(({ url }) => ({
    body: responses[new URL(url).pathname] ?? { code: 200, data: texts },
  }))
  keepSession({ token: 'T' })
  const user = useUserStore()
  user.setUserInfo({ id: 1 })
  await prepareScreen()
  await expect.poll(() => requests.some(({ url }) => url.includes('/uc/check/login'))).toBe(true)
  await flushPromises()
  await expect.poll(() => user.userInfo.id).toBe(id)
})

test('keeps the member when every response renews the token', async () => {
  let renewals = 0
  testPage(({ url }) => ({
    body: url.includes('dictionary') ? { code: 200, data: texts } : { code: 0, data: { id: 7 } },
    headers: { authorization: `T${++renewals}` },
  }))
  keepSession({ token: 'T', id: 7 })
  await prepareScreen()
  await expect.poll(() => useUserStore().userInfo.id).toBe(7)
})

test('shows nothing of the previous member on a preloaded page', async () => {
  testPage(({ url }) => (url.includes('dictionary') ? { body: { code: 200, data: texts } } : undefined))
  keepSession({ token: 'T2', id: 2 })
  const user = useUserStore()
  user.setUserInfo({ id: 1 })
  user.setSetting({ phoneVerified: 1 })
  await prepareScreen()
  expect(user.userInfo).toEqual({})
  expect(user.setting.verifyList).toEqual([])
})
