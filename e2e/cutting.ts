import { once } from 'node:events'
import { connect, createServer, type AddressInfo, type Socket } from 'node:net'

/** A line to the app that can be cut in earnest. What a test driver does with answers, the browser never notices. */
export interface Cutter {
  port: number
  /**
   * The next request that holds this text gets through and is carried out, then its connection ends before more of the
   * answer has come back than so many bytes. Tells how often the browser has sent it.
   */
  cutAfter(text: string, bytes?: number): { readonly sent: number }
  /** For so many ms there is no line at all. */
  away(milliseconds: number): void
  stop(): Promise<void>
}

/** Long enough for the exchange to act. */
const time = 300

/** Once it has been cut, the line leads to `after`: another process may serve the app as well. */
export async function openCutter(to: number, after = to): Promise<Cutter> {
  const sockets = new Set<Socket>()
  let awayUntil = 0
  let wanted: { text: string; bytes: number; sent: number; isCut: boolean } | undefined

  const server = createServer((phone) => {
    if (Date.now() < awayUntil) return void phone.destroy()
    const app = connect(wanted?.isCut ? after : to, '127.0.0.1')
    /** So many bytes still get back to the phone. */
    let rest = Infinity
    for (const socket of [phone, app]) {
      sockets.add(socket)
      socket.on('error', () => {})
      socket.on('close', () => {
        sockets.delete(socket)
        phone.destroy()
        app.destroy()
      })
    }
    phone.on('data', (piece) => {
      app.write(piece)
      if (!wanted || !piece.includes(wanted.text) || piece.includes('"isStatusCheck":true')) return
      wanted.sent++
      if (wanted.isCut) return
      wanted.isCut = true
      rest = wanted.bytes
      setTimeout(() => {
        if (after === to) phone.destroy()
        // A phone that comes back finds a process that doesn't know it.
        else for (const socket of sockets) socket.destroy()
      }, time)
    })
    app.on('data', (piece) => {
      phone.write(piece.subarray(0, rest))
      rest = Math.max(0, rest - piece.length)
    })
  }).listen(0, '127.0.0.1')
  await once(server, 'listening')

  return {
    port: (server.address() as AddressInfo).port,
    cutAfter: (text, bytes = 0) => (wanted = { text, bytes, sent: 0, isCut: false }),
    away(milliseconds) {
      awayUntil = Date.now() + milliseconds
      for (const socket of sockets) socket.destroy()
    },
    async stop() {
      for (const socket of sockets) socket.destroy()
      server.close()
      await once(server, 'close')
    },
  }
}
