import type { Captcha, CaptchaSettings, StartCaptcha } from '@common/verification/captcha'
import type { CaptchaEvent, CaptchaCommand } from './messages'

/**
 * Runs the captcha service's script in a frame that the browser treats as another site, without access to the session
 * or typed text. `ServiceFrame.vue` is the other end.
 */
const tell = (news: CaptchaEvent) => parent.postMessage(news, location.origin)

let captcha: Captcha | undefined

addEventListener('message', ({ source, data }: MessageEvent<CaptchaCommand>) => {
  if (source !== parent || parent === window) return
  if (data === 'show') show()
  else bring(data)
})

function bring({ script: address, ...settings }: Exclude<CaptchaCommand, 'show'>): void {
  const script = document.createElement('script')
  const fail = () => tell({ event: 'lost' })
  script.src = address
  script.onload = () => (window.startCaptcha ? start(window.startCaptcha, settings) : fail())
  script.onerror = fail
  document.head.append(script)
}

function start(startCaptcha: StartCaptcha, settings: Pick<CaptchaSettings, 'clientId' | 'language'>): void {
  const onError: CaptchaSettings['onError'] = (error) =>
    tell({ event: 'refused', text: JSON.stringify(error) })
  startCaptcha({ ...settings, mode: 'bind', protocol: 'https://', onError }, (started) => {
    started.onReady(() => {
      captcha = started
      tell({ event: 'ready' })
    })
    started.onSuccess(() => tell({ event: 'solved', text: JSON.stringify(started.result()) }))
    started.onError(() => started.reset())
  })
}

let watch: ReturnType<typeof setInterval> | undefined

/** The service has no events for opening and closing its window, and the frame may only cover the page in between. */
function show(): void {
  captcha?.show()
  let isOpen = false
  const look = () => {
    if (isOpen === hasWindow()) return
    isOpen = !isOpen
    tell({ event: isOpen ? 'opened' : 'closed' })
    if (!isOpen) clearInterval(watch)
  }
  clearInterval(watch)
  watch = setInterval(look, 100)
  look()
}

/** Looks for elements at nine points, wherever the service places its window. */
function hasWindow(): boolean {
  const parts = [0.1, 0.5, 0.9]
  return parts.some((x) =>
    parts.some((y) => document.elementFromPoint(x * innerWidth, y * innerHeight)?.closest('body > *')),
  )
}
