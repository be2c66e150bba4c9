import { parseJson } from '@common/json'

/**
 * STOMP frames as the market sockets carry them: texts in a list, behind one letter for the kind of message
 * (SockJS).
 */
export interface Frame {
  command: string
  headers: Map<string, string>
  body: string
}

/** One frame without a body, ready to send. A header never holds more than its line. */
export function frameText(command: string, headers: Record<string, string>): string {
  const lines = Object.entries(headers).map(([name, value]) => `${name}:${value.replace(/[\r\n\0]/g, '')}\n`)
  return JSON.stringify([`${command}\n${lines.join('')}\n\0`])
}

/** The sign of life that keeps a quiet connection open. */
export const heartBeat = JSON.stringify(['\n'])

/** All frames of a message, in their order. What can't be read is left out. */
export function framesOf(message: string): Frame[] {
  const texts = parseJson(message.slice(1))
  return Array.isArray(texts) ? texts.flatMap((text) => frameOf(text) ?? []) : []
}

function frameOf(text: unknown): Frame | undefined {
  if (typeof text !== 'string' || !text.includes('\n\n')) return undefined
  const [head, body] = halves(text, '\n\n')
  const [command = '', ...lines] = head.split('\n')
  // Of a repeated header the first counts.
  const headers = new Map(lines.toReversed().map((line) => halves(line, ':')))
  const end = body.lastIndexOf('\0')
  return { command, headers, body: end < 0 ? body : body.slice(0, end) }
}

function halves(text: string, border: string): [string, string] {
  const at = text.indexOf(border)
  return [text.slice(0, at), text.slice(at + border.length)]
}
