import type { PuzzlePurpose } from '@common/backend/account'

/** The exchange accepts it once. */
export interface CaptchaToken {
  text: string
  /** From the exchange's own puzzle, not the external service. */
  isPuzzle: boolean
}

/** Resolves with undefined if the captcha was cancelled or failed. */
export type SolveCaptcha = (purpose: PuzzlePurpose, account: string) => Promise<CaptchaToken | undefined>
