import { build, chromium } from '../scripts/prepare.mjs'

/** Journeys use the built app in a real browser. */
export default async function setup(): Promise<void> {
  await build()
  process.env.CHROMIUM = chromium()
}
