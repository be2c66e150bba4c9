/*
 * Loads the captcha client's script when needed, starts it with the page's settings and wraps its
 * callbacks in a promise. A failed download and a failed start both reject, but only the latter
 * also shows a toast and sends a report.
 */
import type { Captcha, CaptchaSettings, StartCaptcha } from '@common/captcha'
import { readSettings } from '@common/settings'
import { toast } from '../../lib/toast'
import { useRootStore } from '../../lib/rootStore'

const languages: Partial<Record<string, CaptchaSettings['language']>> = {
  zh_CN: 'zho',
  zh_TW: 'zho-tw',
  en_US: 'eng',
  ko_KR: 'kor',
}

/** Brings the outside captcha service's client and starts it. Resolves once it can show a captcha. */
export async function startService(langCode: string): Promise<Captcha> {
  // A language missing from the table above leaves `language` undefined.
  const { script, clientId } = readSettings().captcha
  // A client that is already on the page is used again, so the script isn't loaded twice.
  const start = window.startCaptcha ?? (await bring(script))
  return new Promise((resolve, reject) => {
    const settings: CaptchaSettings = {
      clientId,
      mode: 'bind',
      language: languages[langCode],
      protocol: 'https://',
      onError(error) {
        toast(error.msg)
        const report = `captcha service didn't start: ${JSON.stringify(error)}`
        void useRootStore().postLogError({ point: 'LoginOrRegister', error: report })
        reject(new Error(error.msg))
      },
    }
    // The start callback comes before the captcha is usable, so the promise waits for `onReady`.
    start(settings, (captcha) => captcha.onReady(() => resolve(captcha)))
  })
}

function bring(address: string): Promise<StartCaptcha> {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script')
    const fail = () => {
      // Takes the failed element out of the page; a later attempt adds a new one.
      script.remove()
      reject(new Error('the captcha script could not be loaded'))
    }
    script.src = address
    // A script can load without defining the function, and that counts as a failure too.
    script.onload = () => (window.startCaptcha ? resolve(window.startCaptcha) : fail())
    script.onerror = fail
    document.head.append(script)
  })
}
