export interface ClientFrame {
  command: string
  headers: ReadonlyMap<string, string>
}

const escapes: Record<string, string> = { '\\n': '\n', '\\c': ':', '\\\\': '\\' }
const unescape = (text: string) => text.replace(/\\[nc\\]/g, (pair) => escapes[pair] ?? pair)
const escape = (text: string) => text.replace(/\\/g, '\\\\').replace(/\n/g, '\\n').replace(/:/g, '\\c')

/** Ignores bodies. Returns nothing for a heart-beat, which is a single line feed. */
export function parseFrame(text: string): ClientFrame | undefined {
  const [command = '', ...lines] = (text.trimStart().split(/\r?\n\r?\n/, 1)[0] ?? '').split(/\r?\n/)
  if (!command) return undefined
  const headers = new Map<string, string>()
  for (const line of lines) {
    const colon = line.indexOf(':')
    const name = unescape(line.slice(0, colon))
    // STOMP uses the first of repeated headers.
    if (colon > 0 && !headers.has(name)) headers.set(name, unescape(line.slice(colon + 1)))
  }
  return { command, headers }
}

const formatHead = (command: string, headers: Record<string, string>): string =>
  [command, ...Object.entries(headers).map(([name, value]) => `${escape(name)}:${escape(value)}`)].join('\n')

export const formatFrame = (command: string, headers: Record<string, string>): string =>
  `${formatHead(command, headers)}\n\n\0`

/** The destination comes first, where clients look for it. */
export const messageHead = (topic: string, subscription: string): string =>
  `${formatHead('MESSAGE', { destination: topic, subscription })}\nmessage-id:`

/** `requested` contains what the client offers and expects in ms, such as "10000,10000". */
export function negotiateHeartBeats(requested = '0,0'): { serverMs: number; clientMs: number } {
  const [theirs = 0, ours = 0] = requested.split(',').map((part) => Number.parseInt(part, 10) || 0)
  const clamp = (pace: number) => (pace > 0 ? Math.max(1_000, pace) : 0)
  return { serverMs: clamp(ours), clientMs: clamp(theirs) }
}
