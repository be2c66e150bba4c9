import { kept } from '@common/halves/kept'
import { shownToast } from '@kit/screen/notices'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { orders } from '../requests/exchange'
import { restore } from '../session/restore'
import { testShell } from '../testing'
import { followLeftOrders } from './leftOrders'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** The app is opened again a few seconds after Anna, who is 7, and another member have sent something. */
async function openAgain() {
  const order = { key: 'hers', digest: '', at: Date.now() - 5000, sender: '7' }
  const sent = [order, { ...order, key: 'his', sender: '8' }]
  const device = testShell({
    stored: {
      quon_id: '7',
      quon_token: 'token',
      quon_user: '{"id":7}',
      sent_orders: JSON.stringify(sent),
    },
  })
  await restore()
  shownToast.value = undefined
  void followLeftOrders()
  return { device, open: () => kept.sentOrders.get()?.map(({ key }) => key) }
}

test.each([
  ['gone through', { code: 0 }, 200, /gone through after all/, 60_000],
  ['been refused', { code: 5, message: 'Sold out' }, 200, /refused: Sold out/, 0],
  ['never left the phone', '', 0, /refused: No connection/, 0],
])('an order that has %s is told of at the next start', async (_, said, status, told, surprise) => {
  const { device } = await openAgain()
  device.http.last('/hers').answer(said, { status })
  await vi.advanceTimersByTimeAsync(2000)
  expect(shownToast.value?.text).toMatch(told)
  // From then on the same thing is another order, unless Anna is just sending it again.
  expect(orders.isOpen('hers')).toBe(surprise > 0)
  await vi.advanceTimersByTimeAsync(surprise)
  expect(orders.isOpen('hers')).toBe(false)
  expect(device.http.requests.filter(({ url }) => url.endsWith('/his'))).toEqual([])
})

test('an order of which nobody will ever know stays open: the same thing again is the same order', async () => {
  const { device, open } = await openAgain()
  device.http.last('/hers').fail()
  await vi.advanceTimersByTimeAsync(10_000)
  expect(shownToast.value).toBeUndefined()
  expect(open()).toEqual(['hers', 'his'])
  expect(device.http.requests.filter(({ url }) => url.endsWith('/hers'))).toHaveLength(1)
})

test('a guest whose log-in got no answer hears nothing of it', async () => {
  const login = { key: 'login', digest: '', at: Date.now() - 5000, sender: '' }
  const device = testShell({ stored: { sent_orders: JSON.stringify([login]) } })
  await restore()
  void followLeftOrders()
  expect(device.http.requests.filter(({ url }) => url.endsWith('/login'))).toEqual([])
})
