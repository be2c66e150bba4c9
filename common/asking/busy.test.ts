/*
 * Checks that `run` drops a second action while the first is pending, and accepts one again after
 * a failure.
 */
import { expect, test, vi } from 'vitest'
import { useBusy } from './busy'

test('a second tap does nothing until the first is done, also when it failed', async () => {
  const { busy, run } = useBusy()
  let lose = () => {}
  // `run` calls the action synchronously, so `lose` is already set when it is used below.
  const first = run(() => new Promise((_, fail) => (lose = () => fail(new Error('the line is lost')))))
  const second = vi.fn(async () => 'second')

  expect(await run(second)).toBeUndefined()
  expect(second).not.toHaveBeenCalled()
  expect(busy.value).toBe(true)

  lose()
  await expect(first).rejects.toThrow('the line is lost')
  expect(await run(second)).toBe('second')
})
