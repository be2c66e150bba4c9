import { c2cSocketPath, noticeChannels } from '@common/backend/c2cSocket'
import { expect, test } from 'vitest'
import { frameForTests } from '../frame/testing'
import { openChannels } from './channels'
import { openNotices } from './notices'

function open() {
  const { frame, connect } = frameForTests()
  const notices = openNotices(frame, openChannels(frame))
  const socket = connect(c2cSocketPath)
  const say = (event: string, fromUid: string) =>
    socket.sayRaw(JSON.stringify({ event, channel: noticeChannels.chat, fromUid }))
  return { ...socket, say, notices }
}

test('whoever joins with names without an end, or under names without an end, is let go', () => {
  const one = open()
  one.say('addChannel', 'x'.repeat(60_000))
  expect(one.peer.closed).toBe(true)

  const other = open()
  for (let uid = 0; uid < 200; uid++) other.say('addChannel', String(uid))
  expect(other.peer.closed).toBe(false)
  other.say('addChannel', 'one more')
  expect(other.peer.closed).toBe(true)
})

test('a member who has left a channel hears nothing more there, and can join again', () => {
  const { say, notices, read } = open()
  const tell = () => notices.tell('7', 'chat')
  say('addChannel', '7')
  tell()
  expect(read()).toHaveLength(1)
  say('removeChannel', '7')
  tell()
  expect(read()).toHaveLength(0)
  say('addChannel', '7')
  expect(JSON.parse(read()[0] ?? '')).toHaveLength(2)
})
