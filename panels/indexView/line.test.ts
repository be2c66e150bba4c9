import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { openLine } from './line'

/** A web socket whose other side is the test. */
class Wire {
  static opened: Wire[] = []
  static readonly CONNECTING = 0
  static readonly OPEN = 1
  static readonly CLOSED = 3
  readonly sent: string[] = []
  onmessage?: (event: { data: string }) => void
  onclose?: () => void
  onerror?: () => void
  constructor(readonly url: string) {
    Wire.opened.push(this)
  }
  send = (text: string) => void this.sent.push(...(JSON.parse(text) as string[]))
  close() {}
  say = (...frames: string[]) => this.onmessage?.({ data: `a${JSON.stringify(frames)}` })
  accept() {
    this.onmessage?.({ data: 'o' })
    this.say('CONNECTED\nversion:1.1\nheart-beat:0,0\n\n\0')
  }
  /** Topics as they were asked for and given up. */
  get topics() {
    return this.sent.flatMap((frame) =>
      frame.startsWith('SUBSCRIBE')
        ? [/destination:(.*)/.exec(frame)?.[1]]
        : frame.startsWith('UNSUBSCRIBE')
          ? ['-']
          : [],
    )
  }
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('WebSocket', Wire)
  Wire.opened = []
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('a line follows one topic at a time; a lost one comes back after five seconds, however often it is lost', async () => {
  const line = openLine('http://a.lines/market/market-ws')
  const heard: string[] = []
  const missed = vi.fn()
  const follow = (topic: string) => line.follow({ topic, hear: (body) => heard.push(topic + body), missed })
  follow('/btc')
  await vi.advanceTimersByTimeAsync(0)
  const [first] = Wire.opened
  expect(first?.url).toMatch(/^ws:\/\/a\.lines\/market\/market-ws\/\d{1,4}\/\w{8}\/websocket$/)
  first?.accept()
  follow('/eth')
  expect(first?.topics).toEqual(['/btc', '-', '/eth'])
  first?.say('MESSAGE\ndestination:/eth\nsubscription:sub-1\nmessage-id:1\n\n{}\0')
  expect(heard).toEqual(['/eth{}'])
  expect(missed).not.toHaveBeenCalled()

  for (const times of [1, 2]) {
    Wire.opened.at(-1)?.onclose?.()
    await vi.advanceTimersByTimeAsync(4900)
    expect(Wire.opened).toHaveLength(times)
    await vi.advanceTimersByTimeAsync(200)
    expect(Wire.opened).toHaveLength(times + 1)
  }
  Wire.opened.at(-1)?.accept()
  expect(Wire.opened.at(-1)?.topics).toEqual(['/eth'])
  expect(missed).toHaveBeenCalledOnce()
})

test('a phone that wakes up has a new line at once, and a closed line stays closed', async () => {
  const line = openLine('https://a.lines/swap/swap-ws')
  await vi.advanceTimersByTimeAsync(0)
  Wire.opened[0]?.accept()
  line.reconnect()
  await vi.advanceTimersByTimeAsync(0)
  expect(Wire.opened).toHaveLength(2)
  Wire.opened[1]?.accept()
  line.close()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(Wire.opened).toHaveLength(2)
})
