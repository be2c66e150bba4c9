/*
 * Guards a security change with a code sent to one of the member's bound channels. `send` solves a
 * captcha and requests the code. `confirm` has the code checked, and only if that succeeds does it
 * run the change, both within one `run`.
 */
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { security, verificationRequiredCode } from '@common/backend/security'
import { useBusy } from '@common/async/busy'
import { showError } from '@common/async/outcome'
import { call } from '@common/runtime/runtime'
import { boundChannels, type Codes, type SentChannel } from '@common/verification/channels'
import { computed } from 'vue'
import { useUserStore } from '../session/userStore'
import type { SolveCaptcha } from './captcha/captchaToken'
import { sendCode } from './sendCode'

export function useVerifyFirst(
  change: () => (() => Promise<Envelope>) | undefined,
  solve: SolveCaptcha,
  done: (response: Envelope) => void,
) {
  const user = useUserStore()
  const { busy, run } = useBusy()

  /** Mail comes first: a thief of the phone can read its text messages. */
  const requiredCodes = computed(() => {
    const bound = boundChannels(user.setting)
    const channels = (['mail', 'phone'] as const).filter((channel) => bound.includes(channel))
    // With both bound this is `[['mail', 'phone']]`; with none it is empty, without an empty inner
    // list.
    return channels.length ? [channels] : []
  })

  async function send(kind: SentChannel): Promise<Envelope | undefined> {
    const token = await solve('CHANGE', '')
    return token && sendCode('CHANGE', { kind, name: '' }, token)
  }

  const confirm = ({ phone, mail = '' }: Codes) =>
    run(async () => {
      // If both codes are given, the phone's is the one checked.
      const type = phone ? 'CHANGE_PHONE' : 'CHANGE_MAIL'
      const checked = await call(security.checkCode, { type, code: phone || mail })
      if (!succeeded(checked)) return showError(checked)
      const response = await change()?.()
      // A repeated demand for verification is shown as an error. Other responses, failures
      // included, go to `done`.
      if (response?.code === verificationRequiredCode) showError(response)
      else if (response) done(response)
    })

  return { requiredCodes, busy, send, confirm }
}
