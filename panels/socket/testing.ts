/** A web socket whose other side is the test. */
export class Wire {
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
