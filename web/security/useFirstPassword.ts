/*
 * Takes a first password, checks it against the common rules and sends it through
 * withVerification. An error text stops the request; a refusal is shown, while a success is
 * toasted before leaving the page.
 */
import { succeeded } from '@common/backend/endpoint'
import { security } from '@common/backend/security'
import { useBusy } from '@common/asking/busy'
import { call, toast } from '@common/halves/half'
import { brokenPasswordRule } from '@common/proofs/passwords'
import { ref } from 'vue'
import { showError } from '@common/asking/outcome'
import { toastAndLeave } from '../page/leave'
import { withVerification } from '../proofs/proven'
import { useLanguage } from '../session/useLanguage'

/** The login password of an account that has none yet. */
export function useFirstPassword() {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  const password = ref('')

  async function submit() {
    // An empty field gets its own text, so the rules are asked about real input only.
    const fault = password.value ? brokenPasswordRule(password.value)?.text : 'please_write_pwd'
    if (fault) return toast(t(fault))
    await run(async () => {
      const answer = await withVerification(() => call(security.setPassword, { password: password.value }))
      if (!succeeded(answer)) return showError(answer)
      return toastAndLeave(t('mimxiuggg'))
    })
  }

  return { password, busy, submit }
}
