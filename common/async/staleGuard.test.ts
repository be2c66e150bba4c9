import { expect, test } from 'vitest'
import { staleGuard } from './staleGuard'

test('an answer counts while its pair is shown and no newer one came before it', () => {
  let pair = 'BTC/USDT'
  const ask = staleGuard(() => [pair, 'cny'])
  const first = ask()
  const second = ask()
  const third = ask()
  expect(first()).toBe(true) // on a slow line every poll is overtaken by the next question, yet each one counts
  expect(third()).toBe(true)
  expect(second()).toBe(false)
  expect(third()).toBe(true) // a later step of the same work

  const old = ask()
  pair = 'ETH/USDT'
  const fresh = ask()
  expect(old()).toBe(false)
  expect(fresh()).toBe(true)
})
