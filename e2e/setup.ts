import { build, chromium } from '../scripts/prepare.mjs'

/** Journeys use the built app in a real browser. */
export default function setup(): void {
  build()
  process.env.CHROMIUM = chromium()
}
