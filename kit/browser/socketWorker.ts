import type { SocketConnection } from '../phone'
import { browserSockets } from './sockets'

/** `id` numbers the connections. */
export type SocketCommand = { id: number } & ({ open: string } | { send: string } | { close: true })
export type SocketEvent = [id: number, event: 'open' | 'message' | 'error' | 'close', text: string]

/** Events are posted in batches, at an interval too short to notice. */
const batchIntervalMs = 30
/** A backlog is posted in parts, so that the app can render in between. */
const maxBatchSize = 200

const connections = new Map<number, SocketConnection>()
let events: SocketEvent[] = []

function queueEvent(...event: SocketEvent): void {
  if (!events.length) setTimeout(postEvents, batchIntervalMs)
  events.push(event)
}

function postEvents(): void {
  for (let first = 0; first < events.length; first += maxBatchSize)
    postMessage(events.slice(first, first + maxBatchSize))
  events = []
}

addEventListener('message', ({ data }: MessageEvent<SocketCommand>) => {
  const { id } = data
  if ('open' in data) {
    const connection = browserSockets.open(data.open, {
      open: () => queueEvent(id, 'open', ''),
      message: (text) => queueEvent(id, 'message', text),
      error: () => queueEvent(id, 'error', ''),
      close: () => {
        connections.delete(id)
        queueEvent(id, 'close', '')
      },
    })
    connections.set(id, connection)
  } else if ('send' in data) connections.get(id)?.send(data.send)
  else connections.get(id)?.close()
})
