import { noticeChannels as channels } from '@common/backend/c2cSocket'
import { createPopup, startScreen } from '@kit'
import { floats } from '@kit/screen/floating'
import { topPopup } from '@kit/screen/popups'
import type { TestPhone } from '@kit/testing'
import { effectScope } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { restore } from '../../session/restore'
import { useUserStore } from '../../session/user'
import { testShell } from '../../testing'
import { showOrderNotices } from './orderNotices'

/** Orders that have gone on since. */
const past = new Set<string>()
vi.mock('./checkNotice', () => ({
  checkNotice: async ({ otcOrderNo }: { otcOrderNo: string }) => ({ holds: !past.has(otcOrderNo), sum: '' }),
}))

let phone: TestPhone
let scope = effectScope()
beforeEach(async () => {
  vi.useFakeTimers()
  past.clear()
  floats.splice(0)
  phone = testShell({ stored: { quon_token: 'T', quon_user: '{"id":7}' } })
  await restore()
  scope = effectScope()
  scope.run(showOrderNotices)
  logIn('U7')
  phone.sockets.last().open()
})
afterEach(() => {
  scope.stop()
  vi.useRealTimers()
})

const logIn = (uid: string) => useUserStore().setQuonUserInfo(uid ? { id: 7, uid } : {})
const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)
async function say(...orders: string[]) {
  phone.sockets
    .last()
    .message(orders.map((otcOrderNo) => ({ channel: channels.chat, otcOrderNo, msgId: `m${otcOrderNo}` })))
  await pass(0)
}
async function saysPaid(otcOrderNo: string) {
  phone.sockets.last().message({ channel: channels.release, otcOrderNo, uId: 7 })
  await pass(0)
}
/** The banner that is there, ready or not. */
const banner = () => floats.at(-1)
/** Its page has come, and is then shown. */
async function ready() {
  banner()?.hear({ event: 'message' })
  await pass(0.5)
}
/** What the member has been told already, as the exchange knows it. */
const read = () =>
  phone.sockets
    .last()
    .sent.map((text) => JSON.parse(text))
    .filter(({ event }) => event === 'msgRead')
    .map(({ msgId, otcOrderNo }) => msgId ?? otcOrderNo)

test('the line asks for its channels in the same words after every loss', async () => {
  const asked = ['CHAT', 'RELEASE', 'TRANSFER'].map(
    (kind) => `{"event":"addChannel","channel":"ORDER_NOTICE_${kind}","fromUid":"U7","source":1,"token":"T"}`,
  )
  expect(phone.sockets.last().sent).toEqual(asked)
  await pass(10)
  expect(phone.sockets.last().sent.at(-1)).toBe('{"ping":1}')
  phone.sockets.last().drop()
  await pass(5)
  phone.sockets.last().open()
  expect(phone.sockets.last().sent).toEqual(asked)
})

test('each notice has five seconds on the screen, one after the other, and is marked as read once', async () => {
  await say('1', '2')
  await ready()
  expect(banner()?.isShown.value).toBe(true)
  expect(read()).toEqual([])
  await pass(5)
  expect(read()).toEqual(['m1'])
  await pass(1)
  const second = banner()
  await ready()
  second?.hear({ event: 'close' })
  second?.hear({ event: 'close' })
  await pass(10)
  expect(read()).toEqual(['m1', 'm2'])
  expect(floats).toHaveLength(0)
})

test('what the exchange repeats after a loss is not shown again', async () => {
  await say('1', '2')
  await ready()
  await pass(5)
  phone.sockets.last().drop()
  await pass(5)
  phone.sockets.last().open()
  await say('1', '2')
  expect(read()).toEqual(['m1'])
  await ready()
  await pass(10)
  expect(read()).toEqual(['m1', 'm2'])
  expect(floats).toHaveLength(0)
})

test('a banner whose page comes too late is not shown any more, but its notice is', async () => {
  await say('1')
  const late = banner()
  await pass(5)
  late?.hear({ event: 'message' })
  await pass(1)
  expect(late?.isShown.value).toBe(false)
  expect(read()).toEqual([])
  await ready()
  expect(banner()?.isShown.value).toBe(true)
})

test('nobody hears of the orders of another member', async () => {
  await say('1', '2')
  await ready()
  const line = phone.sockets.last()
  logIn('')
  await pass(2)
  expect([line.isOpen, floats.length]).toEqual([false, 0])
  logIn('U8')
  phone.sockets.last().open()
  await pass(10)
  expect(floats).toHaveLength(0)
})

test('what happens in the chat or the order on the screen needs no banner', async () => {
  phone.storage.set('c2c_page', 'chat_1')
  await say('1')
  expect(floats).toHaveLength(0)
  expect(read()).toEqual(['m1'])
  phone.storage.set('c2c_page', 'order_2')
  await saysPaid('2')
  expect(floats).toHaveLength(0)
  await saysPaid('1')
  expect(floats).toHaveLength(1)
})

test('notices wait until somebody looks at the phone', async () => {
  phone.runtime.toBackground()
  await say('1')
  expect(floats).toHaveLength(0)
  phone.runtime.toForeground()
  await pass(0)
  expect(floats).toHaveLength(1)
})

test('a paid order is told before all messages, unless it has gone on', async () => {
  await say('1', '2', '3')
  await saysPaid('3')
  await saysPaid('4')
  past.add('4')
  await ready()
  await pass(6)
  await ready()
  await pass(0.5)
  banner()?.hear({ event: 'close' })
  await pass(1)
  // The message in order 3 went with its payment, and order 4 is over.
  expect(read()).toEqual(['m3', 'm1', '3', '4'])
})

test('of ten orders that are paid at once the last is told within half a minute', async () => {
  await say('1')
  await ready()
  for (let order = 1; order <= 10; order++) await saysPaid(String(order))
  const start = Date.now()
  for (let order = 1; order <= 10; order++) {
    // What was on the screen gives way as soon as it can have been read.
    while (!floats.length || banner()?.isShown.value) await pass(0.1)
    await ready()
  }
  expect(banner()?.isShown.value).toBe(true)
  expect(Date.now() - start).toBeLessThan(35_000)
})

test('a paid order that nobody has answered is told again after a pause, and after a lost line', async () => {
  await saysPaid('1')
  const see = async () => {
    expect(floats).toHaveLength(1)
    await ready()
    await pass(7)
    expect(floats).toHaveLength(0)
  }
  await see()
  phone.runtime.toBackground()
  phone.runtime.toForeground()
  await pass(0)
  await see()
  phone.sockets.last().drop()
  await pass(5)
  phone.sockets.last().open()
  await saysPaid('1')
  await see()
  expect(read()).toEqual([])
})

test('a banner leaves once its reader has opened the chat by himself, and counts as read', async () => {
  await say('1')
  await ready()
  phone.storage.set('c2c_page', 'chat_1')
  await pass(2)
  expect(read()).toEqual(['m1'])
})

test('what a notice leads to lies below nothing that its reader was asked before', async () => {
  void startScreen({ pages: { '/question': async () => ({ default: {} }) }, tabs: [] })
  createPopup('/question').show()
  await saysPaid('7')
  await ready()
  banner()?.hear({ event: 'todo' })
  expect(topPopup()).toBeUndefined()
})
