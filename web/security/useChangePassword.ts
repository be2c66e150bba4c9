/*
 * Holds the form for a new login password and sends it with the codes of the bound channels.
 * problem is recomputed by problemWith when the form or the bound channels change, and submit
 * sends nothing while there is one. After a success the session is ended and the member is led to
 * the login page; after a failure the error is shown and the session stays.
 */
import { call, toast } from '@common/runtime/runtime'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { succeeded } from '@common/backend/endpoint'
import { security } from '@common/backend/security'
import { useBusy } from '@common/async/busy'
import { computed, reactive } from 'vue'
import type { AccountKind } from '../fields/account/account'
import { showError } from '@common/async/outcome'
import { endSession } from '../session/endSession'
import { toastAndLeave } from '../page/leave'
import { useLanguage } from '../session/useLanguage'
import { useUserInfo } from '../session/useUserInfo'
import { boundChannels } from '@common/verification/channels'
import { problemWith, type PasswordChange } from './passwordChange'

const codeEndpoints = { phone: security.sendPasswordSMS, mail: security.sendPasswordMail }

/** Changes the login password, which ends the session. */
export function useChangePassword() {
  const { t } = useLanguage()
  const { userSetting } = useUserInfo()
  const { busy, run } = useBusy()
  const change = reactive<PasswordChange>({
    oldPassword: '',
    newPassword: '',
    repeated: '',
    codes: { phone: '', mail: '' },
    hasAgreed: false,
  })
  // google is filtered out because it has neither a field in codes nor an endpoint in
  // codeEndpoints.
  const bound = computed(() =>
    boundChannels(userSetting.value).filter((channel): channel is AccountKind => channel !== 'google'),
  )
  const problem = computed(() => problemWith(change, bound.value))

  async function submit() {
    if (problem.value) return toast(t(problem.value))
    const { oldPassword: oldPassWord, newPassword: newPassWord, codes } = change
    await run(async () => {
      // The endpoint is copied to add the fingerprint, so the shared definition in security stays
      // unchanged.
      const response = await call(
        { ...security.changePassword, fingerprint: newPassWord },
        {
          oldPassWord,
          newPassWord,
          code: codes.mail,
          phoneCode: codes.phone,
        },
      )
      if (!succeeded(response)) return showError(response)
      // Reached after success only: a refused change must not log the member out.
      endSession()
      return toastAndLeave(t('mimxiuggg'), () => pages.replace(routes.auth.login()))
    })
  }

  return {
    change,
    bound,
    problem,
    busy,
    sendCode: (kind: AccountKind) => call(codeEndpoints[kind]),
    submit,
  }
}
