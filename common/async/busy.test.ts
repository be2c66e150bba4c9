/*
 * Checks both locks: `useBusy` blocks every further action, `useBusyEach` only those with the same
 * id. In either case a blocked call doesn't run its action.
 */
import { expect, test, vi } from 'vitest'
import { useBusy, useBusyEach } from './busy'

test('ignores a second action until the first has ended, also by an error', async () => {
  const { busy, run } = useBusy()
  let fail = () => {}
  const first = run(() => new Promise((_, reject) => (fail = () => reject(new Error('connection lost')))))
  const second = vi.fn(async () => 'second')

  expect(await run(second)).toBeUndefined()
  expect(second).not.toHaveBeenCalled()
  expect(busy.value).toBe(true)

  fail()
  await expect(first).rejects.toThrow('connection lost')
  expect(await run(second)).toBe('second')
})

test('blocks only actions with the same id', async () => {
  const { isBusy, run } = useBusyEach()
  // Never settles, so both pairs stay busy for the rest of the test.
  const star = vi.fn(() => new Promise(() => {}))
  for (const pair of ['BTC/USDT', 'ETH/USDT', 'BTC/USDT']) void run(pair, star)
  // Two calls for three runs: the second run for BTC/USDT is dropped.
  expect(star).toHaveBeenCalledTimes(2)
  expect([isBusy('BTC/USDT'), isBusy('SOL/USDT')]).toEqual([true, false])
  expect(await run('SOL/USDT', async () => 'done')).toBe('done')
  expect(isBusy('SOL/USDT')).toBe(false)
})
