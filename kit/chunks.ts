import { whenPreloadingAllowed } from './preloading'
import { fetchWithRetry } from './connection'

/** Files that the browser's cache has or is loading, by address. */
const files = new Map<string, Promise<unknown>>()
const styles = new Map<string, Promise<unknown>>()

let isPreloading = false
let preloaded: Promise<unknown> = Promise.resolve()

/** Loads code ahead of its use: file by file, and only while no request of the user is pending. */
export function preload<Value>(load: () => Value): Value {
  isPreloading = true
  try {
    return load()
  } finally {
    isPreloading = false
  }
}

/** Loads files into the browser's cache. Rejects when one of them fails. */
export async function fetchFiles(names: readonly string[] | Promise<readonly string[]>): Promise<void> {
  // Read before the first `await`: `preload` resets the flag as soon as its call returns.
  const isNeededNow = !isPreloading
  const addresses = await names
  if (isNeededNow) return void (await Promise.all(addresses.map(fetchFile)))
  await (preloaded = preloaded
    .catch(() => {})
    .then(async () => {
      for (const address of addresses) {
        if (!files.has(address)) await whenPreloadingAllowed()
        await fetchFile(address)
      }
    }))
}

function fetchFile(address: string): Promise<unknown> {
  const existing = files.get(address)
  if (existing) return existing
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
 * Replaces every `import()` in the build; `names` are the files of the chunk. They are fetched first and `import()` finds them
 * in the cache, since browsers wait forever for a file on a silent connection, and some never retry a failed one.
 */
export async function loadChunk<Module>(
  importChunk: () => Promise<Module>,
  names: readonly string[] = [],
): Promise<Module> {
  const addresses = names.map((name) => `/${name}`).filter((address) => !isInPage(address))
  try {
    await fetchFiles(addresses)
    await Promise.all(addresses.filter((address) => address.endsWith('.css')).map(applyStyles))
  } catch (failure) {
    dispatchEvent(new Event('chunkerror'))
    throw new Error('Failed to fetch dynamically imported module', { cause: failure })
  }
  return importChunk()
}

/** Did the page itself bring the file? It contains the styles of the first screen. */
const isInPage = (address: string) =>
  !styles.has(address) &&
  document.querySelector(`script[src="${address}"], link[rel=stylesheet][href="${address}"]`) !== null

function applyStyles(address: string): Promise<unknown> {
  const existing = styles.get(address)
  if (existing) return existing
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
