/*
 * Checks that closing a socket from its own `onmessage` drops the remaining texts of the same
 * frame.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { openSockJs } from './sockjs'
import { FakeWebSocket } from './testing'

afterEach(() => vi.unstubAllGlobals())

test('delivers nothing after a close in the middle of a message', () => {
  vi.stubGlobal('WebSocket', FakeWebSocket)
  const socket = openSockJs('http://a.lines/market/market-ws')
  const received: unknown[] = []
  socket.onmessage = ({ data }) => {
    received.push(data)
    socket.close()
  }
  // Texts are passed on only after this opening frame.
  FakeWebSocket.opened.at(-1)?.onmessage?.({ data: 'o' })
  // Both texts arrive in one frame, `a["first","second"]`.
  FakeWebSocket.opened.at(-1)?.receive('first', 'second')
  expect(received).toEqual(['first'])
})
