import { EventEmitter, once } from 'node:events'
import { connect, createServer, type AddressInfo, type Socket } from 'node:net'

/** A TCP proxy in front of the app. Unlike routes in Playwright, a cut makes the browser itself repeat requests. */
export interface CuttableProxy {
  port: number
  /**
   * Forwards the next request that contains this text, but ends its connection after this many bytes of the response. `sent`
   * counts how often the browser has sent the request.
   */
  cutAfter(text: string, bytes?: number): { readonly sent: number }
  /** Resolves once a request that contains this text has been forwarded. */
  waitForRequest(text: string): Promise<void>
  disconnectFor(milliseconds: number): void
  stop(): Promise<void>
}

/** Long enough for the exchange to carry out a request. */
const processingTimeMs = 300

/** After a cut the proxy leads to `portAfterCut`, where another process may serve the app. */
export async function openCuttableProxy(port: number, portAfterCut = port): Promise<CuttableProxy> {
  const sockets = new Set<Socket>()
  let disconnectedUntil = 0
  let cut: { text: string; bytes: number; sent: number; isCut: boolean } | undefined

  const forwarded = new EventEmitter<{ request: [Buffer] }>()

  const server = createServer((phone) => {
    if (Date.now() < disconnectedUntil) return void phone.destroy()
    const app = connect(cut?.isCut ? portAfterCut : port, '127.0.0.1')
    /** Bytes of the response that still reach the phone. */
    let remainingBytes = Infinity
    for (const socket of [phone, app]) {
      sockets.add(socket)
      socket.on('error', () => {})
      socket.on('close', () => {
        sockets.delete(socket)
        phone.destroy()
        app.destroy()
      })
    }
    phone.on('data', (chunk) => {
      app.write(chunk)
      forwarded.emit('request', chunk)
      if (!cut || !chunk.includes(cut.text) || chunk.includes('"isStatusCheck":true')) return
      cut.sent++
      if (cut.isCut) return
      cut.isCut = true
      remainingBytes = cut.bytes
      setTimeout(() => {
        if (portAfterCut === port) phone.destroy()
        // The phone must reconnect, to the other process.
        else for (const socket of sockets) socket.destroy()
      }, processingTimeMs)
    })
    app.on('data', (chunk) => {
      phone.write(chunk.subarray(0, remainingBytes))
      remainingBytes = Math.max(0, remainingBytes - chunk.length)
    })
  }).listen(0, '127.0.0.1')
  await once(server, 'listening')

  return {
    port: (server.address() as AddressInfo).port,
    cutAfter: (text, bytes = 0) => (cut = { text, bytes, sent: 0, isCut: false }),
    waitForRequest: (text) =>
      new Promise((resolve) => {
        const check = (chunk: Buffer) => {
          if (!chunk.includes(text)) return
          forwarded.off('request', check)
          resolve()
        }
        forwarded.on('request', check)
      }),
    disconnectFor(milliseconds) {
      disconnectedUntil = Date.now() + milliseconds
      for (const socket of sockets) socket.destroy()
    },
    async stop() {
      for (const socket of sockets) socket.destroy()
      server.close()
      await once(server, 'close')
    },
  }
}
