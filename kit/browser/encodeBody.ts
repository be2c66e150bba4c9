/**
 * Turns a request's body into the text to send: a form if the headers say so, otherwise JSON.
 * Texts pass as they are, and an empty one counts as no body.
 */
interface EncodedRequest {
  body?: object | string
  headers?: Record<string, string>
}

/** Nested fields of a form become "name[part]" and "name[0]". */
export function encodeBody({ body, headers = {} }: EncodedRequest): string | undefined {
  if (body === undefined || typeof body === 'string') return body || undefined
  // Header names may come in any case.
  const type = Object.entries(headers).find(([name]) => name.toLowerCase() === 'content-type')?.[1]
  if (!type?.startsWith('application/x-www-form-urlencoded')) return JSON.stringify(body)
  return Object.entries(body)
    .flatMap(([name, value]) => encodeField(name, value))
    .join('&')
}

function encodeField(name: string, value: unknown): string[] {
  if (value === undefined) return []
  if (typeof value === 'object' && value !== null)
    return Object.entries(value).flatMap(([part, nested]) => encodeField(`${name}[${part}]`, nested))
  // Brackets are escaped too: `{ a: { b: 1 } }` gives "a%5Bb%5D=1".
  return [`${encodeURIComponent(name)}=${encodeURIComponent(String(value ?? ''))}`]
}
