import type { IncomingMessage } from 'node:http'

/** Uploads are the largest bodies; the form around the file takes a little more. */
const largestUpload = 20_971_520 + 64 * 1024
/** No screen sends more. Forms without an end would fill the memory and keep the exchange from everybody else. */
const largestForm = 128 * 1024
const mostFields = 1000

export interface UploadedFile {
  name: string
  type: string
  bytes: Buffer
}

export type FormValue = string | UploadedFile | FormValue[] | { [name: string]: FormValue }
export type FormRecord = Record<string, FormValue>

/** May a caller who has sent these fields send a file after them? */
export type TakesFile = (fields: Record<string, string>) => boolean

/**
 * The body as a record; nothing when it is too large or isn't what its type says. Files are large: without `takesFile` they
 * are not for here, and from a caller whom it turns away no more is kept than from any other.
 */
export async function readBody(request: IncomingMessage, takesFile?: TakesFile): Promise<unknown> {
  const type = request.headers['content-type'] ?? ''
  const multipart = type.startsWith('multipart/form-data')
  const bytes = await readBytes(
    request,
    (start) => multipart && takesFile !== undefined && takesFile(textsOf(readMultipart(start, type) ?? {})),
  )
  if (!bytes) return undefined
  if (!bytes.length) return {}
  if (multipart) return readMultipart(bytes, type)
  if (type.startsWith('application/x-www-form-urlencoded'))
    return readForm(new URLSearchParams(bytes.toString('utf8')))
  try {
    return JSON.parse(bytes.toString('utf8')) as unknown
  } catch {
    return undefined
  }
}

/** `mayGoOn` decides by the start of a body that is larger than a form. */
async function readBytes(
  request: IncomingMessage,
  mayGoOn: (start: Buffer) => boolean,
): Promise<Buffer | undefined> {
  const pieces: Buffer[] = []
  let size = 0
  let limit = largestForm
  for await (const piece of request as AsyncIterable<Buffer>) {
    size += piece.length
    if (size > limit) {
      const isFile = limit === largestForm && mayGoOn(Buffer.concat([...pieces, piece]))
      limit = isFile ? largestUpload : 0
    }
    // A body that is too large is still read to its end: a caller who is cut off hears no answer.
    if (limit) pieces.push(piece)
    else pieces.length = 0
  }
  return limit ? Buffer.concat(pieces) : undefined
}

/** An empty text and a missing field mean the same. */
export function textsOf(fields: Record<string, unknown>): Record<string, string> {
  const texts: Record<string, string> = {}
  for (const [name, value] of Object.entries(fields))
    if (value !== '' && ['string', 'number', 'boolean'].includes(typeof value)) texts[name] = String(value)
  return texts
}

/** Lists and records travel as `toPlate[0][id]=7`, up to five deep; beyond that a name is just a name. */
export function readForm(pairs: Iterable<[string, FormValue]>): FormRecord | undefined {
  const form = emptyRecord()
  let count = 0
  for (const [name, value] of pairs) {
    if (++count > mostFields) return undefined
    const [, first, rest = ''] = /^([^[\]]+)((?:\[[^[\]]*\]){0,5})$/.exec(name) ?? [name, name]
    place(form, [first ?? name, ...[...rest.matchAll(/\[([^[\]]*)\]/g)].map(([, key]) => key ?? '')], value)
  }
  for (const name of Object.keys(form)) form[name] = withLists(form[name] ?? '')
  return form
}

/** Without a prototype, so that no name from outside means anything but itself. */
const emptyRecord = () => Object.create(null) as FormRecord

function place(into: FormRecord, [name = '', ...deeper]: string[], value: FormValue): void {
  const key = name === '' ? String(Object.keys(into).length) : name
  if (!deeper.length) {
    into[key] = value
    return
  }
  const held = into[key]
  const inner = isRecord(held) ? held : emptyRecord()
  into[key] = inner
  place(inner, deeper, value)
}

function withLists(value: FormValue): FormValue {
  if (!isRecord(value)) return value
  const entries = Object.entries(value)
  for (const [name, held] of entries) value[name] = withLists(held)
  return entries.every(([name], index) => name === String(index)) ? Object.values(value) : value
}

const isRecord = (value: unknown): value is FormRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value) && !isFile(value)

export const isFile = (value: unknown): value is UploadedFile =>
  typeof value === 'object' && value !== null && 'bytes' in value && Buffer.isBuffer(value.bytes)

function readMultipart(bytes: Buffer, type: string): FormRecord | undefined {
  const boundary = /boundary=(?:"([^"]+)"|([^;]+))/.exec(type)
  if (!boundary) return undefined
  const mark = Buffer.from(`--${boundary[1] ?? boundary[2]}`)
  return readForm(partsOf(bytes, mark))
}

function* partsOf(bytes: Buffer, mark: Buffer): Generator<[string, FormValue]> {
  let start = bytes.indexOf(mark)
  while (start >= 0) {
    const head = start + mark.length + 2
    const end = bytes.indexOf(Buffer.concat([Buffer.from('\r\n'), mark]), head)
    const bodyStart = bytes.indexOf('\r\n\r\n', head)
    if (end < 0 || bodyStart < 0 || bodyStart > end) break
    const headers = bytes.toString('utf8', head, bodyStart)
    const body = bytes.subarray(bodyStart + 4, end)
    const name = /[; ]name="([^"]*)"/i.exec(headers)?.[1]
    const file = /filename="([^"]*)"/i.exec(headers)?.[1]
    if (name !== undefined)
      yield [
        name,
        file === undefined
          ? body.toString('utf8')
          : {
              name: file,
              type: /content-type:\s*([^\r\n]+)/i.exec(headers)?.[1] ?? 'application/octet-stream',
              bytes: body,
            },
      ]
    start = end + 2
  }
}
