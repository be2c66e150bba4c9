import type { Captchas } from './captcha'
import type { Codes } from './codes'
import type { Puzzles } from './puzzles'
import type { Tickets } from './tickets'

/** All ways in which a caller shows that he may. */
export interface Proofs {
  tickets: Tickets
  codes: Codes
  puzzles: Puzzles
  captchas: Captchas
}
