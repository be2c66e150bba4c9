/*
 * Plays a member's order notices from socket to banner on fake timers: the tests send messages,
 * let the banner's page report that it has loaded, and read from the socket what was marked as
 * read. The check of an order is replaced, so that a test decides which orders have moved on.
 * Times matter throughout: a banner renders for 0.5 s, stays for 5 s, or 2.5 s if a payment waits,
 * and is followed by a pause.
 */
import { noticeChannels as channels } from '@common/backend/c2cSocket'
import { createPopup, startScreen } from '@kit'
import { floatingViews } from '@kit/screen/floating'
import { topPopup } from '@kit/screen/popups'
import type { TestPhone } from '@kit/testing'
import { effectScope } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { restore } from '../../session/restore'
import { useUserStore } from '../../session/user'
import { testShell } from '../../testing'
import { showOrderNotices } from './orderNotices'

/**
 * Orders that count as moved on. The mocked check reads this at each call, so a test can add to it
 * while notices wait.
 */
const outdated = new Set<string>()
vi.mock('./checkNotice', () => ({
  checkNotice: async ({ otcOrderNo }: { otcOrderNo: string }) => ({
    isValid: !outdated.has(otcOrderNo),
    sum: '',
  }),
}))

let phone: TestPhone
let scope = effectScope()
beforeEach(async () => {
  vi.useFakeTimers()
  outdated.clear()
  floatingViews.splice(0)
  phone = testShell({ stored: { quon_token: 'T', quon_user: '{"id":7}' } })
  await restore()
  scope = effectScope()
  scope.run(showOrderNotices)
  // The member's id is watched synchronously, so the socket already exists when the next line
  // opens it.
  logIn('U7')
  phone.sockets.last().open()
})
afterEach(() => {
  scope.stop()
  vi.useRealTimers()
})

const logIn = (uid: string) => useUserStore().setQuonUserInfo(uid ? { id: 7, uid } : {})
const advance = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)
async function sendMessages(...orders: string[]) {
  phone.sockets
    .last()
    .message(orders.map((otcOrderNo) => ({ channel: channels.chat, otcOrderNo, msgId: `m${otcOrderNo}` })))
  // Zero seconds still let pending promises run, such as the check before a banner.
  await advance(0)
}
async function sendPayment(otcOrderNo: string) {
  // A single notice needs `uId` to be parsed, unlike the entries of a list.
  phone.sockets.last().message({ channel: channels.release, otcOrderNo, uId: 7 })
  await advance(0)
}
const banner = () => floatingViews.at(-1)
/** Loads the banner's page, which makes it visible. */
async function loadBanner() {
  banner()?.emitTitle({ event: 'message' })
  await advance(0.5)
}
/**
 * Looks at the newest socket alone: what was sent before a connection loss doesn't show here.
 */
const readIds = () =>
  phone.sockets
    .last()
    .sent.map((text) => JSON.parse(text))
    .filter(({ event }) => event === 'msgRead')
    .map(({ msgId, otcOrderNo }) => msgId ?? otcOrderNo)

test('subscribes to the same channels after every connection loss', async () => {
  const subscriptions = ['CHAT', 'RELEASE', 'TRANSFER'].map(
    (kind) => `{"event":"addChannel","channel":"ORDER_NOTICE_${kind}","fromUid":"U7","source":1,"token":"T"}`,
  )
  expect(phone.sockets.last().sent).toEqual(subscriptions)
  await advance(10)
  expect(phone.sockets.last().sent.at(-1)).toBe('{"ping":1}')
  phone.sockets.last().drop()
  await advance(5)
  phone.sockets.last().open()
  expect(phone.sockets.last().sent).toEqual(subscriptions)
})

// A message is marked as read when its banner has ended, not when it appears. The second `close`
// event changes nothing, as the banner's promise keeps its first result.
test('shows notices one after the other for five seconds and marks each as read once', async () => {
  await sendMessages('1', '2')
  await loadBanner()
  expect(banner()?.isShown.value).toBe(true)
  expect(readIds()).toEqual([])
  await advance(5)
  expect(readIds()).toEqual(['m1'])
  await advance(1)
  const second = banner()
  await loadBanner()
  second?.emitTitle({ event: 'close' })
  second?.emitTitle({ event: 'close' })
  await advance(10)
  expect(readIds()).toEqual(['m1', 'm2'])
  expect(floatingViews).toHaveLength(0)
})

// The first message is known as read and is just marked again. The second was already received, so
// it isn't queued twice. Its banner opens 1 s after the first has ended, so 4 of its 5 s for
// loading have passed when the page reports.
test('does not repeat notices that the exchange sends again after a connection loss', async () => {
  await sendMessages('1', '2')
  await loadBanner()
  await advance(5)
  phone.sockets.last().drop()
  await advance(5)
  phone.sockets.last().open()
  await sendMessages('1', '2')
  expect(readIds()).toEqual(['m1'])
  await loadBanner()
  await advance(10)
  expect(readIds()).toEqual(['m1', 'm2'])
  expect(floatingViews).toHaveLength(0)
})

