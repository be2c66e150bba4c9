/**
 * The script of the captcha service, as far as the app uses it. It runs in a frame of its own, on whose page it puts
 * `startCaptcha`, and speaks to the app through `web/verification/captcha/guest.ts`.
 */
export type StartCaptcha = (settings: CaptchaSettings, started: (captcha: Captcha) => void) => void

export interface CaptchaSettings {
  /** 32 hex digits. */
  clientId: string
  /** Nothing is shown until `show` is called. */
  mode: 'bind'
  language?: 'zho' | 'zho-tw' | 'eng' | 'kor'
  protocol: 'https://'
  /** The service couldn't start. */
  onError(error: { msg: string }): void
}

export interface Captcha {
  onReady(run: () => void): void
  /** The user has solved a captcha: `result` has its proof. */
  onSuccess(run: () => void): void
  /** An attempt failed: `reset` makes room for another. */
  onError(run: () => void): void
  show(): void
  /** The back end takes its JSON text as proof, once. */
  result(): unknown
  reset(): void
}

declare global {
  interface Window {
    startCaptcha?: StartCaptcha
  }
}
