/*
 * Tests both socket implementations without a network. `FakeSocket` replaces the global
 * `WebSocket` and keeps its newest instance, so a test can fire the browser's callbacks by hand
 * and compare the recorded events. The worker variant gets a fake `Worker` in the same way.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { browserSockets } from './sockets'
import { workerSockets } from './workerSockets'

class FakeSocket {
  static latest: FakeSocket
  readyState = 0
  onopen = () => {}
  onmessage: (event: { data: unknown }) => void = () => {}
  onerror = () => {}
  onclose = () => {}
  send = vi.fn()
  close = vi.fn()
  constructor(address: string) {
    // Throwing here sends `openSocket` into its `catch` branch, before `latest` changes.
    if (!address.startsWith('ws')) throw new SyntaxError('not a socket')
    FakeSocket.latest = this
  }
}

// `openSocket` compares `readyState` with `WebSocket.OPEN`, so the stub needs that constant too.
beforeEach(() => vi.stubGlobal('WebSocket', Object.assign(FakeSocket, { OPEN: 1 })))
afterEach(() => vi.unstubAllGlobals())

function open(address = 'ws://localhost') {
  const events: string[] = []
  const socket = browserSockets.open(address, {
    open: () => events.push('open'),
    message: (text) => events.push(text),
    error: () => events.push('error'),
    close: () => events.push('close'),
  })
  return { socket, events }
}

test('reports a broken connection once: an error, then a close', () => {
  const { events } = open()
  FakeSocket.latest.onopen()
  FakeSocket.latest.onerror()
  FakeSocket.latest.onclose()
  expect(events).toEqual(['open', 'error', 'close'])
})

test('emits no events after a close, even if the browser closes later', () => {
  const { socket, events } = open()
  // This call reports the close itself, so the three later callbacks must add nothing.
  socket.close()
  FakeSocket.latest.onopen()
  FakeSocket.latest.onmessage({ data: 'late' })
  FakeSocket.latest.onclose()
  expect(events).toEqual(['close'])
})

test('reports an error and a close for an invalid address', async () => {
  const { socket, events } = open('nowhere')
  expect(socket.isOpen).toBe(false)
  // The failure is queued as a microtask, after `open` has returned, hence the polling.
  await expect.poll(() => events).toEqual(['error', 'close'])
})

test('closes all connections when the socket worker fails, and starts a new worker for the next one', () => {
  const workers: FakeWorker[] = []
  class FakeWorker {
    onerror = () => {}
    postMessage = vi.fn()
    terminate = vi.fn()
    constructor() {
      workers.push(this)
    }
  }
  vi.stubGlobal('Worker', FakeWorker)
  const sockets = workerSockets()
  // Opens the next socket from within the close event. The failed worker must be dropped by then,
  // or the command for connection 2 would go to it.
  const close = vi.fn(() => sockets.open('ws://again', {}))
  sockets.open('ws://localhost', { close })
  workers[0]?.onerror()
  expect(close).toHaveBeenCalledOnce()
  expect(workers[1]?.postMessage).toHaveBeenCalledWith({ id: 2, open: 'ws://again' })
})
