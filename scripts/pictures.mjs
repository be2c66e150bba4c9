/**
 * Renders every `common/pictures/static/**.svg` to a PNG at the same path under `public/static`, at three times its size. Run
 * it after changing a drawing: `node scripts/pictures.mjs [part of a path]`. `CHROMIUM` is the path of the browser.
 */
import { mkdirSync, readdirSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { chromium } from 'playwright-core'

const root = fileURLToPath(new URL('..', import.meta.url))
const sourceFolder = join(root, 'common/pictures')
const filter = process.argv[2] ?? ''

const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' })
const page = await browser.newPage({ deviceScaleFactor: 3 })
for (const path of readdirSync(sourceFolder, { recursive: true })) {
  if (!path.endsWith('.svg') || !path.includes(filter)) continue
  const picture = join(root, 'public', path.replace(/svg$/, 'png'))
  mkdirSync(dirname(picture), { recursive: true })
  await page.setContent(
    `<style>svg { display: block }</style>${readFileSync(join(sourceFolder, path), 'utf8')}`,
  )
  await page.locator('svg').screenshot({ path: picture, omitBackground: true })
}
await browser.close()
