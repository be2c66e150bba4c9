/** One frame that a client sent. */
export interface ClientFrame {
  command: string
  headers: ReadonlyMap<string, string>
}

const signs: Record<string, string> = { '\\n': '\n', '\\c': ':', '\\\\': '\\' }
const unescaped = (text: string) => text.replace(/\\[nc\\]/g, (pair) => signs[pair] ?? pair)
const escaped = (text: string) => text.replace(/\\/g, '\\\\').replace(/\n/g, '\\n').replace(/:/g, '\\c')

/** Reads a frame's head; bodies say nothing to this server. A lone line feed, the client's heart-beat, is none. */
export function readFrame(text: string): ClientFrame | undefined {
  const [command = '', ...lines] = (text.trimStart().split(/\r?\n\r?\n/, 1)[0] ?? '').split(/\r?\n/)
  if (!command) return undefined
  const headers = new Map<string, string>()
  for (const line of lines) {
    const colon = line.indexOf(':')
    const name = unescaped(line.slice(0, colon))
    // A repeated header counts once, as it came first.
    if (colon > 0 && !headers.has(name)) headers.set(name, unescaped(line.slice(colon + 1)))
  }
  return { command, headers }
}

const written = (command: string, headers: Record<string, string>): string =>
  [command, ...Object.entries(headers).map(([name, value]) => `${escaped(name)}:${escaped(value)}`)].join(
    '\n',
  )

export const writeFrame = (command: string, headers: Record<string, string>): string =>
  `${written(command, headers)}\n\n\0`

/** A message up to its number. Destination comes first: clients find their topic there. */
export const messageHead = (topic: string, subscription: string): string =>
  `${written('MESSAGE', { destination: topic, subscription })}\nmessage-id:`

/** The heart-beats, in ms, that suit a client that offers and asks for its own as "10000,10000". */
export function heartBeats(asked = '0,0'): { ours: number; theirs: number } {
  const [theirs = 0, ours = 0] = asked.split(',').map((part) => Number.parseInt(part, 10) || 0)
  const fair = (pace: number) => (pace > 0 ? Math.max(1_000, pace) : 0)
  return { ours: fair(ours), theirs: fair(theirs) }
}
