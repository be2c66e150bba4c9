import type { SocketConnection, SocketHandlers, Sockets } from '../phone'

/** Web sockets on the calling thread. */
export const browserSockets: Sockets = { open: openSocket }

function openSocket(address: string, handlers: SocketHandlers): SocketConnection {
  let socket: WebSocket | undefined
  let isClosed = false

  // On a dead network the browser takes minutes to confirm a close, so the caller gets the event at once.
  const close = () => {
    if (isClosed) return
    isClosed = true
    socket?.close()
    handlers.close?.()
  }
  const fail = () => {
    if (isClosed) return
    handlers.error?.()
    close()
  }

  try {
    socket = new WebSocket(address)
    socket.onopen = () => void (isClosed || handlers.open?.())
    socket.onmessage = ({ data }) => void (isClosed || typeof data !== 'string' || handlers.message?.(data))
    socket.onerror = fail
    socket.onclose = close
  } catch {
    queueMicrotask(fail) // invalid address; the caller first gets its connection
  }

  return {
    get isOpen() {
      return !isClosed && socket?.readyState === WebSocket.OPEN
    },
    send: (text) => void (socket?.readyState === WebSocket.OPEN && socket.send(text)),
    close,
  }
}
