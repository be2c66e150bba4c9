/*
 * Reads a request body within size limits and turns it into records, lists, strings and files.
 * `readBody` collects the bytes first and then chooses a parser by content type. Both kinds of
 * form end in `parseForm`, which nests the values with `setPath` and afterwards turns numbered
 * records into lists; other types are parsed as JSON. A multipart body may exceed the form limit
 * only if `takesFile` accepts the fields at its beginning.
 */
import type { IncomingMessage } from 'node:http'

/** Uploads are limited to 20 MB, plus the form fields around the file. */
const maxUploadBytes = 20_971_520 + 64 * 1024
/** Far more than any screen sends. Protects the memory. */
const maxFormBytes = 128 * 1024
/**
 * Counts pairs, including repeated names. Pair 1001 makes the whole form invalid.
 */
const maxFields = 1000

export interface UploadedFile {
  name: string
  type: string
  bytes: Buffer
}

export type FormValue = string | UploadedFile | FormValue[] | { [name: string]: FormValue }
export type FormRecord = Record<string, FormValue>

export type TakesFile = (fields: Record<string, string>) => boolean

/** Returns nothing if the body is invalid or too large. Files are read only if `takesFile` allows them. */
export async function readBody(request: IncomingMessage, takesFile?: TakesFile): Promise<unknown> {
  const type = request.headers['content-type'] ?? ''
  const multipart = type.startsWith('multipart/form-data')
  const bytes = await readBytes(
    request,
    (start) =>
      multipart && takesFile !== undefined && takesFile(toStrings(parseMultipart(start, type) ?? {})),
  )
  if (!bytes) return undefined
  // An empty body is valid and has no fields, unlike `undefined` for an unusable one.
  if (!bytes.length) return {}
  if (multipart) return parseMultipart(bytes, type)
  if (type.startsWith('application/x-www-form-urlencoded'))
    return parseForm(new URLSearchParams(bytes.toString('utf8')))
  try {
    return JSON.parse(bytes.toString('utf8')) as unknown
  } catch {
    return undefined
  }
}

/** `canContinue` decides by the beginning of a body that is larger than a form. */
async function readBytes(
  request: IncomingMessage,
  canContinue: (start: Buffer) => boolean,
): Promise<Buffer | undefined> {
  const pieces: Buffer[] = []
  let size = 0
  let limit = maxFormBytes
  for await (const piece of request as AsyncIterable<Buffer>) {
    size += piece.length
    if (size > limit) {
      // Asked at most once, when the form limit is first exceeded: afterwards the limit is either
      // the upload size or 0, and 0 stays. The beginning yields only parts that are already
      // complete, so the fields `takesFile` needs have to precede the file.
      const isFile = limit === maxFormBytes && canContinue(Buffer.concat([...pieces, piece]))
      limit = isFile ? maxUploadBytes : 0
    }
    // Oversized bodies are read to the end, because clients that are cut off get no response.
    if (limit) pieces.push(piece)
    else pieces.length = 0
  }
  return limit ? Buffer.concat(pieces) : undefined
}

/** Empty strings count as missing. */
export function toStrings(fields: Record<string, unknown>): Record<string, string> {
  // 0 and false become "0" and "false". Null, lists, records and files are left out.
  const texts: Record<string, string> = {}
  for (const [name, value] of Object.entries(fields))
    if (value !== '' && ['string', 'number', 'boolean'].includes(typeof value)) texts[name] = String(value)
  return texts
}

/** Parses names like `rows[0][id]=7`, up to five levels deep; deeper names are taken literally. */
export function parseForm(pairs: Iterable<[string, FormValue]>): FormRecord | undefined {
  const form = emptyRecord()
  let count = 0
  for (const [name, value] of pairs) {
    if (++count > maxFields) return undefined
    // `rows[0][id]` gives "rows" and "[0][id]", and so the path rows, 0, id.
    const [, first, rest = ''] = /^([^[\]]+)((?:\[[^[\]]*\]){0,5})$/.exec(name) ?? [name, name]
    setPath(form, [first ?? name, ...[...rest.matchAll(/\[([^[\]]*)\]/g)].map(([, key]) => key ?? '')], value)
  }
  // Waits for the last pair, because only then is it known whether the keys of a record are
  // complete.
  for (const name of Object.keys(form)) form[name] = convertLists(form[name] ?? '')
  return form
}

/** Without a prototype, so that names like "constructor" are safe. */
const emptyRecord = () => Object.create(null) as FormRecord

function setPath(into: FormRecord, [name = '', ...deeper]: string[], value: FormValue): void {
  // Empty brackets take the next number: `ids[]=a&ids[]=b` fills keys 0 and 1, which later become
  // a list.
  const key = name === '' ? String(Object.keys(into).length) : name
  if (!deeper.length) {
    into[key] = value
    return
  }
  const existing = into[key]
  // A plain value gives way to a record, so `a=1&a[b]=2` keeps only `b`.
  const inner = isRecord(existing) ? existing : emptyRecord()
  into[key] = inner
  setPath(inner, deeper, value)
}

function convertLists(value: FormValue): FormValue {
  if (!isRecord(value)) return value
  const entries = Object.entries(value)
  for (const [name, existing] of entries) value[name] = convertLists(existing)
  // Keys must run from 0 without gaps. JavaScript lists such keys in ascending order, so `rows[1]`
  // may arrive before `rows[0]`, but 0 and 2 alone stay a record.
  return entries.every(([name], index) => name === String(index)) ? Object.values(value) : value
}

const isRecord = (value: unknown): value is FormRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value) && !isFile(value)

/**
 * Parsed JSON can't contain a Buffer, so no JSON object passes as a file.
 */
export const isFile = (value: unknown): value is UploadedFile =>
  typeof value === 'object' && value !== null && 'bytes' in value && Buffer.isBuffer(value.bytes)

function parseMultipart(bytes: Buffer, type: string): FormRecord | undefined {
  const boundary = /boundary=(?:"([^"]+)"|([^;]+))/.exec(type)
  if (!boundary) return undefined
  const mark = Buffer.from(`--${boundary[1] ?? boundary[2]}`)
  return parseForm(parseParts(bytes, mark))
}

function* parseParts(bytes: Buffer, mark: Buffer): Generator<[string, FormValue]> {
  let start = bytes.indexOf(mark)
  while (start >= 0) {
    // Skips the mark and its line break. After the last mark no further `end` is found, which ends
    // the loop; a part that was cut off is dropped the same way.
    const head = start + mark.length + 2
    const end = bytes.indexOf(Buffer.concat([Buffer.from('\r\n'), mark]), head)
    const bodyStart = bytes.indexOf('\r\n\r\n', head)
    if (end < 0 || bodyStart < 0 || bodyStart > end) break
    const headers = bytes.toString('utf8', head, bodyStart)
    // A view of the same memory, so a large file isn't copied.
    const body = bytes.subarray(bodyStart + 4, end)
    // The character before `name` keeps this from matching inside `filename`.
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
