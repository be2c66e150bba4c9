// @ts-check
import { rmSync } from 'node:fs'
import { dirname, resolve } from 'node:path'
import { build } from 'vite'

/**
 * `node scripts/build.mjs FOLDER ENTRY…` builds the app (`index.html`) and programs for Node.js, each into a folder of its
 * own. It runs in a process of its own because NODE_ENV changes the result.
 */
const [folder = 'dist', ...entries] = process.argv.slice(2)

const app = 'index.html'
const prerenderEntry = 'scripts/prerender.ts'
const hasApp = entries.includes(app)
const outputFolder = (/** @type {string} */ entry) => `${folder}/${entry === app ? 'app' : dirname(entry)}`

await Promise.all(
  [...entries, ...(hasApp ? [prerenderEntry] : [])].map((entry) => {
    const ssr = entry !== app && entry
    const rollupOptions = { checks: { bundlerTimings: false } }
    return build({
      logLevel: 'warn',
      build: { outDir: outputFolder(entry), emptyOutDir: true, ssr, rollupOptions },
    })
  }),
)

if (hasApp) {
  // The kit's screen sets properties of `window` when it is loaded.
  Object.assign(globalThis, { window: globalThis })
  const { prerender } = await import(resolve(outputFolder(prerenderEntry), 'prerender.js'))
  await prerender(`${outputFolder(app)}/${app}`)
  rmSync(outputFolder(prerenderEntry), { recursive: true })
  // The rendered pages would keep requesting prices.
  process.exit()
}
