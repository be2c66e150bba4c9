import type { Duplex } from 'node:stream'
import type { WebSocket } from 'ws'
import type { SocketPeer } from './frame'

/** A client that has stopped reading is cut off before its unread messages fill the memory. */
const mostUnread = 16 * 1024 * 1024

/**
 * A client at his socket, and at the line below it, which takes what is packed already. A message that nobody has
 * foreseen costs its sender the connection, and nobody else anything.
 */
export const peerOf = (
  socket: WebSocket,
  line: Duplex,
  isMute: () => boolean,
  tell: (error: unknown) => void,
): SocketPeer => ({
  get waiting() {
    return socket.bufferedAmount
  },
  send(text) {
    if (isMute()) return
    if (socket.bufferedAmount > mostUnread) socket.terminate()
    else if (socket.readyState !== socket.OPEN) return
    else if (typeof text === 'string') socket.send(text, { compress: false })
    else line.write(text.context(socket.extensions.includes('permessage-deflate')))
  },
  close: (code, reason) => socket.close(code, reason),
  onMessage: (listener) =>
    void socket.on('message', (data) => {
      try {
        listener(String(data))
      } catch (error) {
        tell(error)
        socket.terminate()
      }
    }),
  onClose: (listener) => void socket.on('close', listener),
})
