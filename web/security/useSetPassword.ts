/*
 * Sends the first login password once brokenPasswordRule finds nothing wrong. submit turns an
 * empty field or a broken rule into a toast and stops; otherwise the request runs through
 * withVerification, and its response decides between showing an error and leaving the page with a
 * toast.
 */
import { succeeded } from '@common/backend/endpoint'
import { security } from '@common/backend/security'
import { useBusy } from '@common/async/busy'
import { call, toast } from '@common/runtime/runtime'
import { brokenPasswordRule } from '@common/verification/passwords'
import { ref } from 'vue'
import { showError } from '@common/async/outcome'
import { toastAndLeave } from '../page/leave'
import { withVerification } from '../verification/withVerification'
import { useLanguage } from '../session/useLanguage'

/** Sets the first login password. */
export function useSetPassword() {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  const password = ref('')

  async function submit() {
    // undefined from the rule check means that the password may be sent.
    const error = password.value ? brokenPasswordRule(password.value)?.text : 'please_write_pwd'
    if (error) return toast(t(error))
    await run(async () => {
      const response = await withVerification(() => call(security.setPassword, { password: password.value }))
      if (!succeeded(response)) return showError(response)
      return toastAndLeave(t('mimxiuggg'))
    })
  }

  return { password, busy, submit }
}
