/*
 * Runs useChat on fake timers with a connection that is live from the start and accepts every
 * frame, and follows one unconfirmed message past the delivery timeout.
 */
import type { TradeResponse } from '@common/records/c2c/trades'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { keepSession } from '../../requests/session'
import { openScreen, testPage } from '../../testing'
import { useChat } from './useChat'

vi.mock('@common/backend/c2cConnection', async () => {
  const { shallowRef } = await import('vue')
  return { openC2cConnection: () => ({ isLive: shallowRef(true), send: () => true, renew() {} }) }
})

beforeEach(() => {
  vi.useFakeTimers()
  const trade: Partial<TradeResponse> = {
    otcOrderNo: '77',
    orderStatus: 1,
    direction: 0,
    merchantMemberId: 8,
  }
  testPage(() => ({ body: { code: 0, data: trade } }))
  keepSession({ token: 'T', id: 7 })
})
afterEach(() => void vi.useRealTimers())

test('offers to resend an unconfirmed message, even when the phone clock is corrected', async () => {
  const { send, messages } = openScreen(() => useChat({ orderNo: '77', direction: 0 }))
  // Gives the trade time to load, since send returns false until both user ids are known.
  await vi.advanceTimersByTimeAsync(1000)
  expect(send('Paid')).toBe(true)
  await vi.advanceTimersByTimeAsync(29_000)
  expect(messages.value[0]?.isLate).toBe(false)
  // The clock jumps back after 29 of the 30 seconds. Two more seconds still make the message late,
  // because the timeout runs on monotonic time.
  vi.setSystemTime(Date.now() - 60_000)
  await vi.advanceTimersByTimeAsync(2000)
  expect(messages.value[0]?.isLate).toBe(true)
})
