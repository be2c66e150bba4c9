import { effectScope, getCurrentScope, onScopeDispose, type Ref, shallowRef, watch } from 'vue'
import type { ChannelFrame } from './c2cSocket'
import { invalidateReads } from './readRequests'
import { parseJson } from '../records/json'
import { monotonicNow } from '../time/monotonicNow'

/** In ms. */
const pingIntervalMs = 10_000
const reconnectDelayMs = 5000

/** So many unanswered beats are a loss, where the other side answers at all. */
const maxMissedPings = 2

export interface ConnectionOptions {
  /** How this half of the app opens the socket. It says "close" however the connection ends. */
  open(handlers: { open(): void; message(text: string): void; close(): void }): {
    send(text: string): void
    close(): void
  }
  /** Does the member who listens see the screen? Watched: the line doesn't come back to a dark phone. */
  isSeen(): boolean
  /** What joins the channels. Watched: each new connection hears it, and what is added later. */
  channels(): ChannelFrame[]
  hear(message: unknown): void
}

export interface C2cConnection {
  /** Is the exchange at the other end? */
  readonly isLive: Readonly<Ref<boolean>>
  /** False when the exchange hasn't heard it. It isn't said again later. */
  say(frame: ChannelFrame): boolean
  /** Another way leads to the exchange: the connection is gone, even if the socket hasn't said so. */
  renew(): void
  close(): void
}

/**
 * The line of members who trade with each other, for their notices and their chats. Five seconds after a loss it comes back,
 * as long as the member sees the screen. It ends with the component that made it, or when it is closed.
 */
export function openC2cConnection({ open, isSeen, channels, hear }: ConnectionOptions): C2cConnection {
  const isLive = shallowRef(false)
  let connection: ReturnType<typeof open> | undefined
  let comeBack: ReturnType<typeof setTimeout> | undefined
  let pulse: ReturnType<typeof setInterval> | undefined
  let lastBeat = 0
  let unanswered = 0
  let isAnswering = false

  function drop(): void {
    clearTimeout(comeBack)
    clearInterval(pulse)
    comeBack = undefined
    const old = connection
    connection = undefined
    isLive.value = false
    old?.close()
  }

  function lose(): void {
    drop()
    comeBack = setTimeout(connect, reconnectDelayMs)
  }

  function connect(): void {
    drop()
    if (!isSeen()) return
    // What an earlier connection still has to say is nobody's business any more.
    const ifCurrent =
      <Said extends unknown[]>(step: (...said: Said) => void) =>
      (...said: Said) => {
        if (connection === opened) step(...said)
      }
    const opened = open({
      open: ifCurrent(() => (isLive.value = true)),
      message: ifCurrent(take),
      close: ifCurrent(lose),
    })
    connection = opened
    unanswered = 0
    lastBeat = monotonicNow()
    pulse = setInterval(showLife, pingIntervalMs)
  }

  function take(text: string): void {
    unanswered = 0
    const message = parseJson(text)
    if (message === undefined) isAnswering = true
    else {
      invalidateReads()
      hear(message)
    }
  }

  function showLife(): void {
    const hasSlept = monotonicNow() - lastBeat > 2 * pingIntervalMs
    lastBeat = monotonicNow()
    if (hasSlept) return connect()
    // An attempt may hang as well.
    if (!isLive.value || (isAnswering && unanswered >= maxMissedPings)) return lose()
    unanswered++
    connection?.send('{"ping":1}')
  }

  const scope = effectScope(true)
  scope.run(() => {
    const joined = () => (isLive.value ? channels().map((frame) => JSON.stringify(frame)) : [])
    const join = (frames: string[], before: string[] = []) =>
      frames.filter((frame) => !before.includes(frame)).forEach((frame) => connection?.send(frame))
    watch(joined, join, { flush: 'sync' })
    const appear = (isSeenNow: boolean) => void (isSeenNow && !connection && !comeBack && connect())
    watch(isSeen, appear, { flush: 'sync', immediate: true })
  })
  function close(): void {
    scope.stop()
    drop()
  }
  if (getCurrentScope()) onScopeDispose(close)

  return {
    isLive,
    say(frame) {
      if (isLive.value) connection?.send(JSON.stringify(frame))
      return isLive.value
    },
    renew: connect,
    close,
  }
}
