/*
 * Submits the same mail code twice against a fake backend and counts the requests, to prove that
 * the ticket is kept over a refused binding.
 */
import { expect, test, vi } from 'vitest'
import { keepSession } from '../requests/session'
import { testPage } from '../testing'
import { useBinding } from './useBinding'

test('checks a mail code once when the binding is refused and repeated', async () => {
  vi.useFakeTimers()
  // Handed out in turn: the first binding is refused with code 1, the second succeeds with code 0.
  const responses = [{ code: 1, msg: 'Try later' }, { code: 0 }]
  const requests = testPage(({ url }) => ({
    body: url.includes('/bind/email') ? responses.shift() : { code: 0, data: { verifyCode: 'ticket' } },
  }))
  keepSession({ token: 'T', key: 'K', id: 7 })
  const { account, code, submit } = useBinding('mail', async () => undefined)
  account.mail = 'dora@example.com'
  code.value = '123456'
  for (let tap = 1; tap <= 2; tap++) {
    void submit()
    // Gives each submission a second of fake time to run before the next tap.
    await vi.advanceTimersByTimeAsync(1000)
  }
  const sentTo = (path: string) => requests.filter(({ url }) => url.includes(path))
  expect([sentTo('/bind/check-mail-code').length, sentTo('/bind/email').length]).toEqual([1, 2])
  expect(await sentTo('/bind/email')[1]?.text()).toContain('verifyCode=ticket')
  vi.useRealTimers()
})
