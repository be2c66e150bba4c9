// @ts-check
import { rmSync } from 'node:fs'
import { dirname, resolve } from 'node:path'
import { build } from 'vite'

/**
 * `node scripts/build.mjs FOLDER ENTRY…` builds, side by side, the app (`index.html`) and programs for Node.js, each
 * into a folder of its own. A process of its own, because the environment decides how a build turns out.
 */
const [folder = 'dist', ...entries] = process.argv.slice(2)

const app = 'index.html'
const painter = 'scripts/firstPicture.ts'
const hasApp = entries.includes(app)
const outDirOf = (/** @type {string} */ entry) => `${folder}/${entry === app ? 'app' : dirname(entry)}`

await Promise.all(
  [...entries, ...(hasApp ? [painter] : [])].map((entry) => {
    const ssr = entry !== app && entry
    const rollupOptions = { checks: { bundlerTimings: false } }
    return build({
      logLevel: 'warn',
      build: { outDir: outDirOf(entry), emptyOutDir: true, ssr, rollupOptions },
    })
  }),
)

if (hasApp) {
  // The screen's code leaves a word for web views at the window as soon as it is loaded.
  Object.assign(globalThis, { window: globalThis })
  const { drawFirstPicture } = await import(resolve(outDirOf(painter), 'firstPicture.js'))
  await drawFirstPicture(`${outDirOf(app)}/${app}`)
  rmSync(outDirOf(painter), { recursive: true })
  // What a page does by itself later on, such as asking for prices, it does in vain here.
  process.exit()
}
