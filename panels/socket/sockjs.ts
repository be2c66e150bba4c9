import { transportAddress } from '@common/backend/markets'
import type { IStompSocket } from '@stomp/stompjs'

/**
 * Opens a socket that speaks the SockJS framing: lists of texts after one letter for the type. Unlike a plain web socket it
 * is closed at once: on a dead connection the browser takes minutes to confirm.
 */
export function openSockJs(endpoint: string): IStompSocket {
  const socket = new WebSocket(transportAddress(endpoint))
  let state: number = WebSocket.CONNECTING

  function handleClose(event?: CloseEvent): void {
    if (state === WebSocket.CLOSED) return
    state = WebSocket.CLOSED
    socket.close()
    stompSocket.onclose?.(event)
  }
  const stompSocket: IStompSocket = {
    url: endpoint,
    get readyState() {
      return state
    },
    onopen: null,
    onmessage: null,
    onerror: null,
    onclose: null,
    send: (text) => socket.send(JSON.stringify([text])),
    close: () => handleClose(),
    terminate: () => handleClose(),
  }

  socket.onmessage = ({ data }) => {
    if (state === WebSocket.CLOSED || typeof data !== 'string') return
    if (data.startsWith('o')) {
      state = WebSocket.OPEN
      stompSocket.onopen?.()
    } else if (data.startsWith('a')) {
      for (const text of JSON.parse(data.slice(1)) as string[]) {
        if (state !== WebSocket.OPEN) return // closed while handling the previous text
        stompSocket.onmessage?.({ data: text })
      }
    } else if (data.startsWith('c')) handleClose()
  }
  socket.onerror = (event) => stompSocket.onerror?.(event)
  socket.onclose = handleClose
  return stompSocket
}
