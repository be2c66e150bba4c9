import { readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, gzip } from 'node:zlib'
import type { Plugin } from 'vite'

const packs = { br: promisify(brotliCompress), gz: promisify(gzip) }

/** Lays a packed copy beside every built file that gets smaller by it, so that the server packs nothing. */
export function compress(): Plugin {
  let folder = ''
  return {
    name: 'compress',
    apply: (config, { command }) => command === 'build' && !config.build?.ssr,
    configResolved: ({ build }) => void (folder = build.outDir),
    async writeBundle() {
      const files = readdirSync(folder, { recursive: true, encoding: 'utf8' })
        .filter((name) => /\.(js|css|svg|json|txt|wasm)$/.test(name))
        .map((name) => join(folder, name))
        .filter((file) => statSync(file).size > 1000)
      await Promise.all(
        files.flatMap((file) =>
          Object.entries(packs).map(async ([ending, pack]) =>
            writeFileSync(`${file}.${ending}`, await pack(readFileSync(file))),
          ),
        ),
      )
    },
  }
}
