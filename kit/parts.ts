import { whenPreloadingAllowed } from './preloading'
import { fetchWithRetry } from './connection'

/** By address: files that are in the browser's cache, or on their way there. */
const files = new Map<string, Promise<unknown>>()
const styles = new Map<string, Promise<unknown>>()

let isPreloading = false
let preloaded: Promise<unknown> = Promise.resolve()

/** Loads parts that nobody waits for yet: their files come one after the other, and only while nothing is awaited. */
export function preload<Value>(load: () => Value): Value {
  isPreloading = true
  try {
    return load()
  } finally {
    isPreloading = false
  }
}

/** Brings files into the browser's cache. Rejects when one of them can't be had. */
export async function fetchFiles(addresses: readonly string[] | Promise<readonly string[]>): Promise<void> {
  // By the next step `preload` is over.
  const isAwaited = !isPreloading
  const wanted = await addresses
  if (isAwaited) return void (await Promise.all(wanted.map(fetchFile)))
  await (preloaded = preloaded
    .catch(() => {})
    .then(async () => {
      for (const address of wanted) {
        if (!files.has(address)) await whenPreloadingAllowed()
        await fetchFile(address)
      }
    }))
}

function fetchFile(address: string): Promise<unknown> {
  const known = files.get(address)
  if (known) return known
  const file = fetchWithRetry(address, { read: readFile }).then(() => {})
  files.set(address, file)
  file.catch(() => files.delete(address))
  return file
}

async function readFile(response: Response, onData: () => void): Promise<void> {
  if (!response.ok) throw new Error(`${response.status} ${response.url}`)
  const reader = response.body?.getReader()
  while (reader && !(await reader.read()).done) onData()
}

/**
 * The build has every `import()` of the app call this, with the files that the part consists of. A browser never gives up a
 * file whose connection has fallen silent, and some never request one again that they have lost. So all files are fetched
 * first, and `import()` finds them in the cache.
 */
export async function loadPart<Part>(
  importPart: () => Promise<Part>,
  names: readonly string[] = [],
): Promise<Part> {
  const addresses = names.map((name) => `/${name}`).filter((address) => !isInPage(address))
  try {
    await fetchFiles(addresses)
    await Promise.all(addresses.filter((address) => address.endsWith('.css')).map(applyStyles))
  } catch (failure) {
    dispatchEvent(new Event('partlost'))
    throw new Error('Failed to fetch dynamically imported module', { cause: failure })
  }
  return importPart()
}

/** Has the page come with it? The styles of the first screen stand in the page itself. */
const isInPage = (address: string) =>
  !styles.has(address) &&
  document.querySelector(`script[src="${address}"], link[rel=stylesheet][href="${address}"]`) !== null

function applyStyles(address: string): Promise<unknown> {
  const known = styles.get(address)
  if (known) return known
  const link = Object.assign(document.createElement('link'), {
    rel: 'stylesheet',
    href: address,
    crossOrigin: '',
  })
  const applied = new Promise((resolve, reject) => {
    link.onload = resolve
    link.onerror = () => {
      link.remove()
      styles.delete(address)
      reject(new Error(`no styles: ${address}`))
    }
  })
  styles.set(address, applied)
  document.head.append(link)
  return applied
}
