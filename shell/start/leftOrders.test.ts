/*
 * Checks that a member learns at the next start what became of orders that were sent but not
 * answered. `openAgain` stores two such orders and starts the following; each test then answers
 * the question about the first and looks at the toast and at the orders still stored.
 */
import { kept } from '@common/halves/kept'
import { bus } from '@kit'
import { shownToast } from '@kit/screen/notices'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { restore } from '../session/restore'
import { testShell } from '../testing'
import { followLeftOrders } from './leftOrders'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** The app is opened again a few seconds after Anna, who is 7, and another member have sent something. */
async function openAgain(member = '7') {
  // Five seconds old, so it counts as new and the next question would come after two seconds.
  const order = { key: 'hers', digest: '', at: Date.now() - 5000, sender: '7' }
  const sent = [order, { ...order, key: 'his', sender: '8' }]
  const device = testShell({
    stored: {
      ...(member && { quon_id: member, quon_token: 'token', quon_user: `{"id":${member}}` }),
      sent_orders: JSON.stringify(sent),
    },
  })
  await restore()
  // The toast is shared by the tests, so one left by an earlier test could pass for the expected
  // one.
  shownToast.value = undefined
  followLeftOrders()
  return { device, open: () => kept.sentOrders.get()?.map(({ key }) => key) }
}

// Status 0 stands for an order that never left the phone, and its text is made by the app. Of the
// three, the order that has gone through stays stored.
test.each([
  ['gone through', { code: 0 }, 200, /gone through after all/, true],
  ['been refused', { code: 5, message: 'Sold out' }, 200, /refused: Sold out/, false],
  ['never left the phone', '', 0, /refused: No connection/, false],
])('an order that has %s is told of at the next start', async (_, said, status, told, isOpen) => {
  const { device, open } = await openAgain()
  device.http.last('/hers').answer(said, { status })
  await vi.advanceTimersByTimeAsync(2000)
  expect(shownToast.value?.text).toMatch(told)
  // From then on the same thing is another order, unless Anna is just sending it again.
  expect(open()?.includes('hers')).toBe(isOpen)
  // The other order has sender 8, so member 7 must not ask about it.
  expect(device.http.requests.filter(({ url }) => url.endsWith('/his'))).toEqual([])
})

test('an order of which nobody will ever know stays open: the same thing again is the same order', async () => {
  const { device, open } = await openAgain()
  device.http.last('/hers').fail()
  await vi.advanceTimersByTimeAsync(10_000)
  expect(shownToast.value).toBeUndefined()
  expect(open()).toEqual(['hers', 'his'])
  // Ten seconds would leave time for several more questions at two seconds each. A single one
  // shows that the order is given up after the failure, though it stays stored.
  expect(device.http.requests.filter(({ url }) => url.endsWith('/hers'))).toHaveLength(1)
})

test('what a gateway says in place of the exchange is no refusal: the same thing again is the same order', async () => {
  const { device, open } = await openAgain()
  // The status lies outside 200 to 299, so the body is not read as the exchange's answer, although
  // it looks like one.
  device.http.last('/hers').answer({ code: 504, message: 'Gateway Timeout' }, { status: 504 })
  await vi.advanceTimersByTimeAsync(2000)
  expect(shownToast.value).toBeUndefined()
  expect(open()).toEqual(['hers', 'his'])
})

test('a guest whose log-in got no answer hears nothing of it', async () => {
  // With no token stored, nothing is asked about, whoever the sender is.
  const login = { key: 'login', digest: '', at: Date.now() - 5000, sender: '' }
  const device = testShell({ stored: { sent_orders: JSON.stringify([login]) } })
  await restore()
  followLeftOrders()
  expect(device.http.requests.filter(({ url }) => url.endsWith('/login'))).toEqual([])
})

test('a member who logs in after the start hears of his orders then', async () => {
  const { device } = await openAgain('')
  // Token and member come before the event, because the following reads both as soon as it starts.
  kept.token.set('token')
  kept.memberId.set('7')
  bus.emit('quon_login')
  device.http.last('/hers').answer({ code: 0 })
  await vi.advanceTimersByTimeAsync(2000)
  expect(shownToast.value?.text).toMatch(/gone through after all/)
})
