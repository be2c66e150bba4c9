import { c2cSocketPath, noticeChannels } from '@common/backend/c2cSocket'
import { expect, test } from 'vitest'
import type { Member } from '../frame/frame'
import { frameForTests } from '../frame/testing'
import { openChannels } from './channels'
import { openNotices } from './notices'

/** The token of member 7 is "T7", as long as his session lasts. */
function open() {
  const { context, connect } = frameForTests()
  const sessions = new Set(['T7', 'T8'])
  const memberOf = (token = '') =>
    sessions.has(token) ? ({ user: { uid: token.slice(1) } } as Member) : undefined
  const notices = openNotices(context, openChannels(context, memberOf))
  const socket = connect(c2cSocketPath)
  const say = (event: string, fromUid: string, token?: string) =>
    socket.sayRaw(JSON.stringify({ event, channel: noticeChannels.chat, fromUid, token }))
  return { ...socket, say, notices, sessions }
}

test('only the member himself hears what is for him, and only while his session lasts', () => {
  const { say, notices, read, sessions, peer } = open()
  const heard = () => {
    notices.tell('7', 'chat')
    return read().length
  }
  say('addChannel', '7')
  say('addChannel', '7', 'T8')
  expect(heard()).toBe(0)
  say('addChannel', '7', 'T7')
  expect(heard()).toBe(2) // what he has missed, and this one
  sessions.delete('T7')
  expect(heard()).toBe(0)
  say('addChannel', '8', 'T8') // whoever had his session has one of his own
  expect([heard(), peer.closed]).toEqual([0, true])
})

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
  say('addChannel', '7', 'T7')
  tell()
  expect(read()).toHaveLength(1)
  say('removeChannel', '7')
  tell()
  expect(read()).toHaveLength(0)
  say('addChannel', '7')
  expect(JSON.parse(read()[0] ?? '')).toHaveLength(2)
})
