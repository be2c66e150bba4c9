import { parseJson } from '@common/records/json'

/** The market sockets send lists of frames as JSON text behind a one-letter message type (SockJS). */
export interface Frame {
  command: string
  head: string
  body: string
}

export function formatFrame(command: string, headers: Record<string, string>): string {
  const lines = Object.entries(headers).map(([name, value]) => `${name}:${value.replace(/[\r\n\0]/g, '')}\n`)
  return JSON.stringify([`${command}\n${lines.join('')}\n\0`])
}

export const heartbeatFrame = JSON.stringify(['\n'])

export function parseFrames(message: string): Frame[] {
  const texts = parseJson(message.slice(1))
  return Array.isArray(texts) ? texts.flatMap((text) => parseFrame(text) ?? []) : []
}

function parseFrame(text: unknown): Frame | undefined {
  const headEnd = typeof text === 'string' ? text.indexOf('\n\n') : -1
  if (typeof text !== 'string' || headEnd < 0) return undefined
  const head = text.slice(0, headEnd)
  const end = text.lastIndexOf('\0')
  return {
    command: head.split('\n', 1)[0] ?? '',
    head,
    body: text.slice(headEnd + 2, end > headEnd ? end : undefined),
  }
}

/** Returns a header's value, the first one if repeated. Searches in place, as thousands of frames may arrive per second. */
export function findHeader({ head }: Frame, name: string): string {
  const index = head.indexOf(`\n${name}:`)
  if (index < 0) return ''
  const start = index + name.length + 2
  const end = head.indexOf('\n', start)
  return head.slice(start, end < 0 ? undefined : end)
}
