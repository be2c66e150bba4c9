/*
 * Encodes raw pixels as a PNG file: a signature, then chunks for the header, the compressed rows
 * and the end.
 */
import { deflateSync } from 'node:zlib'

/** 8 bits per channel, row by row: red, green, blue, opacity. */
export interface Picture {
  width: number
  height: number
  pixels: Uint8Array
}

const signature = [0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]

export function encodePng({ width, height, pixels }: Picture): Buffer {
  const header = Buffer.alloc(13)
  header.writeUInt32BE(width, 0)
  header.writeUInt32BE(height, 4)
  // 8 bits per channel, colour type 6 (RGB with opacity). The three bytes left at 0 mean standard
  // compression and filters, without interlacing.
  header.set([8, 6], 8)

  // The filter "up" stores differences between rows, which compress well.
  const stride = width * 4
  // Each row starts with one extra byte that names its filter.
  const rows = Buffer.alloc((stride + 1) * height)
  for (let y = 0; y < height; y++) {
    const start = y * (stride + 1)
    rows[start] = 2
    for (let x = 0; x < stride; x++) {
      const above = y ? (pixels[(y - 1) * stride + x] ?? 0) : 0
      // The buffer keeps the difference modulo 256: 10 below 20 is stored as 246.
      rows[start + 1 + x] = (pixels[y * stride + x] ?? 0) - above
    }
  }
  return Buffer.concat([
    Buffer.from(signature),
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', Buffer.alloc(0)),
  ])
}

function chunk(name: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(name, 'latin1'), data])
  const frame = Buffer.alloc(8)
  // The length covers the data alone, but the checksum includes the name.
  frame.writeUInt32BE(data.length, 0)
  frame.writeUInt32BE(checksum(body), 4)
  return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)])
}

/**
 * The CRC-32 remainder of each possible byte, so that `checksum` can process whole bytes.
 */
const remainders = Uint32Array.from({ length: 256 }, (_, byte) => {
  let rest = byte
  for (let bit = 0; bit < 8; bit++) rest = rest & 1 ? 0xedb88320 ^ (rest >>> 1) : rest >>> 1
  return rest
})

function checksum(bytes: Buffer): number {
  let sum = 0xffffffff
  for (const byte of bytes) sum = (remainders[(sum ^ byte) & 255] ?? 0) ^ (sum >>> 8)
  // `^` gives a signed number, which `writeUInt32BE` would reject if negative.
  return (sum ^ 0xffffffff) >>> 0
}
