/*
 * Groups the four verification services, so that one object can carry them all.
 */
import type { Captchas } from './captcha'
import type { Codes } from './codes'
import type { Puzzles } from './puzzles'
import type { Tickets } from './tickets'

export interface Verifiers {
  tickets: Tickets
  codes: Codes
  puzzles: Puzzles
  captchas: Captchas
}
