// @vitest-environment node
import { once } from 'node:events'
import type { AddressInfo } from 'node:net'
import { expect, test } from 'vitest'
import { WebSocket, WebSocketServer } from 'ws'
import { Packed, sameForAll } from './packed'

// Socket writes go below the library's own framing, so its client checks the frames that Packed
// has built.
test.each([false, true])(
  'a packed message of any length arrives as it was: compressed %s',
  async (unpacks) => {
    // The lengths sit on both sides of the steps in the header, 125 to 126 and 65535 to 65536. '比'
    // takes three bytes, and repeat drops fractions: 65536 / 3 gives 21845 characters, 65535
    // bytes.
    const texts = [0, 125, 126, 2 ** 16 - 1, 2 ** 16, 2 ** 17].flatMap((length) => [
      'a'.repeat(length),
      '比'.repeat(length / 3),
    ])
    const server = new WebSocketServer({ port: 0, host: '127.0.0.1', perMessageDeflate: sameForAll })
    server.on('connection', (_, { socket }) => {
      for (const text of texts) socket.write(new Packed(text).context(unpacks))
    })
    await once(server, 'listening')
    const client = new WebSocket(`ws://127.0.0.1:${(server.address() as AddressInfo).port}`)
    const heard: string[] = []
    client.on('message', (data) => heard.push(String(data)))
    await expect.poll(() => heard.length).toBe(texts.length)
    expect(heard).toEqual(texts)
    client.terminate()
    server.close()
  },
)
