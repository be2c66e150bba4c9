/*
 * Feeds whole lists and single messages through applyMessage in the order given and compares the
 * texts that remain. The helper receive starts from an empty conversation and keeps the former one
 * whenever applyMessage returns undefined.
 */
import { expect, test } from 'vitest'
import { applyMessage, type Conversation, emptyConversation } from './conversation'

const message = (msgContent: string, createTime: number, fromUid: string | number = 'U8') => ({
  otcOrderNo: 77,
  fromUid,
  toUid: '',
  msgContent,
  createTime,
})
/**
 * Carries the same moment in both createTime and time; timeOf reads createTime first.
 */
const live = (...fields: Parameters<typeof message>) => ({ ...message(...fields), time: fields[1] })

const receive = (...messages: unknown[]) =>
  messages.reduce<Conversation>(
    (conversation, received) => applyMessage(conversation, received, '77') ?? conversation,
    emptyConversation,
  )
const texts = ({ history, live: newer }: Conversation) =>
  [...history, ...newer].map(({ msgContent }) => msgContent)

test('replaces messages by the history and keeps newer ones after it', () => {
  // The list takes over "Hi" and "Paid", so they leave the live part. "New" at 4 isn't in it and
  // stays behind the history.
  const conversation = receive(live('Hi', 1), live('Paid', 2), live('New', 4), [
    message('Hi', 1),
    message('Paid', 2),
  ])
  expect(texts(conversation)).toEqual(['Hi', 'Paid', 'New'])
})

test('shows a message once when delivered twice, and twice when sent twice', () => {
  // The single "Hi" at 1 equals the one in the history and is dropped twice; "Hi" at 2 differs in
  // its time and is kept.
  expect(texts(receive([message('Hi', 1)], live('Hi', 1), live('Hi', 1), live('Hi', 2)))).toEqual([
    'Hi',
    'Hi',
  ])
})

test.each([
  ['a message of another order', { ...message('Hi', 1), otcOrderNo: '78' }],
  ['a message without a text', { ...message('', 1) }],
  ['a response to a ping', 'pong'],
])('ignores %s', (_, received) => {
  expect(applyMessage(emptyConversation, received, '77')).toBeUndefined()
})
