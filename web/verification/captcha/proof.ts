import type { PuzzlePurpose } from '@common/backend/account'

/** Says that a person is there. The exchange takes it once. */
export interface CaptchaToken {
  text: string
  /** From the exchange's own puzzle, not from the outside captcha service. */
  isPuzzle: boolean
}

/** Has the user solve a captcha for an account; nothing when he doesn't. */
export type SolveCaptcha = (purpose: PuzzlePurpose, account: string) => Promise<CaptchaToken | undefined>
