import { expect, test } from 'vitest'
import { applyMessage, type Conversation, emptyConversation } from './conversation'

const message = (msgContent: string, createTime: number, fromUid: string | number = 'U8') => ({
  otcOrderNo: 77,
  fromUid,
  toUid: '',
  msgContent,
  createTime,
})
/** As it comes while the chat is open. */
const live = (...said: Parameters<typeof message>) => ({ ...message(...said), time: said[1] })

const hear = (...heard: unknown[]) =>
  heard.reduce<Conversation>((known, each) => applyMessage(known, each, '77') ?? known, emptyConversation)
const texts = ({ history, live: since }: Conversation) =>
  [...history, ...since].map((each) => each.msgContent)

test('a history takes the place of what it holds, and what is newer stays behind it', () => {
  const known = hear(live('Hi', 1), live('Paid', 2), live('New', 4), [message('Hi', 1), message('Paid', 2)])
  expect(texts(known)).toEqual(['Hi', 'Paid', 'New'])
})

test('a message that is delivered twice is shown once, and one that is said twice is shown twice', () => {
  expect(texts(hear([message('Hi', 1)], live('Hi', 1), live('Hi', 1), live('Hi', 2)))).toEqual(['Hi', 'Hi'])
})

test.each([
  ['of another order', { ...message('Hi', 1), otcOrderNo: '78' }],
  ['without a text', { ...message('', 1) }],
  ['that is none', 'pong'],
])('a message %s changes nothing', (_, heard) => {
  expect(applyMessage(emptyConversation, heard, '77')).toBeUndefined()
})
