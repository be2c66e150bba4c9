/*
 * Builds first, then hands on the result of chromium() through the environment.
 */
import { build, chromium } from '../scripts/prepare.mjs'

export default function setup(): void {
  build()
  process.env.CHROMIUM = chromium()
}
