import { once } from 'node:events'
import { connect, createServer, type AddressInfo, type Socket } from 'node:net'
import { setTimeout as wait } from 'node:timers/promises'

export interface SlowNetwork {
  address: string
  /** Received by the phone so far. */
  readonly bytes: number
  /** Existing connections stay open but transfer nothing any more. New ones work. */
  silence(): void
  stop(): void
}

const packetBytes = 1400

/**
 * Opens a SOCKS proxy that simulates a slow network, by default with 400 kbit/s and a delay of 300 ms. The browser's own
 * throttling doesn't apply to web sockets.
 */
export async function openSlowNetwork({ bytesPerSecond = 50_000, delayMs = 300 } = {}): Promise<SlowNetwork> {
  const sockets = new Set<Socket>()
  const silentSockets = new Set<Socket>()
  let bytes = 0
  /** When the bandwidth is free again. */
  let nextFreeAt = 0

  async function deliver(chunk: Buffer, phone: Socket): Promise<void> {
    for (let at = 0; at < chunk.length; at += packetBytes) {
      const part = chunk.subarray(at, at + packetBytes)
      nextFreeAt = Math.max(nextFreeAt, performance.now()) + (part.length / bytesPerSecond) * 1000
      await wait(nextFreeAt - performance.now())
      setTimeout(() => {
        if (silentSockets.has(phone)) return
        bytes += part.length
        phone.write(part)
      }, delayMs)
    }
  }

  // The browser also calls outside servers, which fail here.
  const server = createServer((phone) => void connectPhone(track(phone)).catch(() => phone.destroy()))

  async function connectPhone(phone: Socket): Promise<void> {
    await once(phone, 'data') // the authentication methods
    phone.write(Buffer.of(5, 0))
    const [connectRequest] = (await once(phone, 'data')) as [Buffer]
    await wait(delayMs)
    const app = track(connect(connectRequest.readUInt16BE(connectRequest.length - 2), '127.0.0.1'))
    phone.write(Buffer.of(5, 0, 0, 1, 0, 0, 0, 0, 0, 0))
    phone.on('data', (chunk) => silentSockets.has(phone) || app.write(chunk))
    phone.on('close', () => app.destroy())
    for await (const chunk of app) if (!silentSockets.has(phone)) await deliver(chunk as Buffer, phone)
    if (!silentSockets.has(phone)) setTimeout(() => phone.end(), delayMs)
  }

  function track(socket: Socket): Socket {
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
      for (const socket of sockets) silentSockets.add(socket)
    },
    stop() {
      server.close()
      for (const socket of sockets) socket.destroy()
    },
  }
}
