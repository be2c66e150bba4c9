import { once } from 'node:events'
import { connect, createServer, type AddressInfo, type Socket } from 'node:net'
import { setTimeout as wait } from 'node:timers/promises'

export interface SlowLine {
  /** Where a browser finds it as its proxy. */
  address: string
  /** So many have come to the phone. */
  readonly bytes: number
  stop(): void
}

/** Bytes a second to the phone, over all its connections together: 400 kbit/s. */
const pace = 50_000
const packet = 1400

/**
 * A slow line for everything that a phone asks of this machine, as a SOCKS proxy. What the browser itself slows down on
 * demand are its requests, and not its sockets.
 */
export async function openSlowLine(): Promise<SlowLine> {
  const sockets = new Set<Socket>()
  let bytes = 0
  /** When all that has been taken will have arrived. */
  let free = 0

  async function bring(piece: Buffer, phone: Socket): Promise<void> {
    for (let at = 0; at < piece.length; at += packet) {
      const part = piece.subarray(at, at + packet)
      free = Math.max(free, performance.now()) + (part.length / pace) * 1000
      await wait(free - performance.now())
      bytes += part.length
      phone.write(part)
    }
  }

  // The browser also calls other servers, which aren't here.
  const server = createServer((phone) => void lead(keep(phone)).catch(() => phone.destroy()))

  async function lead(phone: Socket): Promise<void> {
    await once(phone, 'data') // the ways in which the browser can show who it is
    phone.write(Buffer.of(5, 0))
    const [wish] = (await once(phone, 'data')) as [Buffer]
    const app = keep(connect(wish.readUInt16BE(wish.length - 2), '127.0.0.1'))
    phone.write(Buffer.of(5, 0, 0, 1, 0, 0, 0, 0, 0, 0))
    phone.pipe(app)
    for await (const piece of app) await bring(piece as Buffer, phone)
    phone.end()
  }

  function keep(socket: Socket): Socket {
    sockets.add(socket)
    return socket.on('error', () => socket.destroy()).on('close', () => sockets.delete(socket))
  }

  server.listen(0, '127.0.0.1')
  await once(server, 'listening')
  return {
    address: `socks5://127.0.0.1:${(server.address() as AddressInfo).port}`,
    get bytes() {
      return bytes
    },
    stop() {
      server.close()
      for (const socket of sockets) socket.destroy()
    },
  }
}
