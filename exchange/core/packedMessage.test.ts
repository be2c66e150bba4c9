// @vitest-environment node
import { once } from 'node:events'
import type { AddressInfo } from 'node:net'
import { expect, test } from 'vitest'
import { WebSocket, WebSocketServer } from 'ws'
import { PackedMessage, compressionOptions } from './packedMessage'

// Each frame length is tried in both forms of encode: plain text and deflated text with the
// compression bit set.
test.each([false, true])('delivers packed messages of any length, compressed: %s', async (canDecompress) => {
  // The lengths straddle the three header sizes of a plain frame: up to 125 bytes, up to 65535,
  // and longer. "比" takes three bytes in UTF-8, so 65535 / 3 = 21845 repeats fill exactly 65535
  // bytes, and repeat drops fractions.
  const texts = [0, 125, 126, 2 ** 16 - 1, 2 ** 16, 2 ** 17].flatMap((length) => [
    'a'.repeat(length),
    '比'.repeat(length / 3),
  ])
  const server = new WebSocketServer({ port: 0, host: '127.0.0.1', perMessageDeflate: compressionOptions })
  // Writing to the raw socket of the upgrade request leaves the framing entirely to encode.
  server.on('connection', (_, { socket }) => {
    for (const text of texts) socket.write(new PackedMessage(text).encode(canDecompress))
  })
  await once(server, 'listening')
  const client = new WebSocket(`ws://127.0.0.1:${(server.address() as AddressInfo).port}`)
  const received: string[] = []
  client.on('message', (data) => received.push(String(data)))
  await expect.poll(() => received.length).toBe(texts.length)
  expect(received).toEqual(texts)
  client.terminate()
  server.close()
})
