import { createServer } from 'node:http'
import type { IncomingMessage, ServerResponse } from 'node:http'
import type { AddressInfo, Socket } from 'node:net'
import type { Duplex } from 'node:stream'

export interface Listener {
  port: number
  close(): Promise<void>
}

/** What answers requests and, where there are any, web sockets. */
export type Answering = [
  handle: (request: IncomingMessage, response: ServerResponse) => void,
  upgrade?: (request: IncomingMessage, socket: Duplex, head: Buffer) => void,
]

/** The path and query that are asked for, whatever they hold: "//" alone would name a host, and a bad one. */
export const addressOf = ({ url = '/' }: IncomingMessage) =>
  new URL(`http://exchange/${url.replace(/^\//, '')}`)

/** Port 0 takes a free one. */
export function listen(host: string, port: number, ...[handle, upgrade]: Answering): Promise<Listener> {
  const server = createServer(handle)
  if (upgrade) server.on('upgrade', upgrade)
  const connections = new Set<Socket>()
  server.on('connection', (connection: Socket) => {
    connections.add(connection)
    connection.on('close', () => connections.delete(connection))
    // Between a request for a web socket and its answer nobody else would notice that the line has broken.
    connection.on('error', () => connection.destroy())
  })
  return new Promise((resolve, reject) => {
    server.once('error', reject)
    server.listen(port, host, () => {
      server.off('error', reject)
      resolve({
        port: (server.address() as AddressInfo).port,
        close: () =>
          new Promise((closed) => {
            server.close(() => closed())
            for (const connection of connections) connection.destroy()
          }),
      })
    })
  })
}
