/*
 * Adds Brotli and gzip copies to a finished browser build, such as `app.js.br` and `app.js.gz`
 * beside `app.js`.
 */
import { readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, gzip } from 'node:zlib'
import type { Plugin } from 'vite'

const compressors = { br: promisify(brotliCompress), gz: promisify(gzip) }

/** Writes a compressed copy beside each built file, so that the server doesn't compress anything. */
export function compress(): Plugin {
  let folder = ''
  return {
    name: 'compress',
    // Builds for Node.js are left out.
    apply: (config, { command }) => command === 'build' && !config.build?.ssr,
    // The output folder is known only once the configuration is resolved.
    configResolved: ({ build }) => void (folder = build.outDir),
    // Runs after the bundle is written, because it reads the files from disk.
    async writeBundle() {
      // The pattern doesn't match `.br` or `.gz`, so copies aren't compressed again; files of up
      // to 1000 bytes get none.
      const files = readdirSync(folder, { recursive: true, encoding: 'utf8' })
        .filter((name) => /\.(js|css|svg|json|txt|wasm)$/.test(name))
        .map((name) => join(folder, name))
        .filter((file) => statSync(file).size > 1000)
      await Promise.all(
        files.flatMap((file) =>
          Object.entries(compressors).map(async ([extension, compressFile]) =>
            writeFileSync(`${file}.${extension}`, await compressFile(readFileSync(file))),
          ),
        ),
      )
    },
  }
}
