/*
 * Answers requests below `/objects/` with a small fixed JSON document or with a country's flag,
 * read from the installed icon package.
 */
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import { notFound } from '../core/context'
import type { ExchangeContext, PlainResponse } from '../core/context'

export function serveObjects(context: ExchangeContext) {
  context.plain('/objects/', (path) => {
    if (path === '/objects/base.json') return { type: 'application/json', body: '{"defi":{}}' }
    // Exactly two capital letters match, so the code can't bring slashes or dots into the file
    // name. Without a match `flag` is undefined.
    const [, flag] = /^\/objects\/country\/([A-Z]{2})\.png$/.exec(path) ?? []
    return flag ? readFlag(flag) : notFound
  })
}

/** Requested as PNG but served as SVG, which works because browsers rely on the content type. */
function readFlag(twoCode: string): PlainResponse {
  try {
    // Resolving the package's own `package.json` finds its folder wherever it has been installed.
    const home = dirname(createRequire(import.meta.url).resolve('country-flag-icons/package.json'))
    const body = readFileSync(join(home, '3x2', `${twoCode}.svg`))
    return { type: 'image/svg+xml', body, isImmutable: true }
  } catch {
    // A code without a flag ends up here, because reading its file throws.
    return notFound
  }
}
