import type { CaptchaSettings } from '@common/verification/captcha'

export type CaptchaCommand = 'show' | (Pick<CaptchaSettings, 'clientId' | 'language'> & { script: string })

export type CaptchaEvent =
  /** `lost`: the service's script couldn't be loaded. */
  | { event: 'lost' | 'ready' | 'opened' | 'closed' }
  /** `refused`: the service couldn't start. */
  | { event: 'refused' | 'solved'; text: string }

/** The frame runs third-party code, so only known events are accepted. */
export function parseEvent(data: unknown): CaptchaEvent | undefined {
  if (typeof data !== 'object' || !data || !('event' in data)) return undefined
  const { event } = data
  switch (event) {
    case 'lost':
    case 'ready':
    case 'opened':
    case 'closed':
      return { event }
    case 'refused':
    case 'solved':
      return 'text' in data && typeof data.text === 'string' ? { event, text: data.text } : undefined
    default:
      return undefined
  }
}
