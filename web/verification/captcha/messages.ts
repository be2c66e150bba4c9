import type { CaptchaSettings } from '@common/verification/captcha'

/** What the page and the frame of the captcha service say to each other. */
export type CaptchaCommand = 'show' | (Pick<CaptchaSettings, 'clientId' | 'language'> & { script: string })

export type CaptchaEvent =
  /** `lost`: the service's script couldn't be fetched. */
  | { event: 'lost' | 'ready' | 'opened' | 'closed' }
  /** `refused`: the service couldn't start. */
  | { event: 'refused' | 'solved'; text: string }

/** Strangers' scripts speak from that frame, so nothing but news gets through. */
export function readNews(data: unknown): CaptchaEvent | undefined {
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
