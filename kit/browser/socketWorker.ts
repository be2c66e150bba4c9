import type { SocketConnection } from '../phone'
import { browserSockets } from './sockets'

/** What the app wants of a connection, by its number. */
export type SocketCommand = { id: number } & ({ open: string } | { send: string } | { close: true })
/** What a connection has to say. */
export type SocketEvent = [id: number, event: 'open' | 'message' | 'error' | 'close', text: string]

/** So long, in ms, the news of all connections gather: shorter than the eye sees. */
const pause = 30
/** After a halt, what has piled up goes out in pieces, so that the app can draw in between. */
const most = 200

const connections = new Map<number, SocketConnection>()
let news: SocketEvent[] = []

function tell(...item: SocketEvent): void {
  if (!news.length) setTimeout(handOver, pause)
  news.push(item)
}

function handOver(): void {
  for (let first = 0; first < news.length; first += most) postMessage(news.slice(first, first + most))
  news = []
}

addEventListener('message', ({ data }: MessageEvent<SocketCommand>) => {
  const { id } = data
  if ('open' in data) {
    const connection = browserSockets.open(data.open, {
      open: () => tell(id, 'open', ''),
      message: (text) => tell(id, 'message', text),
      error: () => tell(id, 'error', ''),
      close: () => {
        connections.delete(id)
        tell(id, 'close', '')
      },
    })
    connections.set(id, connection)
  } else if ('send' in data) connections.get(id)?.send(data.send)
  else connections.get(id)?.close()
})
