import { webTexts } from '@common/texts/web'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { notice } from '../page/toast'
import { useRootStore } from '../session/rootStore'
import { keepSession } from '../requests/session'
import { testPage } from '../testing'
import { useBinding } from './useBinding'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test.each([
  ['139****2222', '13912342222', true],
  ['86-139****2222', '13912342222', true],
  ['86-13912342222', '13912342222', true],
  ['139****3333', '13912342222', false],
  ['do***@example.com', 'Dora@Example.com', true],
  ['dora@example.com', 'dora@example.com', true],
  ['dora@example.com', 'a@example.com', false],
])('%s is bound when the code for %s is refused: %s', async (shown, typed, isBound) => {
  const kind = typed.includes('@') ? 'mail' : 'phone'
  const bound = { phoneVerified: 1, mobilePhone: shown, emailVerified: 1, email: shown }
  testPage(({ url }) => ({
    body: url.includes('/setting') ? { code: 0, data: bound } : { code: 1, msg: 'Wrong code' },
  }))
  useRootStore().setLanguage(webTexts('en'))
  keepSession({ token: 'T', key: 'K', id: 7 })
  const { account, code, submit } = useBinding(kind, async () => undefined)
  account[kind === 'phone' ? 'tel' : 'mail'] = typed
  code.value = '123456'
  void submit()
  await vi.advanceTimersByTimeAsync(1000)
  expect(notice.value?.text === 'Wrong code').toBe(!isBound)
})
