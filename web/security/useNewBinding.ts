/*
 * Moves an account to a new phone number or mail address, given a code. The name is checked before
 * a code is requested and again before submitting. A confirmed change ends the session, passes the
 * new name on to the account helpers, explains the change in a dialog and opens the login page; a
 * failure is shown and the session stays.
 */
import { succeeded } from '@common/backend/endpoint'
import { security } from '@common/backend/security'
import { useBusy } from '@common/async/busy'
import { call, toast } from '@common/runtime/runtime'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { ref } from 'vue'
import type { AccountKind } from '../fields/account/account'
import { saveExistingName } from '../fields/account/existingAccount'
import { rememberLogin } from '../fields/account/rememberedLogin'
import { useAccount } from '../fields/account/useAccount'
import { showError } from '@common/async/outcome'
import { endSession } from '../session/endSession'
import { useLanguage } from '../session/useLanguage'
import { withVerification } from '../verification/withVerification'
import { sendBindingCode } from '../verification/sendCode'
import { explain } from '../views/dialog/ask'
import { useChannelTexts } from './channelTexts'

/** Replaces the phone number or mail address, which ends the session. */
export function useNewBinding(kind: AccountKind) {
  const { t } = useLanguage()
  const { text } = useChannelTexts(kind)
  const { busy, run } = useBusy()
  const account = useAccount(kind)
  void account.locate()
  const code = ref('')

  // Shows the error, if there is one, and tells whether it did. An empty name gets the text for a
  // missing phone number or mail address in place of account.error.
  function showNameError(): boolean {
    const missingNameText = kind === 'phone' ? 'verifyP.lbNewPhone' : 'verifyP.lbNewEmail'
    const error = account.name ? account.error : missingNameText
    if (error) toast(t(error))
    return Boolean(error)
  }

  async function submit() {
    if (showNameError()) return
    if (!code.value) return toast(t('plsInputCode'))
    await run(async () => {
      const type = kind === 'phone' ? 'PHONE' : 'MAIL'
      const response = await withVerification(() =>
        call(security.changeBinding, { type, value: account.fullName, code: code.value }),
      )
      if (!succeeded(response)) return showError(response)
      // Follows success only and comes before the dialog, so the session does not last until the
      // member confirms.
      endSession()
      saveExistingName(account)
      rememberLogin({ type: kind, username: account.name, country: account.country.name })
      await explain({ text: text('verifyP.updateTip'), confirm: t('verifyP.toLogin') })
      pages.replace(routes.auth.login({ type: kind, fromSteps: '1' }))
    })
  }

  // Resolves with undefined when the name has an error, since no request was made.
  const sendCode = async () =>
    showNameError() ? undefined : withVerification(() => sendBindingCode(kind, account.fullName))

  return { account, code, busy, sendCode, submit }
}
