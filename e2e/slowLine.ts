import { once } from 'node:events'
import { connect, createServer, type AddressInfo, type Socket } from 'node:net'
import { setTimeout as wait } from 'node:timers/promises'

export interface SlowLine {
  /** Where a browser finds it as its proxy. */
  address: string
  /** So many have come to the phone. */
  readonly bytes: number
  /** All connections stay open and carry nothing any more. New ones work. */
  silence(): void
  stop(): void
}

const packet = 1400

/**
 * A slow line for everything that a phone requests from this machine, as a SOCKS proxy. What the browser itself slows down
 * on demand are its requests, and not its sockets. Without options it is one of 400 kbit/s with a delay of 300 ms.
 */
export async function openSlowLine({ bytesPerSecond = 50_000, delayMs = 300 } = {}): Promise<SlowLine> {
  const sockets = new Set<Socket>()
  const silent = new Set<Socket>()
  let bytes = 0
  /** When all that has been taken will have left. */
  let free = 0

  async function bring(piece: Buffer, phone: Socket): Promise<void> {
    for (let at = 0; at < piece.length; at += packet) {
      const part = piece.subarray(at, at + packet)
      free = Math.max(free, performance.now()) + (part.length / bytesPerSecond) * 1000
      await wait(free - performance.now())
      setTimeout(() => {
        if (silent.has(phone)) return
        bytes += part.length
        phone.write(part)
      }, delayMs)
    }
  }

  // The browser also calls other servers, which aren't here.
  const server = createServer((phone) => void lead(keep(phone)).catch(() => phone.destroy()))

  async function lead(phone: Socket): Promise<void> {
    await once(phone, 'data') // the ways in which the browser can show who it is
    phone.write(Buffer.of(5, 0))
    const [wish] = (await once(phone, 'data')) as [Buffer]
    await wait(delayMs)
    const app = keep(connect(wish.readUInt16BE(wish.length - 2), '127.0.0.1'))
    phone.write(Buffer.of(5, 0, 0, 1, 0, 0, 0, 0, 0, 0))
    phone.on('data', (piece) => silent.has(phone) || app.write(piece))
    phone.on('close', () => app.destroy())
    for await (const piece of app) if (!silent.has(phone)) await bring(piece as Buffer, phone)
    if (!silent.has(phone)) setTimeout(() => phone.end(), delayMs)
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
    silence() {
      for (const socket of sockets) silent.add(socket)
    },
    stop() {
      server.close()
      for (const socket of sockets) socket.destroy()
    },
  }
}
