/*
 * Starts an HTTP server and returns its actual port with a way to stop it. Open connections are
 * tracked from the start, because `close` has to end them itself.
 */
import { createServer } from 'node:http'
import type { IncomingMessage, ServerResponse } from 'node:http'
import type { AddressInfo, Socket } from 'node:net'
import type { Duplex } from 'node:stream'

export interface Listener {
  port: number
  close(): Promise<void>
}

export type ServerHandlers = [
  handle: (request: IncomingMessage, response: ServerResponse) => void,
  upgrade?: (request: IncomingMessage, socket: Duplex, head: Buffer) => void,
]

/** Removes the first slash, because "//" would start a host name. */
export const parseUrl = ({ url = '/' }: IncomingMessage) =>
  new URL(`http://exchange/${url.replace(/^\//, '')}`)

/** Port 0 picks a free one. */
export function listen(host: string, port: number, ...[handle, upgrade]: ServerHandlers): Promise<Listener> {
  const server = createServer(handle)
  if (upgrade) server.on('upgrade', upgrade)
  const connections = new Set<Socket>()
  server.on('connection', (connection: Socket) => {
    connections.add(connection)
    connection.on('close', () => connections.delete(connection))
    // Errors during a WebSocket handshake would otherwise be unhandled.
    connection.on('error', () => connection.destroy())
  })
  return new Promise((resolve, reject) => {
    // Rejects if the server can't start, for example because the port is taken. Once it listens,
    // the promise is settled and the listener is removed.
    server.once('error', reject)
    server.listen(port, host, () => {
      server.off('error', reject)
      resolve({
        port: (server.address() as AddressInfo).port,
        // `server.close` accepts no new connections but waits for the open ones. WebSockets could
        // hold it up indefinitely, so they are destroyed.
        close: () =>
          new Promise((closed) => {
            server.close(() => closed())
            for (const connection of connections) connection.destroy()
          }),
      })
    })
  })
}
