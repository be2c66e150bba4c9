import type { Duplex } from 'node:stream'
import type { WebSocket } from 'ws'
import type { SocketPeer } from './context'

/** A client that stops reading is disconnected at this many buffered bytes. */
const maxBufferedBytes = 16 * 1024 * 1024

/** Packed messages go directly to the network socket. An error in a handler closes only this connection. */
export const createPeer = (
  socket: WebSocket,
  rawSocket: Duplex,
  isMute: () => boolean,
  onError: (error: unknown) => void,
): SocketPeer => ({
  get bufferedBytes() {
    return socket.bufferedAmount
  },
  send(text) {
    if (isMute()) return
    if (socket.bufferedAmount > maxBufferedBytes) socket.terminate()
    else if (socket.readyState !== socket.OPEN) return
    else if (typeof text === 'string') socket.send(text, { compress: false })
    else rawSocket.write(text.encode(socket.extensions.includes('permessage-deflate')))
  },
  close: (code, reason) => socket.close(code, reason),
  onMessage: (listener) =>
    void socket.on('message', (data) => {
      try {
        listener(String(data))
      } catch (error) {
        onError(error)
        socket.terminate()
      }
    }),
  onClose: (listener) => void socket.on('close', listener),
})
