/*
 * Checks that a change of mail address logs the member out if the backend confirms it, and not if
 * it refuses or its response is lost. Each row gives the response to the update; the test then
 * compares the stored token, the logout message posted to the app and the toast.
 */
import { webTexts } from '@common/texts/web'
import { expect, test, vi } from 'vitest'
import { useRootStore } from '../session/rootStore'
import { keepSession, readToken } from '../requests/session'
import { notice } from '../page/toast'
import { testPage } from '../testing'
import { useNewBinding } from './useNewBinding'

/**
 * vi.mock is moved above the imports, so its mocks must be made in vi.hoisted to exist in time.
 * explain resolves at once, so submit does not wait for a dialog.
 */
const { post, explain } = vi.hoisted(() => ({ post: vi.fn(), explain: vi.fn(async () => true) }))
vi.mock('@kit/page', async (original) => ({ ...(await original<object>()), post }))
vi.mock('../views/dialog/ask', () => ({ explain }))

const readToast = () => notice.value?.text ?? ''

test.each([
  ['ends the session after a change', { body: { code: 0 } }, true],
  ['keeps the session when the response is lost', undefined, false],
  ['keeps the session after a refusal', { body: { code: 1, msg: 'No' } }, false],
])('%s', async (_, response, isLoggedOut) => {
  testPage(({ url }) => (url.includes('/bind/update') ? response : { body: { code: 0 } }))
  useRootStore().setLanguage(webTexts('en'))
  post.mockClear()
  notice.value = undefined
  keepSession({ token: 'T', key: 'K', id: 7 })
  const { account, code, submit } = useNewBinding('mail')
  account.mail = 'ben@new.example'
  code.value = '123456'
  vi.useFakeTimers({ toFake: ['setTimeout', 'Date'] })
  let isOver = false
  void submit().then(() => (isOver = true))
  // Timers are fake, so time is moved on until submit has settled, however many waits it has.
  while (!isOver) await vi.advanceTimersByTimeAsync(1000)
  vi.useRealTimers()
  const isPostedToApp = post.mock.calls.some(([{ action }]) => action === 'logout')
  expect([readToken(), isPostedToApp]).toEqual([isLoggedOut ? '' : 'T', isLoggedOut])
  expect(readToast() !== '').toBe(!isLoggedOut)
})
