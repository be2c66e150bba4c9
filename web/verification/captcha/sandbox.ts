import type { Captcha, CaptchaSettings, StartCaptcha } from '@common/verification/captcha'
import type { CaptchaEvent, CaptchaCommand } from './messages'

/**
 * Runs the captcha service's script in a frame that the browser treats as another site, without access to the session
 * or typed text. `ServiceFrame.vue` is the other end.
 */
const postEvent = (event: CaptchaEvent) => parent.postMessage(event, location.origin)

let captcha: Captcha | undefined

addEventListener('message', ({ source, data }: MessageEvent<CaptchaCommand>) => {
  if (source !== parent || parent === window) return
  if (data === 'show') show()
  else loadScript(data)
})

function loadScript({ script: address, ...settings }: Exclude<CaptchaCommand, 'show'>): void {
  const script = document.createElement('script')
  const fail = () => postEvent({ event: 'lost' })
  script.src = address
  script.onload = () => (window.startCaptcha ? start(window.startCaptcha, settings) : fail())
  script.onerror = fail
  document.head.append(script)
}

function start(startCaptcha: StartCaptcha, settings: Pick<CaptchaSettings, 'clientId' | 'language'>): void {
  const onError: CaptchaSettings['onError'] = (error) =>
    postEvent({ event: 'refused', text: JSON.stringify(error) })
  startCaptcha({ ...settings, mode: 'bind', protocol: 'https://', onError }, (started) => {
    started.onReady(() => {
      captcha = started
      postEvent({ event: 'ready' })
    })
    started.onSuccess(() => postEvent({ event: 'solved', text: JSON.stringify(started.result()) }))
    started.onError(() => started.reset())
  })
}

let windowPoll: ReturnType<typeof setInterval> | undefined

/** The service has no events for opening and closing its window, and the frame may only cover the page in between. */
function show(): void {
  captcha?.show()
  let isOpen = false
  const checkWindow = () => {
    if (isOpen === hasWindow()) return
    isOpen = !isOpen
    postEvent({ event: isOpen ? 'opened' : 'closed' })
    if (!isOpen) clearInterval(windowPoll)
  }
  clearInterval(windowPoll)
  windowPoll = setInterval(checkWindow, 100)
  checkWindow()
}

/** Looks for elements at nine points, wherever the service places its window. */
function hasWindow(): boolean {
  const fractions = [0.1, 0.5, 0.9]
  return fractions.some((x) =>
    fractions.some((y) => document.elementFromPoint(x * innerWidth, y * innerHeight)?.closest('body > *')),
  )
}
