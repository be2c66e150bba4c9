/*
 * Checks that an unanswered order keeps its key when the clock of the phone is corrected between
 * two sendings.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { hearTime, keepTimeIn } from '../time/exchangeTime'
import { type SentOrder, sentOrders } from './sentOrders'

afterEach(() => void vi.useRealTimers())

test('what is sent again after the clock of the phone was put right is still the same order', () => {
  const noon = Date.parse('2027-01-02T12:00:00Z')
  const jar = new Map<string, string>()
  keepTimeIn({ get: (name) => jar.get(name) ?? '', set: (name, value) => void jar.set(name, value) })
  /** The phone believes that it is `off` ms later than it is, and hears an answer. */
  const ask = (time: number, off: number) => {
    vi.useFakeTimers({ now: time + off })
    hearTime(new Date(time).toUTCString(), Date.now())
  }
  let kept: readonly SentOrder[] = []
  const { keyFor } = sentOrders({ get: () => kept, set: (orders) => void (kept = orders) })
  const send = () => keyFor('/withdraw', { amount: '100' }, '7')

  // The phone is a day ahead, then right. By its own clock the order would be almost 24 hours
  // away, beyond the 55 minutes of `memory`; by exchange time it is 60 seconds old.
  ask(noon, 24 * 3_600_000)
  const { key } = send()
  ask(noon + 60_000, 0)
  expect(send()).toEqual({ key, isAgain: true })
})
