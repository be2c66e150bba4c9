/**
 * Replaces the browser's WebSocket in tests: it records what is sent and lets a test play the
 * server by calling the handlers.
 */
export class FakeWebSocket {
  /**
   * Collects sockets across the tests of a file, so the newest one is `at(-1)`.
   */
  static opened: FakeWebSocket[] = []
  static readonly CONNECTING = 0
  static readonly OPEN = 1
  static readonly CLOSED = 3
  readonly sent: string[] = []
  onmessage?: (event: { data: string }) => void
  onclose?: () => void
  onerror?: () => void
  constructor(readonly url: string) {
    FakeWebSocket.opened.push(this)
  }
  send = (text: string) => void this.sent.push(...(JSON.parse(text) as string[]))
  /**
   * Doesn't call `onclose`; a test does that itself.
   */
  close() {}
  receive = (...frames: string[]) => this.onmessage?.({ data: `a${JSON.stringify(frames)}` })
  /**
   * Opens the SockJS layer first, then answers as the STOMP server, with heartbeats turned off.
   */
  accept() {
    this.onmessage?.({ data: 'o' })
    this.receive('CONNECTED\nversion:1.1\nheart-beat:0,0\n\n\0')
  }
  /** The subscribed topics in their order, with "-" for each unsubscription. */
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
