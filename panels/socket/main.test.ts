/*
 * Runs the connection page against a fake socket. The mocked `expose` puts the page's functions on
 * `window`, where `call` finds them, and `post` collects its messages in `posted`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { FakeWebSocket } from './testing'

const posted: unknown[] = []
vi.mock('@kit/page', () => ({
  expose: (name: string, step: unknown) => Reflect.set(window, name, step),
  installPageScript() {},
  post: (message: unknown) => posted.push(message),
  whenReady: (listener: () => void) => listener(),
}))
const call = (name: string, ...values: string[]) => Reflect.get(window, name)(...values)
/**
 * A timer fires after the pending promise callbacks, which gives the client time to open its
 * socket.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve))

beforeEach(() => vi.stubGlobal('WebSocket', FakeWebSocket))
afterEach(() => vi.unstubAllGlobals())

test('provides one connection at a time and forwards messages unchanged', async () => {
  await import('./main')
  // There is no client yet, so this has to pass without an error or a message.
  call('subscribe', '/too/early')
  call('connect', 'http://a.lines/market/market-ws')
  await settled()
  const [first] = FakeWebSocket.opened
  first?.accept()
  call('subscribe', '/topic/x')
  first?.receive('MESSAGE\ndestination:/topic/x\nsubscription:sub-0\nmessage-id:1\n\nnot JSON\0')
  call('checkSocket')
  // `splice(0)` also empties the list, so the check at the end sees just what the second
  // connection caused.
  expect(posted.splice(0)).toEqual([
    { action: 'ready' },
    { action: 'connect' },
    { action: 'recive', msg: 'not JSON', topic: '/topic/x' },
  ])

  call('connect', 'http://b.lines/market/market-ws')
  await settled()
  // The replaced connection still delivers a message, which must not reach the page.
  first?.receive('MESSAGE\ndestination:/topic/x\nsubscription:sub-0\nmessage-id:2\n\nlate\0')
  const second = FakeWebSocket.opened.at(-1)
  expect(second?.url).toContain('b.lines')
  second?.onclose?.()
  call('checkSocket')
  expect(posted).toEqual([{ action: 'closed' }])
})
