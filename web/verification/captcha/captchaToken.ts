import type { PuzzlePurpose } from '@common/backend/account'

/** The result of a solved captcha. The exchange accepts it once. */
export interface CaptchaToken {
  text: string
  /** From the exchange's own puzzle, not the external service. */
  isPuzzle: boolean
}

/** Resolves with undefined if the user cancels. */
export type SolveCaptcha = (purpose: PuzzlePurpose, account: string) => Promise<CaptchaToken | undefined>
