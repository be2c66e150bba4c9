import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { setTimeout as wait } from 'node:timers/promises'
import { markets, topics, transportAddress } from '@common/backend/markets'
import { WebSocket } from 'ws'
import type { Bench } from './stand'

const phones = 1000
/** So many of them are listened to: a bench that reads all that 1,000 phones get has no time for anything else. */
const heard = 10
const seconds = 10
/** Beside those of the app that a developer may have open. */
const port = 4870
const exchange = `http://127.0.0.1:${port + 1}`
const feeds = { '/market/market-ws': topics.thumb('market'), '/swap/swap-ws': topics.thumb('swap') }

/** How many people follow the prices of one practice exchange, and whether it still has time for them. */
export default {
  name: 'crowd',
  async run({ figure }) {
    const app = spawn(process.execPath, ['dist/server/main.js'], {
      env: { ...process.env, PORT: String(port) },
    })
    const sockets: WebSocket[] = []
    try {
      while (!String(await once(app.stdout, 'data')).includes('The app runs at'));
      let prices = 0
      const count = (message: Buffer) => (prices += String(message).split('MESSAGE').length - 1)
      for (let phone = 0; phone < phones; phone++)
        for (const [address, topic] of Object.entries(feeds)) {
          const socket = await follow(exchange + address, topic, phone < heard)
          sockets.push(socket)
          if (phone < heard) socket.on('message', count)
        }

      const answers: number[] = []
      prices = 0
      const since = performance.now()
      while (performance.now() - since < seconds * 1000) {
        const asked = performance.now()
        await (await fetch(exchange + markets.newCoins.path)).text()
        answers.push(performance.now() - asked)
        await wait(50)
      }
      const each = (prices / heard / (performance.now() - since)) * 1000
      figure(`crowd: prices a second on each of ${phones} phones`, each, '', { atLeast: 450 })
      figure('crowd: an answer meanwhile', answers, 'ms', { atMost: 100 })
    } finally {
      for (const socket of sockets) socket.terminate()
      app.kill('SIGKILL')
    }
  },
} satisfies Bench

/** To unpack what the bench doesn't listen to takes as long as to listen. */
export async function follow(address: string, topic: string, isHeard: boolean): Promise<WebSocket> {
  const socket = new WebSocket(transportAddress(address), { perMessageDeflate: isHeard })
  await once(socket, 'open')
  for (const frame of ['CONNECT\n', `SUBSCRIBE\nid:sub-1\ndestination:${topic}\n`])
    socket.send(JSON.stringify([`${frame}\n\0`]))
  return socket
}
