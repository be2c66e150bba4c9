import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { toast } from '@common/runtime/runtime'
import type { AccountKind } from '../fields/account/account'
import { showError } from '@common/async/outcome'
import type { SolveCaptcha } from './captcha/captchaToken'
import { sendCode } from './sendCode'

export function useAccountCode(purpose: 'CHANGE' | 'CLOSURE', solve: SolveCaptcha) {
  const { busy, run } = useBusy()

  /** Resolves with whether a code was sent. If not, an error has been shown. */
  async function send(kind: AccountKind): Promise<boolean> {
    const token = await solve(purpose, '')
    const response = token && (await run(() => sendCode(purpose, { kind, name: '' }, token)))
    if (!response) return false
    if (!succeeded(response)) showError(response, 'sendFail')
    // For a change, the next screen shows where the code was sent.
    else if (purpose === 'CLOSURE') toast(response.msg)
    return succeeded(response)
  }
  return { busy, send }
}
