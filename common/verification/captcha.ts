/** The interface of the captcha service's script. It runs in a frame, with `web/verification/captcha/sandbox.ts`. */
export type StartCaptcha = (settings: CaptchaSettings, onStart: (captcha: Captcha) => void) => void

export interface CaptchaSettings {
  /** 32 hex digits. */
  clientId: string
  /** Shows nothing until `show` is called. */
  mode: 'bind'
  language?: 'zho' | 'zho-tw' | 'eng' | 'kor'
  protocol: 'https://'
  /** The service has failed to start. */
  onError(error: { msg: string }): void
}

export interface Captcha {
  onReady(listener: () => void): void
  /** The captcha was solved, and `result` returns its token. */
  onSuccess(listener: () => void): void
  /** An attempt has failed. Call `reset` before the next one. */
  onError(listener: () => void): void
  show(): void
  /** The back end accepts it once, as JSON text. */
  result(): unknown
  reset(): void
}

declare global {
  interface Window {
    startCaptcha?: StartCaptcha
  }
}
