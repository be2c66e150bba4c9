import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { browserSockets } from './sockets'
import { workerSockets } from './workerSockets'

/** A line that does what the test says. */
class Line {
  static latest: Line
  readyState = 0
  onopen = () => {}
  onmessage: (event: { data: unknown }) => void = () => {}
  onerror = () => {}
  onclose = () => {}
  send = vi.fn()
  close = vi.fn()
  constructor(address: string) {
    if (!address.startsWith('ws')) throw new SyntaxError('not a socket')
    Line.latest = this
  }
}

beforeEach(() => vi.stubGlobal('WebSocket', Object.assign(Line, { OPEN: 1 })))
afterEach(() => vi.unstubAllGlobals())

function open(address = 'ws://localhost') {
  const heard: string[] = []
  const socket = browserSockets.open(address, {
    open: () => heard.push('open'),
    message: (text) => heard.push(text),
    error: () => heard.push('error'),
    close: () => heard.push('close'),
  })
  return { socket, heard }
}

test('a broken line is told once: an error, then a close', () => {
  const { heard } = open()
  Line.latest.onopen()
  Line.latest.onerror()
  Line.latest.onclose()
  expect(heard).toEqual(['open', 'error', 'close'])
})

test('after a close nothing more is heard, however long the browser takes', () => {
  const { socket, heard } = open()
  socket.close()
  Line.latest.onopen()
  Line.latest.onmessage({ data: 'late' })
  Line.latest.onclose()
  expect(heard).toEqual(['close'])
})

test('an address that is none fails like a line that is down', async () => {
  const { socket, heard } = open('nowhere')
  expect(socket.isOpen).toBe(false)
  await expect.poll(() => heard).toEqual(['error', 'close'])
})

test('when the thread of the sockets fails, its connections end and the next one has another thread', () => {
  const threads: Thread[] = []
  class Thread {
    onerror = () => {}
    postMessage = vi.fn()
    terminate = vi.fn()
    constructor() {
      threads.push(this)
    }
  }
  vi.stubGlobal('Worker', Thread)
  const sockets = workerSockets()
  const close = vi.fn(() => sockets.open('ws://again', {}))
  sockets.open('ws://localhost', { close })
  threads[0]?.onerror()
  expect(close).toHaveBeenCalledOnce()
  expect(threads[1]?.postMessage).toHaveBeenCalledWith({ id: 2, open: 'ws://again' })
})
