import { constants, deflateRawSync } from 'node:zlib'

/** A message to many: what it needs to travel is made once, for its first receiver. */
export class Packed {
  private made: { plain?: Buffer; small?: Buffer } = {}

  constructor(readonly text: string) {}

  /** As the line takes it; compressed if the client `unpacks` it. */
  context(unpacks: boolean): Buffer {
    return unpacks
      ? (this.made.small ??= frameOf(compressed(this.text), wholeText | isCompressed))
      : (this.made.plain ??= frameOf(Buffer.from(this.text), wholeText))
  }
}

/** How clients unpack: each message stands by itself, so that it is the same for all, whatever they have got before. */
export const sameForAll = { serverNoContextTakeover: true, clientNoContextTakeover: true }

const wholeText = 0x81
const isCompressed = 0x40

/** Without the mark at its end, which clients add again. */
const compressed = (text: string) =>
  deflateRawSync(text, { finishFlush: constants.Z_SYNC_FLUSH }).subarray(0, -4)

/** One frame of a web socket. Up to 125 bytes the second byte is the length, above that it says how long the length is. */
function frameOf(body: Buffer, kind: number): Buffer {
  if (body.length < 126) return Buffer.concat([Buffer.of(kind, body.length), body])
  const head = Buffer.alloc(body.length < 2 ** 16 ? 4 : 10)
  head.set([kind, head.length === 4 ? 126 : 127])
  head.writeUIntBE(body.length, head.length === 4 ? 2 : 4, head.length === 4 ? 2 : 6)
  return Buffer.concat([head, body])
}
