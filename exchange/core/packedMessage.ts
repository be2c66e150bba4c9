import { constants, deflateRawSync } from 'node:zlib'

/** Encoded only once for all clients. */
export class PackedMessage {
  private encoded: { plain?: Buffer; small?: Buffer } = {}

  constructor(readonly text: string) {}

  encode(canDecompress: boolean): Buffer {
    return canDecompress
      ? (this.encoded.small ??= createFrame(compress(this.text), textFrame | isCompressed))
      : (this.encoded.plain ??= createFrame(Buffer.from(this.text), textFrame))
  }
}

/** Without context takeover, compressed messages are the same for all clients. */
export const compressionOptions = { serverNoContextTakeover: true, clientNoContextTakeover: true }

const textFrame = 0x81
const isCompressed = 0x40

/** Clients add the omitted end marker themselves. */
const compress = (text: string) =>
  deflateRawSync(text, { finishFlush: constants.Z_SYNC_FLUSH }).subarray(0, -4)

function createFrame(body: Buffer, kind: number): Buffer {
  if (body.length < 126) return Buffer.concat([Buffer.of(kind, body.length), body])
  const head = Buffer.alloc(body.length < 2 ** 16 ? 4 : 10)
  head.set([kind, head.length === 4 ? 126 : 127])
  head.writeUIntBE(body.length, head.length === 4 ? 2 : 4, head.length === 4 ? 2 : 6)
  return Buffer.concat([head, body])
}
