import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { testPage } from '../testing'
import { giveCode } from './giveCode'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('only the same code is the same log-in: with another one nobody gets what the first has opened', async () => {
  const requests = testPage()
  for (const code of ['123456', '123456', '000000']) {
    const given = giveCode({ way: 'mail', reference: 'anna@example.com', code })
    await vi.runAllTimersAsync()
    await given
  }
  const keys = requests.map(({ headers }) => headers.get('idempotency-key'))
  expect(new Set(keys.slice(0, 4)).size).toBe(1)
  expect(new Set(keys.slice(4)).size).toBe(1)
  expect(keys[4]).not.toBe(keys[0])
})