// After 5 s without a page, the banner ends as unseen. Its notice goes back to the front of the
// queue and gets a new banner after the pause of 1 s.
test('shows a notice again when its banner has loaded too late', async () => {
  await sendMessages('1')
  const late = banner()
  await advance(5)
  late?.emitTitle({ event: 'message' })
  await advance(1)
  expect(late?.isShown.value).toBe(false)
  expect(readIds()).toEqual([])
  await loadBanner()
  expect(banner()?.isShown.value).toBe(true)
})

test('shows no notices of the previous member', async () => {
  // The second message still waits when the member logs out, so it would get a banner after the
  // pause if the queue went on.
  await sendMessages('1', '2')
  await loadBanner()
  const socket = phone.sockets.last()
  logIn('')
  await advance(2)
  expect([socket.isOpen, floatingViews.length]).toEqual([false, 0])
  logIn('U8')
  phone.sockets.last().open()
  await advance(10)
  expect(floatingViews).toHaveLength(0)
})

// A message belongs to the chat page and a payment to the order page. The last payment is for
// order 1 while order 2 is on the screen, so it does get a banner.
test('shows no banner for the chat or order on the screen', async () => {
  phone.storage.set('c2c_page', 'chat_1')
  await sendMessages('1')
  expect(floatingViews).toHaveLength(0)
  expect(readIds()).toEqual(['m1'])
  phone.storage.set('c2c_page', 'order_2')
  await sendPayment('2')
  expect(floatingViews).toHaveLength(0)
  await sendPayment('1')
  expect(floatingViews).toHaveLength(1)
})

test('shows notices only while the app is in the foreground', async () => {
  phone.runtime.toBackground()
  await sendMessages('1')
  expect(floatingViews).toHaveLength(0)
  phone.runtime.toForeground()
  await advance(0)
  expect(floatingViews).toHaveLength(1)
})

test('shows paid orders before messages, unless they have moved on', async () => {
  await sendMessages('1', '2', '3')
  await sendPayment('3')
  await sendPayment('4')
  outdated.add('4')
  await loadBanner()
  // The payments cut the first banner to 2.5 s. After a pause of 0.3 s, the payment of order 3
  // follows, and its banner is still within its time for loading here.
  await advance(6)
  await loadBanner()
  await advance(0.5)
  banner()?.emitTitle({ event: 'close' })
  await advance(1)
  // The payment replaces the message of order 3, and order 4 has moved on.
  expect(readIds()).toEqual(['m3', 'm1', '3', '4'])
})

// Ten banners at 2.5 s, the message and nine payments, come before the last one. With ten pauses
// of 0.3 s and ten renderings of 0.5 s, that makes about 33 s.
test('shows the last of ten orders paid at once within half a minute', async () => {
  await sendMessages('1')
  await loadBanner()
  for (let order = 1; order <= 10; order++) await sendPayment(String(order))
  const start = Date.now()
  for (let order = 1; order <= 10; order++) {
    // Each banner makes way as soon as it has been readable.
    while (!floatingViews.length || banner()?.isShown.value) await advance(0.1)
    await loadBanner()
  }
  expect(banner()?.isShown.value).toBe(true)
  expect(Date.now() - start).toBeLessThan(35_000)
})

// A payment whose banner runs out is not marked as read, and its key is forgotten. That lets it in
// again, be it from the list of unanswered ones on return or from the exchange.
test('shows an unanswered payment again on return and after a connection loss', async () => {
  await sendPayment('1')
  const expectBanner = async () => {
    expect(floatingViews).toHaveLength(1)
    await loadBanner()
    // Long enough for the 5 s on the screen and the 1 s of sliding out.
    await advance(7)
    expect(floatingViews).toHaveLength(0)
  }
  await expectBanner()
  phone.runtime.toBackground()
  phone.runtime.toForeground()
  await advance(0)
  await expectBanner()
  phone.sockets.last().drop()
  await advance(5)
  phone.sockets.last().open()
  await sendPayment('1')
  await expectBanner()
  expect(readIds()).toEqual([])
})

test('closes the banner and marks it as read when the user opens the chat', async () => {
  await sendMessages('1')
  await loadBanner()
  phone.storage.set('c2c_page', 'chat_1')
  // The check every 0.3 s closes the banner. The notice is marked as read after the pause of 1 s,
  // when the queue goes on.
  await advance(2)
  expect(readIds()).toEqual(['m1'])
})

test('opens the order above earlier pop-ups', async () => {
  void startScreen({ pages: { '/question': async () => ({ default: {} }) }, tabs: [] })
  createPopup('/question').show()
  await sendPayment('7')
  await loadBanner()
  banner()?.emitTitle({ event: 'todo' })
  expect(topPopup()).toBeUndefined()
})
