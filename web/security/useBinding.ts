/*
 * Sends a code for a phone number or mail address and then binds it. A phone is bound in one
 * request with the code itself; a mail address takes two, since the code is first exchanged for a
 * ticket and the ticket is then sent with the address. submit checks the fields, runs the matching
 * path and either shows the error or leaves the page.
 */
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { security } from '@common/backend/security'
import { useBusy } from '@common/async/busy'
import { call, toast } from '@common/runtime/runtime'
import { ref } from 'vue'
import type { AccountKind } from '../fields/account/account'
import { useAccount } from '../fields/account/useAccount'
import { showError } from '@common/async/outcome'
import { toastAndLeave } from '../page/leave'
import { useLanguage } from '../session/useLanguage'
import type { SolveCaptcha } from '../verification/captcha/captchaToken'
import { withVerification } from '../verification/withVerification'

/** Adds the first phone number or mail address to the account. */
export function useBinding(kind: AccountKind, solve: SolveCaptcha) {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  const account = useAccount(kind)
  void account.locate()
  const code = ref('')

  const phoneFields = () => ({ country: account.country.name, mobile: account.name })

  // Resolves with undefined if the account has an error, which is shown, or if the captcha gives
  // no token; no code is requested then.
  async function sendCode(): Promise<Envelope | undefined> {
    if (account.error) return void toast(t(account.error))
    if (kind === 'phone') {
      // Text messages need a captcha.
      const token = await solve('BIND', account.name)
      return (
        token &&
        withVerification(() =>
          call(security.sendBindSMS, { ...phoneFields(), code: token.text, type: 'BIND' }),
        )
      )
    }
    const response = await withVerification(() => call(security.sendBindMail, { email: account.name }))
    // A failure is not shown here but handed to the caller in the response.
    if (succeeded(response)) toast(response.msg)
    return response
  }

  /** A code can be exchanged for a ticket once. The ticket stays valid if the next step fails. */
  let checkedCode = { email: '', code: '', ticket: '' }

  async function bindMail(email: string): Promise<Envelope> {
    // Both values are compared, so a changed address or code is checked anew. If the binding fails
    // after code 123456 was accepted, a second tap with the same code skips the check and sends
    // the kept ticket again.
    if (checkedCode.email !== email || checkedCode.code !== code.value) {
      const checked = await call(security.checkBindMail, { email, code: code.value })
      // Leaves checkedCode alone, so a refused code is checked again next time.
      if (!succeeded(checked)) return checked
      checkedCode = { email, code: code.value, ticket: checked.data?.verifyCode ?? '' }
    }
    const { ticket: verifyCode } = checkedCode
    return withVerification(() => call(security.bindMail, { email, verifyCode }))
  }

  const bind = () =>
    kind === 'phone'
      ? withVerification(() => call(security.bindPhone, { ...phoneFields(), verifyCode: code.value }))
      : bindMail(account.name)

  async function submit() {
    const noCode = kind === 'phone' ? 'duanxinyanzma' : 'qingshuryouxyzm'
    const error = account.error ?? (code.value ? undefined : noCode)
    if (error) return toast(t(error))
    return run(async () => {
      const response = await bind()
      if (!succeeded(response)) return showError(response)
      return toastAndLeave(t('shezhichenggong'))
    })
  }

  return { account, code, busy, sendCode, submit }
}
