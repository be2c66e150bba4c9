import { parseJson } from '@common/records/json'

/**
 * STOMP frames as the market sockets carry them: texts in a list, behind one letter for the kind of message
 * (SockJS).
 */
export interface Frame {
  command: string
  /** Command and headers, a line each. */
  head: string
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
  const border = typeof text === 'string' ? text.indexOf('\n\n') : -1
  if (typeof text !== 'string' || border < 0) return undefined
  const head = text.slice(0, border)
  const end = text.lastIndexOf('\0')
  return {
    command: head.split('\n', 1)[0] ?? '',
    head,
    body: text.slice(border + 2, end > border ? end : undefined),
  }
}

/** The value of a header, looked for in place: thousands of frames a second have no time for tables. Of two the first counts. */
export function headerOf({ head }: Frame, name: string): string {
  const at = head.indexOf(`\n${name}:`)
  if (at < 0) return ''
  const start = at + name.length + 2
  const end = head.indexOf('\n', start)
  return head.slice(start, end < 0 ? undefined : end)
}
