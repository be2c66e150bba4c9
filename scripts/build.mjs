// @ts-check
import { dirname } from 'node:path'
import { build } from 'vite'

/**
 * `node scripts/build.mjs FOLDER ENTRY…` builds, side by side, the app (`index.html`) and programs for Node.js, each
 * into a folder of its own. A process of its own, because the environment decides how a build turns out.
 */
const [folder = 'dist', ...entries] = process.argv.slice(2)

await Promise.all(
  entries.map((entry) => {
    const isApp = entry === 'index.html'
    const outDir = `${folder}/${isApp ? 'app' : dirname(entry)}`
    const rollupOptions = { checks: { bundlerTimings: false } }
    return build({
      logLevel: 'warn',
      build: { outDir, emptyOutDir: true, ssr: isApp ? false : entry, rollupOptions },
    })
  }),
)
