import { expect, test, vi } from 'vitest'
import { useBusy, useBusyEach } from './busy'

test('a second tap does nothing until the first is done, also when it failed', async () => {
  const { busy, run } = useBusy()
  let lose = () => {}
  const first = run(() => new Promise((_, fail) => (lose = () => fail(new Error('the line is lost')))))
  const second = vi.fn(async () => 'second')

  expect(await run(second)).toBeUndefined()
  expect(second).not.toHaveBeenCalled()
  expect(busy.value).toBe(true)

  lose()
  await expect(first).rejects.toThrow('the line is lost')
  expect(await run(second)).toBe('second')
})

test('what waits for one pair holds up no other', async () => {
  const { isBusy, run } = useBusyEach()
  const star = vi.fn(() => new Promise(() => {}))
  for (const pair of ['BTC/USDT', 'ETH/USDT', 'BTC/USDT']) void run(pair, star)
  expect(star).toHaveBeenCalledTimes(2)
  expect([isBusy('BTC/USDT'), isBusy('SOL/USDT')]).toEqual([true, false])
  expect(await run('SOL/USDT', async () => 'done')).toBe('done')
  expect(isBusy('SOL/USDT')).toBe(false)
})
