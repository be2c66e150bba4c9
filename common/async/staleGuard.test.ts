import { expect, test } from 'vitest'
import { staleGuard } from './staleGuard'

test('accepts a response unless the pair has changed or a newer response came first', () => {
  let pair = 'BTC/USDT'
  const startRequest = staleGuard(() => [pair, 'cny'])
  const first = startRequest()
  const second = startRequest()
  const third = startRequest()
  expect(first()).toBe(true) // a slow response counts although newer requests are under way
  expect(third()).toBe(true)
  expect(second()).toBe(false)
  expect(third()).toBe(true) // may be checked again

  const isOldCurrent = startRequest()
  pair = 'ETH/USDT'
  const isNewCurrent = startRequest()
  expect(isOldCurrent()).toBe(false)
  expect(isNewCurrent()).toBe(true)
})
