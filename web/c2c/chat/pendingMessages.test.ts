/*
 * Checks which sent messages stay pending after something is received, and that they outlive the
 * chat that sent them. The helper open builds a fresh conversation and a fresh usePendingMessages
 * on each call, while the storage beneath is shared within a test. Opening twice therefore stands
 * for closing and reopening the chat.
 */
import { testRuntime } from '@common/runtime/testing'
import { toExchangeTime } from '@common/time/dates'
import { storeClockOffsetIn } from '@common/time/exchangeTime'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import { applyMessage, emptyConversation } from './conversation'
import { usePendingMessages } from './pendingMessages'

const startedAt = Date.now()

/**
 * Times are seconds relative to the start: 5 lies after the sending and can confirm it, -3600 is
 * an hour too early.
 */
const message = (msgContent: string, seconds: number, fromUid: string | number = 'U7', otcOrderNo = 77) => ({
  otcOrderNo,
  fromUid,
  toUid: '',
  msgContent,
  createTime: startedAt + seconds * 1000,
})

function open() {
  const conversation = shallowRef(emptyConversation)
  const { sent, refresh, add } = usePendingMessages(conversation)
  refresh()
  return {
    send: (text: string, isRetry = false) => add({ orderNo: '77', fromUid: 'U7', text }, isRetry),
    // The conversation has to change before refresh, which compares the stored phrases with it.
    receive(message: unknown) {
      conversation.value = applyMessage(conversation.value, message, '77') ?? conversation.value
      refresh()
    },
    left: () => sent.value.map(({ text }) => text),
  }
}

beforeEach(() => testRuntime())

// The last column lists what is still pending once "Hi", "Hi" and "Paid" were sent. One received
// "Hi" confirms one of the two.
test.each([
  ['a message of the counterparty', message('Hi', 5, 'U8'), ['Hi', 'Hi', 'Paid']],
  ['the same message in another order', message('Hi', 5, 'U7', 78), ['Hi', 'Hi', 'Paid']],
  ['one of two equal messages', message('Hi', 5), ['Hi', 'Paid']],
  ['a history without these messages', [message('Hi', -3600)], ['Hi', 'Hi', 'Paid']],
  [
    'a history with all messages but one',
    [message('Hi', -3600), message('Hi', 5), message('Paid', 6)],
    ['Hi'],
  ],
])('keeps unconfirmed messages after %s, also when the chat is reopened', (_, received, left) => {
  const chat = open()
  for (const text of ['Hi', 'Hi', 'Paid']) chat.send(text)
  chat.receive(received)
  expect(chat.left()).toEqual(left)
  const reopened = open()
  expect(reopened.left()).toEqual(left)
  // A single message becomes a list here, as a reopened chat gets it in its history. It must not
  // confirm the second "Hi": the first match moved that phrase's "after" to the message's own
  // time, and a match has to be later than that.
  reopened.receive([received].flat())
  expect(reopened.left()).toEqual(left)
})

test('confirms a message whose time is a date string', () => {
  const chat = open()
  chat.send('Hi')
  chat.receive({ ...message('Hi', 5), createTime: toExchangeTime(startedAt + 5000) })
  expect(chat.left()).toEqual([])
})

test('replaces a message that is sent again', () => {
  const chat = open()
  chat.send('Hi')
  // The retry takes the place of the first "Hi", so one received message is enough to clear the
  // list.
  chat.send('Hi', true)
  expect(chat.left()).toEqual(['Hi'])
  chat.receive(message('Hi', 5))
  expect(chat.left()).toEqual([])
})

test('keeps pending messages when the phone clock is corrected', () => {
  let clockLeadMs = 0
  storeClockOffsetIn({ get: () => String(clockLeadMs), set() {} })
  vi.useFakeTimers({ toFake: ['Date'] })
  onTestFinished(() => {
    vi.useRealTimers()
    storeClockOffsetIn({ get: () => '', set() {} })
  })
  open().send('Paid')
  // The phone clock goes back an hour while the stored offset grows by an hour. Exchange time
  // stays level, so the phrase isn't dropped as older than ten minutes.
  vi.setSystemTime(Date.now() - 3_600_000)
  clockLeadMs = 3_600_000
  expect(open().left()).toEqual(['Paid'])
})
