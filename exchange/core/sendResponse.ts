/*
 * Writes an answer to an HTTP response, with headers for its type, caching and origin, and
 * compresses the body where that pays off. Setting the origin headers is a separate step that has
 * to come before sending, because sending writes the head and ends the response.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { promisify } from 'node:util'
import { gzip } from 'node:zlib'
import type { PlainResponse } from './context'

const compress = promisify<string | Uint8Array, { level: number }, Buffer>(gzip)

/** The app's pages are local files with the origin "null". */
export function allowOrigin(request: IncomingMessage, response: ServerResponse): void {
  // Browsers reject "*" for requests with credentials, so a given origin is repeated literally.
  response.setHeader('Access-Control-Allow-Origin', request.headers.origin ?? '*')
  // The origin and the encoding both change the response, so caches have to keep separate copies.
  response.setHeader('Vary', 'Origin, Accept-Encoding')
  if (request.headers.origin) response.setHeader('Access-Control-Allow-Credentials', 'true')
  response.setHeader('Access-Control-Expose-Headers', 'authorization')
  // The remaining headers only matter for the preflight request that a browser sends before the
  // real one.
  if (request.method !== 'OPTIONS') return
  response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, DELETE')
  response.setHeader(
    'Access-Control-Allow-Headers',
    'content-type, x-auth-token, lang, platform, x-token, uuid, app-version, app-id',
  )
  response.setHeader('Access-Control-Max-Age', '86400')
}

/**
 * JSON.stringify returns undefined for undefined, so a missing body is sent as null.
 */
export const sendJson = (response: ServerResponse, status: number, body: unknown) =>
  send(response, { type: 'application/json;charset=UTF-8', body: JSON.stringify(body ?? null), status })

const minCompressedBytes = 1400

export async function send(response: ServerResponse, answer: PlainResponse): Promise<void> {
  const { type, body, status = 200, isImmutable } = answer
  response.setHeader('Content-Type', type)
  response.setHeader('Cache-Control', isImmutable ? 'max-age=86400' : 'no-store')
  // Formats such as PNG are already compressed and would gain nothing.
  const packable = body.length > minCompressedBytes && /text|json|javascript|svg/.test(type)
  const packed = packable && /\bgzip\b/.test(String(response.req.headers['accept-encoding'] ?? ''))
  if (packed) response.setHeader('Content-Encoding', 'gzip')
  const bytes = packed ? await compress(body, { level: 4 }) : Buffer.from(body)
  // The length has to be that of the bytes sent, so it is taken after compression and not from the
  // text.
  response.writeHead(status, { 'Content-Length': bytes.length }).end(bytes)
}
