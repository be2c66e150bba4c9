import { succeeded } from '@common/backend/endpoint'
import { security } from '@common/backend/security'
import { useBusy } from '@common/asking/busy'
import { call, toast } from '@common/halves/half'
import { brokenPasswordRule } from '@common/proofs/passwords'
import { ref } from 'vue'
import { showError } from '@common/asking/outcome'
import { sayAndLeave } from '../page/leave'
import { proven } from '../proofs/proven'
import { useLanguage } from '../session/useLanguage'

/** The login password of an account that has none yet. */
export function useFirstPassword() {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  const password = ref('')

  async function submit() {
    const fault = password.value ? brokenPasswordRule(password.value)?.text : 'please_write_pwd'
    if (fault) return toast(t(fault))
    await run(async () => {
      const answer = await proven(() => call(security.setPassword, { password: password.value }))
      if (!succeeded(answer)) return showError(answer)
      return sayAndLeave(t('mimxiuggg'))
    })
  }

  return { password, busy, submit }
}
