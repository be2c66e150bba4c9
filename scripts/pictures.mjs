/**
 * Draws the app's pictures: every `common/pictures/static/**.svg` becomes the PNG of the same path under
 * `public/static`, three pixels for each of the drawing's. Run it after changing a drawing:
 * `node scripts/pictures.mjs [part of a path]`; `CHROMIUM` names the browser when it lies elsewhere.
 */
import { mkdirSync, readdirSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { chromium } from 'playwright-core'

const house = fileURLToPath(new URL('..', import.meta.url))
const drawings = join(house, 'common/pictures')
const wanted = process.argv[2] ?? ''

const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' })
const page = await browser.newPage({ deviceScaleFactor: 3 })
for (const path of readdirSync(drawings, { recursive: true })) {
  if (!path.endsWith('.svg') || !path.includes(wanted)) continue
  const picture = join(house, 'public', path.replace(/svg$/, 'png'))
  mkdirSync(dirname(picture), { recursive: true })
  await page.setContent(`<style>svg { display: block }</style>${readFileSync(join(drawings, path), 'utf8')}`)
  await page.locator('svg').screenshot({ path: picture, omitBackground: true })
}
await browser.close()
