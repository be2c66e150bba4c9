import { createHash } from 'node:crypto'
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname, join, sep } from 'node:path'
import { buffer } from 'node:stream/consumers'
import { constants, createBrotliCompress, createGzip } from 'node:zlib'
import { sandboxPolicy, isSandboxed, createPolicy } from './policy'

const contentTypes: Record<string, string> = {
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
  etag: string
  cache: string
  policy?: string
}

export type Files = ReturnType<typeof openFiles>

/**
 * Reads the whole built app once, so that requests can't reach any other file. Only parts of other builds are read on demand:
 * a page may be older than this process or, behind a load balancer, newer.
 */
export function openFiles(folder: string) {
  const files = new Map<string, BuiltFile>()
  for (const name of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
    const path = join(folder, name)
    if (/\.(br|gz)$/.test(name) || !statSync(path).isFile()) continue
    const address = `/${name.split(sep).join('/')}`
    files.set(address, readBuiltFile(path, address))
  }

  function findInOtherBuild(address: string): BuiltFile | undefined {
    if (!/^\/assets\/[\w-][\w.-]*$/.test(address)) return undefined
    const path = [folder, join(folder, '../earlier')].map((root) => join(root, address)).find(existsSync)
    if (!path) return undefined
    const file = readBuiltFile(path, address)
    files.set(address, file)
    return file
  }

  const pages = [...files].filter(([, { policy }]) => policy).map(([, { etag }]) => etag)
  return {
    find: (address: string) => files.get(address) ?? findInOtherBuild(address),
    /** Returns the version of the pages with this text written into them. */
    versionWith: (text: string) =>
      createHash('sha1')
        .update(pages.toSorted().join() + text)
        .digest('base64url')
        .slice(0, 10),
  }
}

function readBuiltFile(path: string, address: string): BuiltFile {
  const identity = readFileSync(path)
  const isPage = extname(path) === '.html'
  return {
    type: contentTypes[extname(path)] ?? 'application/octet-stream',
    bodies: { identity, br: readIfThere(`${path}.br`), gzip: readIfThere(`${path}.gz`) },
    etag: `"${createHash('sha1').update(identity).digest('base64url')}"`,
    // Names under /assets/ change with their content.
    cache: address.startsWith('/assets/') ? 'public, max-age=31536000, immutable' : 'public, max-age=600',
    policy: !isPage ? undefined : isSandboxed(address) ? sandboxPolicy : createPolicy(identity.toString()),
  }
}

function readIfThere(path: string): Buffer | undefined {
  return statSync(path, { throwIfNoEntry: false }) && readFileSync(path)
}

/** Pages with the settings in them, each compressed once. */
export interface FinishedPages {
  /** Writes the settings into a page. Not applied to pages for outside scripts. */
  finish(page: string): string
  /** Browsers may cache a page whose address contains it. */
  readonly version: string
  /** By path and encoding. */
  readonly bodies: Map<string, Promise<BuiltFile['bodies']>>
}

/** Expires before the parts that the page needs are deleted. */
const versionedPageCache = 'private, max-age=604800, immutable'

export async function serveFile(
  files: Files,
  request: IncomingMessage,
  response: ServerResponse,
  pages: FinishedPages,
): Promise<void> {
  const [path = '/', query] = (request.url ?? '').split('?')
  const isReadMethod = request.method === 'GET' || request.method === 'HEAD'
  const file = isReadMethod ? files.find(path === '/' ? '/index.html' : path) : undefined
  if (!file) {
    response
      .writeHead(isReadMethod ? 404 : 405, { 'content-type': 'text/plain' })
      .end(isReadMethod ? 'not found' : '')
    return
  }
  const { policy } = file
  const accepted = String(request.headers['accept-encoding'] ?? '')
  const encoding = accepted.includes('br') && (policy || file.bodies.br) ? 'br' : 'gzip'
  const bodies = policy && !isSandboxed(path) ? await finishBodies(path, file, encoding, pages) : file.bodies
  const compressed = accepted.includes(encoding) ? bodies[encoding] : undefined

  // The app's own page is never cached, so that it is always the latest.
  const isVersioned = path.startsWith('/hybrid/') && query === `v=${pages.version}`
  response.setHeader('content-type', file.type)
  response.setHeader('cache-control', policy ? (isVersioned ? versionedPageCache : 'no-cache') : file.cache)
  response.setHeader('vary', 'accept-encoding')
  response.setHeader('x-content-type-options', 'nosniff')
  if (policy) response.setHeader('content-security-policy', policy)
  else {
    // Sandboxed pages have no origin and still need their scripts.
    response.setHeader('access-control-allow-origin', '*')
    response.setHeader('etag', file.etag)
    if (request.headers['if-none-match'] === file.etag) {
      response.writeHead(304).end()
      return
    }
  }
  if (compressed) response.setHeader('content-encoding', encoding)
  const body = compressed ?? bodies.identity
  response.setHeader('content-length', body.length)
  response.end(request.method === 'HEAD' ? undefined : body)
}

/** The first visitor waits for this compression. */
const fastBrotli = { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } }

function finishBodies(
  path: string,
  file: BuiltFile,
  encoding: 'br' | 'gzip',
  { finish, bodies }: FinishedPages,
): Promise<BuiltFile['bodies']> {
  const key = `${encoding} ${path}`
  const cached = bodies.get(key)
  if (cached) return cached
  const identity = Buffer.from(finish(file.bodies.identity.toString()))
  const finished = compressPage(identity, encoding).then((compressed) => ({
    identity,
    [encoding]: compressed,
  }))
  bodies.set(key, finished)
  return finished
}

/**
 * Flushes the page's first script before the rest: it retries failed downloads, so browsers must be able to run it even if the
 * connection breaks right after it.
 */
function compressPage(page: Buffer, encoding: 'br' | 'gzip'): Promise<Buffer> {
  const compressor = encoding === 'br' ? createBrotliCompress(fastBrotli) : createGzip()
  const endOfScript = page.indexOf('</script>') + '</script>'.length
  compressor.write(page.subarray(0, endOfScript))
  compressor.flush()
  compressor.end(page.subarray(endOfScript))
  return buffer(compressor)
}
