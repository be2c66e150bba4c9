import { effectScope, getCurrentScope, onScopeDispose, type Ref, shallowRef, watch } from 'vue'
import type { ChannelFrame } from './c2cSocket'
import { invalidateReads } from './readRequests'
import { parseJson } from '../records/json'
import { monotonicNow } from '../time/monotonicNow'

const pingIntervalMs = 10_000
const reconnectDelayMs = 5000
/** Only counts once the other side has answered a ping. Some servers never do. */
const maxMissedPings = 2

export interface ConnectionOptions {
  open(handlers: { open(): void; message(text: string): void; close(): void }): {
    send(text: string): void
    close(): void
  }
  /** Reactive. The connection is only restored while the page is visible. */
  isSeen(): boolean
  /** Reactive. Sent on each new connection, and when a channel is added. */
  channels(): ChannelFrame[]
  onMessage(message: unknown): void
}

export interface C2cConnection {
  readonly isLive: Readonly<Ref<boolean>>
  /** Returns false while there is no connection. The frame is lost then. */
  send(frame: ChannelFrame): boolean
  /** Replaces the connection. Call it after a change of the network or the line, which a socket may not notice. */
  renew(): void
  close(): void
}

/**
 * Opens the connection for C2C notices and chats, and restores it after a loss. It closes with the component that has opened
 * it.
 */
export function openC2cConnection({ open, isSeen, channels, onMessage }: ConnectionOptions): C2cConnection {
  const isLive = shallowRef(false)
  let socket: ReturnType<typeof open> | undefined
  let reconnectTimer: ReturnType<typeof setTimeout> | undefined
  let pingTimer: ReturnType<typeof setInterval> | undefined
  let lastPingAt = 0
  let missedPings = 0
  let answersPings = false

  function disconnect(): void {
    clearTimeout(reconnectTimer)
    clearInterval(pingTimer)
    reconnectTimer = undefined
    const oldSocket = socket
    socket = undefined
    isLive.value = false
    oldSocket?.close()
  }

  function reconnectLater(): void {
    disconnect()
    reconnectTimer = setTimeout(connect, reconnectDelayMs)
  }

  function connect(): void {
    disconnect()
    if (!isSeen()) return
    const ifCurrent =
      <Arguments extends unknown[]>(handler: (...args: Arguments) => void) =>
      (...args: Arguments) => {
        if (socket === newSocket) handler(...args)
      }
    const newSocket = open({
      open: ifCurrent(() => (isLive.value = true)),
      message: ifCurrent(handleMessage),
      close: ifCurrent(reconnectLater),
    })
    socket = newSocket
    missedPings = 0
    lastPingAt = monotonicNow()
    pingTimer = setInterval(ping, pingIntervalMs)
  }

  function handleMessage(text: string): void {
    missedPings = 0
    const message = parseJson(text)
    // The answer to a ping is no JSON.
    if (message === undefined) answersPings = true
    else {
      invalidateReads()
      onMessage(message)
    }
  }

  function ping(): void {
    const hasPhoneSlept = monotonicNow() - lastPingAt > 2 * pingIntervalMs
    lastPingAt = monotonicNow()
    if (hasPhoneSlept) return connect()
    const isStillConnecting = !isLive.value
    if (isStillConnecting || (answersPings && missedPings >= maxMissedPings)) return reconnectLater()
    missedPings++
    socket?.send('{"ping":1}')
  }

  const scope = effectScope(true)
  scope.run(() => {
    const joinFrames = () => (isLive.value ? channels().map((frame) => JSON.stringify(frame)) : [])
    const join = (frames: string[], joined: string[] = []) =>
      frames.filter((frame) => !joined.includes(frame)).forEach((frame) => socket?.send(frame))
    watch(joinFrames, join, { flush: 'sync' })
    const connectIfVisible = (isVisible: boolean) =>
      void (isVisible && !socket && !reconnectTimer && connect())
    watch(isSeen, connectIfVisible, { flush: 'sync', immediate: true })
  })
  function close(): void {
    scope.stop()
    disconnect()
  }
  if (getCurrentScope()) onScopeDispose(close)

  return {
    isLive,
    send(frame) {
      if (isLive.value) socket?.send(JSON.stringify(frame))
      return isLive.value
    },
    renew: connect,
    close,
  }
}
