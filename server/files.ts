import { createHash } from 'node:crypto'
import { readdirSync, readFileSync, statSync } from 'node:fs'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname, join, sep } from 'node:path'
import { brotliCompressSync, constants, gzipSync } from 'node:zlib'
import { guestPolicy, isForGuests, policyOf } from './policy'

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.webmanifest': 'application/manifest+json',
  '.txt': 'text/plain; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
  '.wasm': 'application/wasm',
}

interface BuiltFile {
  type: string
  /** The file by its content encoding; "identity" is the file itself. */
  bodies: { identity: Buffer; br?: Buffer; gzip?: Buffer }
  tag: string
  cache: string
  /** What the browser lets a page do. Other files have none. */
  policy?: string
}

type Files = Map<string, BuiltFile>

/**
 * The whole built app, read once. What isn't in this table doesn't exist for a visitor, and an app that is built
 * anew while it runs keeps the chunks that its open pages will ask for.
 */
export function readFiles(folder: string): Files {
  const files: Files = new Map()
  for (const name of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
    const path = join(folder, name)
    if (/\.(br|gz)$/.test(name) || !statSync(path).isFile()) continue
    const identity = readFileSync(path)
    const address = `/${name.split(sep).join('/')}`
    const isPage = extname(name) === '.html'
    files.set(address, {
      type: types[extname(name)] ?? 'application/octet-stream',
      bodies: { identity, br: readIfThere(`${path}.br`), gzip: readIfThere(`${path}.gz`) },
      tag: `"${createHash('sha1').update(identity).digest('base64url')}"`,
      // Names under /assets/ change with their content.
      cache: address.startsWith('/assets/') ? 'public, max-age=31536000, immutable' : 'public, max-age=600',
      policy: !isPage ? undefined : isForGuests(address) ? guestPolicy : policyOf(identity.toString()),
    })
  }
  return files
}

function readIfThere(path: string): Buffer | undefined {
  return statSync(path, { throwIfNoEntry: false }) && readFileSync(path)
}

/** Answers with a file of the app; `finish` has the last word on the text of a page, unless guests read it. */
export function serveFile(
  files: Files,
  request: IncomingMessage,
  response: ServerResponse,
  finish: (page: string) => string,
): void {
  const [path = '/'] = (request.url ?? '').split('?', 1)
  const file = files.get(path === '/' ? '/index.html' : path)
  const isRead = request.method === 'GET' || request.method === 'HEAD'
  if (!file || !isRead) {
    response.writeHead(isRead ? 404 : 405, { 'content-type': 'text/plain' }).end(isRead ? 'not found' : '')
    return
  }
  const { policy } = file
  const isFinished = policy !== undefined && !isForGuests(path)
  const accepted = String(request.headers['accept-encoding'] ?? '')
  const bodies = isFinished ? pageBodies(finish(file.bodies.identity.toString()), accepted) : file.bodies
  const encoding = accepted.includes('br') && bodies.br ? 'br' : 'gzip'
  const packed = accepted.includes(encoding) ? bodies[encoding] : undefined

  response.setHeader('content-type', file.type)
  response.setHeader('cache-control', policy ? 'no-cache' : file.cache)
  response.setHeader('vary', 'accept-encoding')
  response.setHeader('x-content-type-options', 'nosniff')
  if (policy) response.setHeader('content-security-policy', policy)
  else {
    // Pages of guests are of no site, and still need their scripts.
    response.setHeader('access-control-allow-origin', '*')
    response.setHeader('etag', file.tag)
    if (request.headers['if-none-match'] === file.tag) {
      response.writeHead(304).end()
      return
    }
  }
  if (packed) response.setHeader('content-encoding', encoding)
  const body = packed ?? bodies.identity
  response.setHeader('content-length', body.length)
  response.end(request.method === 'HEAD' ? undefined : body)
}

/** A page is packed as it goes out, for it holds the settings. */
function pageBodies(page: string, accepted: string): BuiltFile['bodies'] {
  const identity = Buffer.from(page)
  if (accepted.includes('br'))
    return { identity, br: brotliCompressSync(identity, { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } }) }
  return { identity, gzip: gzipSync(identity) }
}
