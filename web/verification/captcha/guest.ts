import type { Captcha, CaptchaSettings, StartCaptcha } from '@common/verification/captcha'
import type { CaptchaEvent, CaptchaCommand } from './messages'

/**
 * Runs the captcha service's script in a frame that the browser takes for another site: there it finds neither what is
 * typed on the log-in page nor any session. `ServiceFrame.vue` is the other end.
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

/** The service doesn't say when its window comes and goes, and the frame may cover the page only in between. */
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

/** Does anything lie on the page, wherever the service may place it? */
function hasWindow(): boolean {
  const parts = [0.1, 0.5, 0.9]
  return parts.some((x) =>
    parts.some((y) => document.elementFromPoint(x * innerWidth, y * innerHeight)?.closest('body > *')),
  )
}
