/*
 * Serves coin icons as SVG. The code is taken from the path and its icon read from the
 * cryptocurrency-icons package; if that yields nothing, a disc is drawn from the code alone. Paths
 * of another form are answered as not found.
 */
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import { notFound } from '../core/context'
import type { ExchangeContext } from '../core/context'
import { noiseAt, seedOf } from './noise'

/** The icon package has other coins under these codes. */
const foreignCodes = new Set(['AMP', 'ATM', 'BLZ', 'OMNI', 'ONG'])

/** Coins without an icon get a coloured disc with their first letters. */
export function serveCoinPictures(store: ExchangeContext) {
  store.plain('/objects/coins/', (path) => {
    // A path that doesn't match gives null, and the empty array then leaves the code undefined.
    const [, code] = /^\/objects\/coins\/(\w{1,20})\.svg$/.exec(path) ?? []
    return code
      ? { type: 'image/svg+xml', body: readIcon(code) ?? drawLetterDisc(code), isImmutable: true }
      : notFound
  })
}

function readIcon(code: string): Buffer | undefined {
  if (!/^\w+$/.test(code) || foreignCodes.has(code)) return undefined
  try {
    // Resolving the package's own package.json finds its directory wherever it is installed.
    const home = dirname(createRequire(import.meta.url).resolve('cryptocurrency-icons/package.json'))
    return readFileSync(join(home, 'svg', 'color', `${code.toLowerCase()}.svg`))
  } catch {
    // A missing icon is an expected case, for which the caller draws the disc.
    return undefined
  }
}

function drawLetterDisc(code: string): string {
  const letters = code
    .replace(/[^A-Z0-9]/gi, '')
    .slice(0, 2)
    .toUpperCase()
  // The seed is fixed, so a coin keeps its colour across restarts.
  const hue = Math.floor(360 * noiseAt(seedOf(code, 1), 0))
  const size = letters.length > 1 ? 13 : 17
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32">` +
    `<circle cx="16" cy="16" r="16" fill="hsl(${hue} 52% 42%)"/>` +
    `<text x="16" y="16" dy=".36em" text-anchor="middle" fill="#fff" font-family="Helvetica,Arial,sans-serif" ` +
    `font-weight="700" font-size="${size}">${letters}</text></svg>`
  )
}
