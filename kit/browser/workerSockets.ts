import type { SocketHandlers, Sockets } from '../phone'
import type { SocketEvent, SocketCommand } from './socketWorker'
import { browserSockets } from './sockets'
// A file of its own could get lost, and all sockets with it.
import SocketThread from './socketWorker?worker&inline'

/**
 * Web sockets on a thread of their own. A browser spends far more on the arrival of a message than the app on reading
 * it; with thousands of prices a second that would keep the thread busy that scrolls and answers taps. Here they
 * arrive by the dozen.
 */
export function workerSockets(): Sockets {
  if (typeof Worker === 'undefined') return browserSockets
  const listeners = new Map<number, (event: SocketEvent[1], text: string) => void>()
  let thread: Worker | undefined
  let lastId = 0

  function start(): Worker {
    const worker = new SocketThread()
    worker.onmessage = ({ data }: MessageEvent<SocketEvent[]>) => {
      for (const [id, event, text] of data) listeners.get(id)?.(event, text)
    }
    // A thread that fails takes its connections along. The next one starts it anew.
    worker.onerror = () => {
      worker.terminate()
      thread = undefined
      const ended = [...listeners.values()] // a listener that hears of it may open another at once
      for (const tell of ended) tell('close', '')
    }
    return worker
  }

  function open(address: string, handlers: SocketHandlers) {
    const id = ++lastId
    const order = (wish: SocketCommand) => (thread ??= start()).postMessage(wish)
    let isOpen = false

    const end = () => {
      isOpen = false
      if (listeners.delete(id)) handlers.close?.()
    }
    listeners.set(id, (event, text) => {
      if (event === 'message') return handlers.message?.(text)
      if (event === 'close') return end()
      isOpen = event === 'open'
      handlers[event]?.()
    })
    order({ id, open: address })

    return {
      get isOpen() {
        return isOpen
      },
      send: (text: string) => order({ id, send: text }),
      // The caller is done at once, and hears nothing of that connection any more.
      close() {
        order({ id, close: true })
        end()
      },
    }
  }

  return { open }
}
