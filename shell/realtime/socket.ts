import { transportAddress } from '@common/backend/markets'
import { waitUntil } from '@common/time/waitUntil'
import { monotonicNow } from '@common/time/monotonicNow'
import { phone, type SocketConnection } from '@kit'
import { type Frame, frameText, framesOf, headerOf, heartBeat } from './stomp'

/** How often both sides offer a sign of life, in milliseconds. */
const heartbeatMs = 10_000
const reconnectDelayMs = 5000

/**
 * A market socket. It tells a loss at once, but doesn't reconnect by itself: five seconds later it calls its "error"
 * handler, which asks for `reconnection()`. Subscriptions outlive the loss and go out again under their old ids. A
 * closed socket stays closed and calls nobody.
 */
export class socket {
  /** Is the connection open? */
  socketStatus = false
  private socketInstance?: SocketConnection
  private isClosed = false
  private count = 0
  /** By topic, in the order of subscription. */
  private readonly subscribeList = new Map<string, { id: string; callback: (body: string) => void }>()
  private readonly handlers: Partial<Record<'error' | 'loss', () => void>> = {}
  private opened: (() => void)[] = []
  private lastHeard = 0
  private loss?: ReturnType<typeof setTimeout>
  private pulse?: ReturnType<typeof setInterval>
  private stopWatch?: () => void

  constructor(readonly url: string) {}

  /** Settles once a connection is open, be it a later one than this attempt. */
  connect(): Promise<true> {
    if (this.socketStatus) return Promise.resolve(true)
    if (!this.socketInstance && !this.isClosed) this.open()
    return new Promise((resolve) => this.opened.push(() => resolve(true)))
  }

  reconnection(): void {
    void this.connect()
  }

  /** A topic that is subscribed already keeps its id and only gets the new callback. */
  subscribe(topic: string, callback: (body: string) => void): string {
    const known = this.subscribeList.get(topic)
    const id = known?.id ?? `sub-${++this.count}`
    this.subscribeList.set(topic, { id, callback })
    if (!known) this.send('SUBSCRIBE', { id, destination: topic })
    return id
  }

  unsubscribe(id: string): void {
    this.send('UNSUBSCRIBE', { id })
    for (const [topic, subscription] of this.subscribeList)
      if (subscription.id === id) this.subscribeList.delete(topic)
  }

  /** Sets or replaces the handler. "loss" comes at once, "error" when it is time to come back. */
  on(eventName: 'error' | 'loss', callback: () => void): void {
    this.handlers[eventName] = callback
  }

  off(eventName: 'error' | 'loss'): void {
    delete this.handlers[eventName]
  }

  close(): void {
    this.isClosed = true
    this.opened = []
    this.drop()
  }

  private open(): void {
    clearTimeout(this.loss)
    // What an earlier connection still has to say is nobody's business any more.
    const ifCurrent =
      <Said extends unknown[]>(hear: (...said: Said) => void) =>
      (...said: Said) => {
        if (this.socketInstance === connection) hear(...said)
      }
    const connection: SocketConnection = phone.sockets.open(transportAddress(this.url), {
      open: ifCurrent(() => this.greet()),
      message: ifCurrent((text: string) => this.hear(text)),
      close: ifCurrent(() => this.lose()),
    })
    this.socketInstance = connection
    // Until the other side has said how often it speaks, our own offer holds: an attempt may hang as well.
    this.expectSignsOfLife(heartbeatMs)
  }

  private greet(): void {
    this.socketStatus = true
    this.send('CONNECT', { 'accept-version': '1.1,1.0', 'heart-beat': `${heartbeatMs},${heartbeatMs}` })
    for (const [destination, { id }] of this.subscribeList) this.send('SUBSCRIBE', { id, destination })
    for (const tell of this.opened.splice(0)) tell()
  }

  private send(command: string, headers: Record<string, string>): void {
    if (this.socketStatus) this.socketInstance?.send(frameText(command, headers))
  }

  private hear(message: string): void {
    this.lastHeard = monotonicNow()
    for (const frame of framesOf(message)) {
      if (this.isClosed) return // by the listener that heard the frame before
      if (frame.command === 'MESSAGE')
        this.subscribeList.get(headerOf(frame, 'destination'))?.callback(frame.body)
      if (frame.command === 'CONNECTED') this.agreeOnHeartBeats(frame)
    }
  }

  /** The other side names what it can send and what it wants; 0 is nothing. */
  private agreeOnHeartBeats(frame: Frame): void {
    const [sends = 0, wants = 0] = headerOf(frame, 'heart-beat').split(',').map(Number)
    this.expectSignsOfLife(sends && Math.max(sends, heartbeatMs))
    clearInterval(this.pulse)
    if (wants)
      this.pulse = setInterval(() => this.socketInstance?.send(heartBeat), Math.max(wants, heartbeatMs))
  }

  /** Old prices must not pass for live ones: three beats of silence are a loss. */
  private expectSignsOfLife(every: number): void {
    this.lastHeard = monotonicNow()
    this.stopWatch?.()
    const look = () => {
      const end = this.lastHeard + 3 * every
      if (monotonicNow() < end) this.stopWatch = waitUntil(end, look)
      else this.lose()
    }
    if (every) look()
  }

  private lose(): void {
    this.drop()
    this.loss = setTimeout(() => this.handlers.error?.(), reconnectDelayMs)
    this.handlers.loss?.()
  }

  private drop(): void {
    const connection = this.socketInstance
    this.socketInstance = undefined
    this.socketStatus = false
    clearTimeout(this.loss)
    clearInterval(this.pulse)
    this.stopWatch?.()
    connection?.close()
  }
}
