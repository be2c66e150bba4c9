import { transportAddress } from '@common/backend/markets'
import type { IStompSocket } from '@stomp/stompjs'

/**
 * A connection that carries texts as SockJS does: in lists, behind one letter for the kind of message. To its owner it
 * is a plain web socket, except that it is closed as soon as he closes it: on a dead line the browser takes
 * minutes to confirm.
 */
export function openSockJs(endpoint: string): IStompSocket {
  const socket = new WebSocket(transportAddress(endpoint))
  let state: number = WebSocket.CONNECTING

  function end(event?: CloseEvent): void {
    if (state === WebSocket.CLOSED) return
    state = WebSocket.CLOSED
    socket.close()
    line.onclose?.(event)
  }
  const line: IStompSocket = {
    url: endpoint,
    get readyState() {
      return state
    },
    onopen: null,
    onmessage: null,
    onerror: null,
    onclose: null,
    send: (text) => socket.send(JSON.stringify([text])),
    close: () => end(),
    terminate: () => end(),
  }

  socket.onmessage = ({ data }) => {
    if (state === WebSocket.CLOSED || typeof data !== 'string') return
    if (data.startsWith('o')) {
      state = WebSocket.OPEN
      line.onopen?.()
    } else if (data.startsWith('a')) {
      for (const text of JSON.parse(data.slice(1)) as string[]) {
        if (state !== WebSocket.OPEN) return // its owner has closed it at the text before
        line.onmessage?.({ data: text })
      }
    } else if (data.startsWith('c')) end()
  }
  socket.onerror = (event) => line.onerror?.(event)
  socket.onclose = end
  return line
}
