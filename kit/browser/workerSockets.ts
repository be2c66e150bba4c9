import type { SocketHandlers, Sockets } from '../phone'
import type { SocketEvent, SocketCommand } from './socketWorker'
import { browserSockets } from './sockets'
// Inlined: a separate file could fail to load, and all sockets with it.
import SocketWorker from './socketWorker?worker&inline'

/**
 * Web sockets in a worker, which posts messages in batches: the browser's cost per message would block the main thread at
 * thousands of prices a second.
 */
export function workerSockets(): Sockets {
  if (typeof Worker === 'undefined') return browserSockets
  const listeners = new Map<number, (event: SocketEvent[1], text: string) => void>()
  let current: Worker | undefined
  let lastId = 0

  function startWorker(): Worker {
    const worker = new SocketWorker()
    worker.onmessage = ({ data }: MessageEvent<SocketEvent[]>) => {
      for (const [id, event, text] of data) listeners.get(id)?.(event, text)
    }
    // All connections end with the worker. The next `open` starts a new one.
    worker.onerror = () => {
      worker.terminate()
      current = undefined
      const closeListeners = [...listeners.values()] // a listener may open another connection at once
      for (const notify of closeListeners) notify('close', '')
    }
    return worker
  }

  function open(address: string, handlers: SocketHandlers) {
    const id = ++lastId
    const post = (command: SocketCommand) => (current ??= startWorker()).postMessage(command)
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
    post({ id, open: address })

    return {
      get isOpen() {
        return isOpen
      },
      send: (text: string) => post({ id, send: text }),
      // The caller gets the event at once, as in `browserSockets`.
      close() {
        post({ id, close: true })
        end()
      },
    }
  }

  return { open }
}
