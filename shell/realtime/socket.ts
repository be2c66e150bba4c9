import { transportAddress } from '@common/backend/markets'
import { waitUntil } from '@common/time/waitUntil'
import { monotonicNow } from '@common/time/monotonicNow'
import { phone, type SocketConnection } from '@kit'
import { type Frame, formatFrame, parseFrames, findHeader, heartbeatFrame } from './stomp'

const heartbeatMs = 10_000
const reconnectDelayMs = 5000

/**
 * Doesn't reconnect by itself: five seconds after a loss it calls the "error" handler, which calls `reconnection()`.
 * Subscriptions are sent again under their old ids. A closed socket stays closed.
 */
export class socket {
  socketStatus = false
  private socketInstance?: SocketConnection
  private isClosed = false
  private subscriptionCount = 0
  private readonly subscribeList = new Map<string, { id: string; callback: (body: string) => void }>()
  private readonly handlers: Partial<Record<'error' | 'loss', () => void>> = {}
  private openListeners: (() => void)[] = []
  private lastMessageAt = 0
  private reconnectTimer?: ReturnType<typeof setTimeout>
  private heartbeatTimer?: ReturnType<typeof setInterval>
  private stopSilenceCheck?: () => void

  constructor(readonly url: string) {}

  /** Resolves once a connection is open, even if this attempt fails and a later one succeeds. */
  connect(): Promise<true> {
    if (this.socketStatus) return Promise.resolve(true)
    if (!this.socketInstance && !this.isClosed) this.open()
    return new Promise((resolve) => this.openListeners.push(() => resolve(true)))
  }

  reconnection(): void {
    void this.connect()
  }

  /** Subscribing to a topic again keeps its id and replaces the callback. */
  subscribe(topic: string, callback: (body: string) => void): string {
    const existing = this.subscribeList.get(topic)
    const id = existing?.id ?? `sub-${++this.subscriptionCount}`
    this.subscribeList.set(topic, { id, callback })
    if (!existing) this.send('SUBSCRIBE', { id, destination: topic })
    return id
  }

  unsubscribe(id: string): void {
    this.send('UNSUBSCRIBE', { id })
    for (const [topic, subscription] of this.subscribeList)
      if (subscription.id === id) this.subscribeList.delete(topic)
  }

  /** Sets or replaces the handler. "loss" is called at once, "error" when it is time to reconnect. */
  on(eventName: 'error' | 'loss', callback: () => void): void {
    this.handlers[eventName] = callback
  }

  off(eventName: 'error' | 'loss'): void {
    delete this.handlers[eventName]
  }

  close(): void {
    this.isClosed = true
    this.openListeners = []
    this.disconnect()
  }

  private open(): void {
    clearTimeout(this.reconnectTimer)
    // Events of an earlier connection are ignored.
    const ifCurrent =
      <Args extends unknown[]>(handler: (...args: Args) => void) =>
      (...args: Args) => {
        if (this.socketInstance === connection) handler(...args)
      }
    const connection: SocketConnection = phone.sockets.open(transportAddress(this.url), {
      open: ifCurrent(() => this.handleOpen()),
      message: ifCurrent((text: string) => this.handleMessage(text)),
      close: ifCurrent(() => this.handleLoss()),
    })
    this.socketInstance = connection
    // Until the server names its interval, ours also limits a connection attempt that hangs.
    this.watchSilence(heartbeatMs)
  }

  private handleOpen(): void {
    this.socketStatus = true
    this.send('CONNECT', { 'accept-version': '1.1,1.0', 'heart-beat': `${heartbeatMs},${heartbeatMs}` })
    for (const [destination, { id }] of this.subscribeList) this.send('SUBSCRIBE', { id, destination })
    for (const notify of this.openListeners.splice(0)) notify()
  }

  private send(command: string, headers: Record<string, string>): void {
    if (this.socketStatus) this.socketInstance?.send(formatFrame(command, headers))
  }

  private handleMessage(message: string): void {
    this.lastMessageAt = monotonicNow()
    for (const frame of parseFrames(message)) {
      if (this.isClosed) return // by the callback of an earlier frame
      if (frame.command === 'MESSAGE')
        this.subscribeList.get(findHeader(frame, 'destination'))?.callback(frame.body)
      if (frame.command === 'CONNECTED') this.setHeartbeats(frame)
    }
  }

  /** The server names the interval that it offers and the one that it requests; 0 means none. */
  private setHeartbeats(frame: Frame): void {
    const [offeredMs = 0, requestedMs = 0] = findHeader(frame, 'heart-beat').split(',').map(Number)
    this.watchSilence(offeredMs && Math.max(offeredMs, heartbeatMs))
    clearInterval(this.heartbeatTimer)
    if (requestedMs)
      this.heartbeatTimer = setInterval(
        () => this.socketInstance?.send(heartbeatFrame),
        Math.max(requestedMs, heartbeatMs),
      )
  }

  /** Three missed heartbeats are a loss: old prices must not pass for live ones. */
  private watchSilence(intervalMs: number): void {
    this.lastMessageAt = monotonicNow()
    this.stopSilenceCheck?.()
    const check = () => {
      const deadline = this.lastMessageAt + 3 * intervalMs
      if (monotonicNow() < deadline) this.stopSilenceCheck = waitUntil(deadline, check)
      else this.handleLoss()
    }
    if (intervalMs) check()
  }

  private handleLoss(): void {
    this.disconnect()
    this.reconnectTimer = setTimeout(() => this.handlers.error?.(), reconnectDelayMs)
    this.handlers.loss?.()
  }

  private disconnect(): void {
    const connection = this.socketInstance
    this.socketInstance = undefined
    this.socketStatus = false
    clearTimeout(this.reconnectTimer)
    clearInterval(this.heartbeatTimer)
    this.stopSilenceCheck?.()
    connection?.close()
  }
}
