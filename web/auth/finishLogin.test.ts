/*
 * Runs finishLogin against a faked exchange and a mocked app bridge. Each case gives the red
 * packet claim another outcome, and the login must reach the app in every one of them.
 */
import { cookies } from '@kit/page'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { readToken } from '../requests/session'
import { testPage } from '../testing'
import { finishLogin } from './finishLogin'

const { post } = vi.hoisted(() => ({ post: vi.fn() }))
vi.mock('@kit/page', async (original) => ({ ...(await original<object>()), post }))

beforeEach(() => {
  vi.useFakeTimers()
  post.mockClear()
})
afterEach(() => void vi.useRealTimers())

const session = { token: 'T', key: 'K', id: 7 }
/**
 * The member ID is a string here and a number in the session, and the two must still match.
 */
const gift = { openMemberId: '7', amount: 1.5, coin: 'USDT' }

test.each([
  ['belongs to the new member', { code: 0, data: gift }, '{"amount":1.5,"coin":"USDT"}', null],
  ['belongs to another member', { code: 0, data: { ...gift, openMemberId: 8 } }, '', null],
  ['is refused', { code: 1 }, '', 'packet'],
  ['gets no response in time', undefined, '', 'packet'],
])('finishes the login when an opened red packet %s', async (_, response, redPacketData, key) => {
  // Without a response the promise never settles, so the claim's own limit of 5000 ms has to end
  // the wait.
  const requests = testPage(() => (response ? { body: response } : new Promise(() => {})))
  localStorage.setItem('RD_ID', 'packet')
  localStorage.setItem('RD_UID', 'device')
  localStorage.setItem('RD_TYPE', '3')

  const finished = finishLogin(session, { type: 'mail', username: 'anna@example.com', country: '中国' })
  // Runs through the claim limit and the closing wait, without which finished would stay pending.
  await vi.runAllTimersAsync()
  await finished

  expect(await requests[0]?.text()).toContain('luckyMoneyKey=packet&secret=device')
  expect(localStorage.getItem('RD_ID')).toBe(key)
  // The app's copy is deleted at the same moment.
  expect(post.mock.calls.some(([{ key }]) => key === 'RD_ID')).toBe(key === null)
  // The stored type '3' gives needDirect false and the red packet page.
  expect(post).toHaveBeenLastCalledWith({
    action: 'login',
    ...session,
    redPacketData,
    needDirect: false,
    toUrl: 'activity/redpacket?tab=receive',
  })
  // Other views get the session from the app.
  expect([readToken(), cookies.get('quon_token')]).toEqual(['T', ''])
})
