import { viewStore } from '@kit/page'
import { beforeEach, expect, test, vi } from 'vitest'
import { testPage } from '../testing'
import { usePasswordStep } from './usePasswordStep'

const { post, replace, confirm } = vi.hoisted(() => ({
  post: vi.fn(),
  replace: vi.fn(),
  confirm: vi.fn(async () => true),
}))
vi.mock('@kit/page', async (original) => ({ ...(await original<object>()), post, pages: { replace } }))
vi.mock('../views/dialog/ask', () => ({ confirm }))

beforeEach(() => void replace.mockClear())

const key = 'REGISTER_CACHE_DATA'

async function register(answer: object | undefined) {
  testPage(() => answer && { body: answer })
  viewStore.setItem(key, JSON.stringify({ type: 0, registCode: 'ticket', email: 'mia@example.com' }))
  const { password, submit } = usePasswordStep('register')
  password.value = 'Practice1'
  await submit()
}

test('leads from a registration to the log-in when there is an account already', async () => {
  await register({ code: 5001, msg: 'There is already an account' })
  expect(confirm).toHaveBeenCalledOnce()
  expect(replace).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('login'))
  expect(localStorage.getItem('USER_NAME')).toBe('mia@example.com')
})

test.each([
  ['is refused', { code: 1, msg: 'Start again' }, false],
  ['gets no answer', undefined, true],
])(
  'a registration that %s: the code that was checked counts for another try: %s',
  async (_, answer, counts) => {
    await register(answer)
    expect(viewStore.getItem(key) !== null).toBe(counts)
  },
)
