import { createHash } from 'node:crypto'
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname, join, sep } from 'node:path'
import { buffer } from 'node:stream/consumers'
import { constants, createBrotliCompress, createGzip } from 'node:zlib'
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

/** The built app as visitors get it. */
export type Files = ReturnType<typeof openFiles>

/**
 * The whole built app, read once: what isn't in it doesn't exist for a visitor. Only the parts of other builds are looked
 * for when a page asks for them. An app that is open since an earlier one needs those of the past; behind a balancer a
 * page may come from a newer process than its parts.
 */
export function openFiles(folder: string) {
  const files = new Map<string, BuiltFile>()
  for (const name of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
    const path = join(folder, name)
    if (/\.(br|gz)$/.test(name) || !statSync(path).isFile()) continue
    const address = `/${name.split(sep).join('/')}`
    files.set(address, readBuilt(path, address))
  }

  function ofOtherBuild(address: string): BuiltFile | undefined {
    if (!/^\/assets\/[\w-][\w.-]*$/.test(address)) return undefined
    const path = [folder, join(folder, '../earlier')].map((each) => join(each, address)).find(existsSync)
    if (!path) return undefined
    const file = readBuilt(path, address)
    files.set(address, file)
    return file
  }

  const pages = [...files].filter(([, { policy }]) => policy).map(([, { tag }]) => tag)
  return {
    find: (address: string) => files.get(address) ?? ofOtherBuild(address),
    /** Names the pages of this build with what is written into them. */
    versionWith: (text: string) =>
      createHash('sha1')
        .update(pages.toSorted().join() + text)
        .digest('base64url')
        .slice(0, 10),
  }
}

function readBuilt(path: string, address: string): BuiltFile {
  const identity = readFileSync(path)
  const isPage = extname(path) === '.html'
  return {
    type: types[extname(path)] ?? 'application/octet-stream',
    bodies: { identity, br: readIfThere(`${path}.br`), gzip: readIfThere(`${path}.gz`) },
    tag: `"${createHash('sha1').update(identity).digest('base64url')}"`,
    // Names under /assets/ change with their content.
    cache: address.startsWith('/assets/') ? 'public, max-age=31536000, immutable' : 'public, max-age=600',
    policy: !isPage ? undefined : isForGuests(address) ? guestPolicy : policyOf(identity.toString()),
  }
}

function readIfThere(path: string): Buffer | undefined {
  return statSync(path, { throwIfNoEntry: false }) && readFileSync(path)
}

/** Pages with the settings of one site in them, compressed once. */
export interface FinishedPages {
  /** Has the last word on the text of a page, unless guests read it. */
  finish(page: string): string
  /** A page whose address names it can be kept. */
  readonly version: string
  /** By path and encoding. */
  readonly bodies: Map<string, Promise<BuiltFile['bodies']>>
}

/** The parts of a page are there for longer. */
const keptPage = 'private, max-age=604800, immutable'

/** Answers with a file of the app. */
export async function serveFile(
  files: Files,
  request: IncomingMessage,
  response: ServerResponse,
  pages: FinishedPages,
): Promise<void> {
  const [path = '/', query] = (request.url ?? '').split('?')
  const isRead = request.method === 'GET' || request.method === 'HEAD'
  const file = isRead ? files.find(path === '/' ? '/index.html' : path) : undefined
  if (!file) {
    response.writeHead(isRead ? 404 : 405, { 'content-type': 'text/plain' }).end(isRead ? 'not found' : '')
    return
  }
  const { policy } = file
  const accepted = String(request.headers['accept-encoding'] ?? '')
  const encoding = accepted.includes('br') && (policy || file.bodies.br) ? 'br' : 'gzip'
  const bodies = policy && !isForGuests(path) ? await finished(path, file, encoding, pages) : file.bodies
  const packed = accepted.includes(encoding) ? bodies[encoding] : undefined

  // The app itself is always the newest.
  const isKept = path.startsWith('/hybrid/') && query === `v=${pages.version}`
  response.setHeader('content-type', file.type)
  response.setHeader('cache-control', policy ? (isKept ? keptPage : 'no-cache') : file.cache)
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

/** Names are cheap, and the first visitor under each of them waits for this. */
const quick = { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } }

function finished(
  path: string,
  file: BuiltFile,
  encoding: 'br' | 'gzip',
  { finish, bodies }: FinishedPages,
): Promise<BuiltFile['bodies']> {
  const key = `${encoding} ${path}`
  const known = bodies.get(key)
  if (known) return known
  const identity = Buffer.from(finish(file.bodies.identity.toString()))
  const fresh = compressPage(identity, encoding).then((packed) => ({ identity, [encoding]: packed }))
  bodies.set(key, fresh)
  return fresh
}

/**
 * The first script of a page requests again what gets lost, so a browser has to be able to read it however soon the page
 * breaks off: it is flushed before the rest is compressed.
 */
function compressPage(page: Buffer, encoding: 'br' | 'gzip'): Promise<Buffer> {
  const compressor = encoding === 'br' ? createBrotliCompress(quick) : createGzip()
  const endOfScript = page.indexOf('</script>') + '</script>'.length
  compressor.write(page.subarray(0, endOfScript))
  compressor.flush()
  compressor.end(page.subarray(endOfScript))
  return buffer(compressor)
}
