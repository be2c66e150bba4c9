/** A message to many: what it needs to travel is made once, for the first who gets it. */
export class Packed {
  private made?: Buffer

  constructor(readonly text: string) {}

  /** As the line takes it. */
  get frame(): Buffer {
    return (this.made ??= frameOf(Buffer.from(this.text)))
  }
}

const wholeText = 0x81

/** One frame of a web socket. Up to 125 bytes the second byte is the length, above that it says how long the length is. */
function frameOf(body: Buffer): Buffer {
  if (body.length < 126) return Buffer.concat([Buffer.of(wholeText, body.length), body])
  const head = Buffer.alloc(body.length < 2 ** 16 ? 4 : 10)
  head.set([wholeText, head.length === 4 ? 126 : 127])
  head.writeUIntBE(body.length, head.length === 4 ? 2 : 4, head.length === 4 ? 2 : 6)
  return Buffer.concat([head, body])
}
