import { session } from '@kit/page'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { testPage } from '../testing'
import { usePasswordStep } from './usePasswordStep'

const { post, back } = vi.hoisted(() => ({ post: vi.fn(), back: vi.fn() }))
vi.mock('@kit/page', async (original) => ({ ...(await original<object>()), post, pages: { back } }))

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const member = { token: 'T', key: 'K', id: 7 }
const lets = { code: 0, data: member }
const asksMore = { code: 600, data: { code: 'ticket', google: 1 } }
const isWrong = { code: 1, msg: 'wrong' }

test.each([
  ['register', 'is there', [lets], true],
  ['register', 'is there, as the next tap finds out', [undefined, lets], true],
  ['register', "isn't there", [isWrong], false],
  ['reset', 'has its new password', [lets], true],
  ['reset', 'has its new password, and wants a second step', [asksMore], true],
  ['reset', 'has its old password', [isWrong], false],
] as const)('%s, and the answer gets lost: the account %s', async (flow, _, atDoor, goesOn) => {
  let taps = 0
  testPage(({ url }) => {
    const isDoor = new URL(url).pathname === '/uc/login'
    const body = isDoor ? atDoor[taps - 1] : taps > 1 && { code: 1, msg: 'The code is used up' }
    return body ? { body } : undefined
  })
  const key = flow === 'register' ? 'REGISTER_CACHE_DATA' : 'RESET_CACHE_DATA'
  session.setItem(key, JSON.stringify({ type: 0, registCode: 'ticket', email: 'mia@example.com' }))
  const { password, repeated, submit } = usePasswordStep(flow)
  password.value = repeated.value = 'Practice1'
  post.mockClear()
  back.mockClear()
  while (taps < atDoor.length) {
    taps++
    const done = submit()
    await vi.runAllTimersAsync()
    await done
  }
  const hasEntered = post.mock.calls.some(([{ token }]) => token === member.token)
  expect(hasEntered || back.mock.calls.length > 0).toBe(goesOn)
})
