/*
 * Runs the registration branch of the password step with mocked requests, dialogs and page
 * changes. `register` stores a request, submits a password once, and the tests then look at the
 * page that was opened and at what is left in the storages.
 */
import { viewStore } from '@kit/page'
import { beforeEach, expect, test, vi } from 'vitest'
import { testPage } from '../testing'
import { usePasswordStep } from './usePasswordStep'

/**
 * Calls of `vi.mock` are hoisted above the imports, so the functions that their factories use have
 * to be created in `vi.hoisted`.
 */
const { post, replace, confirm } = vi.hoisted(() => ({
  post: vi.fn(),
  replace: vi.fn(),
  confirm: vi.fn(async () => true),
}))
vi.mock('@kit/page', async (original) => ({ ...(await original<object>()), post, pages: { replace } }))
vi.mock('../views/dialog/ask', () => ({ confirm }))

beforeEach(() => void replace.mockClear())

const key = 'REGISTER_CACHE_DATA'

async function register(response: object | undefined) {
  testPage(() => response && { body: response })
  // Has to be stored before `usePasswordStep` runs, which reads the request once while it is set
  // up. Type 0 takes the mail branch.
  viewStore.setItem(key, JSON.stringify({ type: 0, registCode: 'ticket', email: 'mia@example.com' }))
  const { password, submit } = usePasswordStep('register')
  password.value = 'Practice1'
  await submit()
}

test('offers to log in when the account exists already', async () => {
  await register({ code: 5001, msg: 'There is already an account' })
  expect(confirm).toHaveBeenCalledOnce()
  expect(replace).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('login'))
  expect(localStorage.getItem('USER_NAME')).toBe('mia@example.com')
})

test.each([
  ['drops the ticket after a refusal', { code: 1, msg: 'Start again' }, false],
  ['keeps the ticket when the response is lost', undefined, true],
])('%s', async (_, response, isKept) => {
  await register(response)
  expect(viewStore.getItem(key) !== null).toBe(isKept)
})
