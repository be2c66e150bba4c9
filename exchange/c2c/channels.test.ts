/*
 * Checks the rules of the socket channels through the notices that are sent over them. Each test
 * opens its own connection on a fresh test context, sends raw join and leave messages as a client
 * would, and then looks at what arrived or whether the connection was closed. Sessions are a plain
 * set of tokens, so a test ends one by deleting its token.
 */
import { c2cSocketPath, noticeChannels } from '@common/backend/c2cSocket'
import { expect, test } from 'vitest'
import type { Member } from '../core/context'
import { testContext } from '../core/testing'
import { createChannels } from './channels'
import { createNotices } from './notices'

/** Member 7 has the token "T7". */
function open() {
  const { context, connect } = testContext()
  const sessions = new Set(['T7', 'T8'])
  // The uid is whatever follows the first character, so "T8" belongs to member 8. The set is read
  // on each call, so a deleted token fails at once.
  const memberOf = (token = '') =>
    sessions.has(token) ? ({ user: { uid: token.slice(1) } } as Member) : undefined
  const notices = createNotices(context, createChannels(context, memberOf))
  const socket = connect(c2cSocketPath)
  const send = (event: string, fromUid: string, token?: string) =>
    socket.sayRaw(JSON.stringify({ event, channel: noticeChannels.chat, fromUid, token }))
  return { ...socket, send, notices, sessions }
}

test('sends notices only to their member, and only while the session lasts', () => {
  const { send, notices, read, sessions, peer } = open()
  // Sends one more notice and counts what has arrived since the last read, so each call also
  // changes the state for the next.
  const countMessages = () => {
    notices.notify('7', 'chat')
    return read().length
  }
  send('addChannel', '7')
  // A live session, but of member 8, so it does not open the channel of member 7.
  send('addChannel', '7', 'T8')
  expect(countMessages()).toBe(0)
  send('addChannel', '7', 'T7')
  expect(countMessages()).toBe(2) // the missed notice and this one
  sessions.delete('T7')
  expect(countMessages()).toBe(0)
  send('addChannel', '8', 'T8') // the same connection with another member's session
  expect([countMessages(), peer.closed]).toEqual([0, true])
})

test('disconnects a client that joins with overlong names or too many of them', () => {
  const one = open()
  // One name beyond the limit of 64 characters is enough, even without a session.
  one.send('addChannel', 'x'.repeat(60_000))
  expect(one.peer.closed).toBe(true)

  const other = open()
  // These joins carry no token, yet they count. Uids 0 to 199 make exactly 200 names, which is
  // still allowed; the next one is too many.
  for (let uid = 0; uid < 200; uid++) other.send('addChannel', String(uid))
  expect(other.peer.closed).toBe(false)
  other.send('addChannel', 'one more')
  expect(other.peer.closed).toBe(true)
})

test('stops sending to a channel that the member has left, until they join again', () => {
  const { send, notices, read } = open()
  const notify = () => notices.notify('7', 'chat')
  send('addChannel', '7', 'T7')
  notify()
  expect(read()).toHaveLength(1)
  send('removeChannel', '7')
  notify()
  expect(read()).toHaveLength(0)
  // No token is needed this time, as the connection remembers its owner. The history comes as one
  // message holding both notices, including the one sent while the member was away.
  send('addChannel', '7')
  expect(JSON.parse(read()[0] ?? '')).toHaveLength(2)
})
