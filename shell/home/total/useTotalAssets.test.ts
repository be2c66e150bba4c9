/*
 * Mounts useTotalAssets on a page for a logged-in member and checks that polling picks up a
 * changed balance. The swap wallet and the income are zero, so the total comes from the USDT
 * wallet alone.
 */
import { showPageWith } from '@kit/screen/testing'
import { afterEach, expect, test, vi } from 'vitest'
import { restore } from '../../session/restore'
import { logInAs, testShell } from '../../testing'
import { useUserStore } from '../../session/user'
import { useTotalAssets } from './useTotalAssets'

afterEach(() => void vi.useRealTimers())

test('the total includes a deposit made while it is shown', async () => {
  const { http } = testShell({ stored: { quon_lang_code: 'en_US' } })
  await restore()
  logInAs(1)
  useUserStore().setQuonUserInfo({ id: 1, uid: 'A' })
  // Read anew for each wallet request, so a later change reaches the next poll.
  let balance = 100
  http.onRequest = ({ url, answer }) => {
    if (url.includes('/uc/asset/wallet'))
      answer({ code: 0, data: [{ coinId: 'USDT', balance, frozenBalance: 0, coin: { unit: 'USDT' } }] })
    else if (url.includes('/swap/wallet')) answer({ code: 0, data: { equity: 0 } })
    else if (url.includes('/order/income')) answer({ code: 0, data: { walletTotal: 0 } })
    else if (url.includes('symbol-thumb')) answer([{ symbol: 'BTC/USDT', usdRate: 50_000 }])
    else answer({ code: 0, data: 1 })
  }
  // Faked only after the session is restored; waitFor moves these timers on by itself while it
  // polls.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date', 'performance'] })
  let total: ReturnType<typeof useTotalAssets> | undefined
  const screen = showPageWith(() => (total = useTotalAssets()))
  await vi.waitFor(() => expect(total?.text.value).toContain('100.00'), { timeout: 5000 })
  balance = 250
  // Longer than the poll interval of 10,000 ms, so a refresh falls due.
  await vi.advanceTimersByTimeAsync(11_000)
  expect(total?.text.value).toContain('250.00')
  screen.unmount()
})
