/*
 * Checks how a waiting time splits into hours and minutes, and whether the gate still speaks up
 * after renewing the security record.
 */
import { expect, test, vi } from 'vitest'
import { gateWith, waitingTime } from './gate'

test.each([
  [5400, 1, 30],
  [3600, 1, 0],
  [30, 0, 1],
  [0, 0, 1],
  [86_400, 24, 0],
  [90_000, 25, 0],
])('%i seconds are %i hours and %i minutes', (seconds, hours, minutes) => {
  expect(waitingTime(seconds)).toEqual({ hours, minutes })
})

// No phone is verified, so `payment` is refused in both cases. Only the place after `renew`
// decides whether the needs are shown.
test.each([
  ['has gone elsewhere meanwhile is asked nothing there', '/help', 0],
  ['has waited hears what is missing', '/withdraw', 1],
])('who %s', async (_, next, asked) => {
  let place = '/withdraw'
  const showNeeds = vi.fn()
  const may = gateWith({
    security: () => ({ id: 7, allowWithdrawal: true }),
    renew: async () => (place = next),
    place: () => place,
    confirm: async () => false,
    showNeeds,
  })
  expect(await may('payment')).toBe(false)
  expect(showNeeds).toHaveBeenCalledTimes(asked)
})
