import { once } from 'node:events'
import { connect, createServer, type AddressInfo, type Socket } from 'node:net'

/** A line to the app that can be cut in earnest. What a test driver does with answers, the browser never notices. */
export interface Cutter {
  port: number
  /**
   * The next request that holds this text gets through and is carried out, then its connection ends before a word of the
   * answer has come back. Tells how often the browser has sent it.
   */
  cutAfter(text: string): { readonly sent: number }
  stop(): Promise<void>
}

/** Long enough for the exchange to act. */
const time = 300

/** Once it has been cut, the line leads to `after`: another process may serve the app as well. */
export async function openCutter(to: number, after = to): Promise<Cutter> {
  const sockets = new Set<Socket>()
  let wanted: { text: string; sent: number; isCut: boolean } | undefined

  const server = createServer((phone) => {
    const app = connect(wanted?.isCut ? after : to, '127.0.0.1')
    let isDead = false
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
      if (!wanted || !piece.includes(wanted.text)) return
      wanted.sent++
      if (wanted.isCut) return
      wanted.isCut = isDead = true
      setTimeout(() => {
        if (after === to) phone.destroy()
        // Whoever comes back finds nobody whom he knows.
        else for (const socket of sockets) socket.destroy()
      }, time)
    })
    app.on('data', (piece) => void (isDead || phone.write(piece)))
  }).listen(0, '127.0.0.1')
  await once(server, 'listening')

  return {
    port: (server.address() as AddressInfo).port,
    cutAfter: (text) => (wanted = { text, sent: 0, isCut: false }),
    async stop() {
      for (const socket of sockets) socket.destroy()
      server.close()
      await once(server, 'close')
    },
  }
}
