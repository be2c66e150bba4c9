/*
 * Collects the old and the wanted password with the codes, and sends them to the endpoint that
 * changes the password. While fault holds a text key, submit shows that text and sends nothing. A
 * failed answer is shown and leaves the session alone; a success ends the session and then leads
 * to the login page.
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
import { boundChannels } from '@common/verification/wanted'
import { faultIn, type PasswordChange } from './passwordChange'

/**
 * Keyed like AccountKind, so sendCode picks the endpoint by the kind it is given.
 */
const senders = { phone: security.sendPasswordSMS, mail: security.sendPasswordMail }

/** Changes the log-in password, which ends the session. */
export function useChangedPassword() {
  const { t } = useLanguage()
  const { userSetting } = useUserInfo()
  const { busy, run } = useBusy()
  const change = reactive<PasswordChange>({
    old: '',
    wanted: '',
    repeated: '',
    codes: { phone: '', mail: '' },
    agrees: false,
  })
  /** Each bound channel needs a code. */
  const bound = computed(() =>
    boundChannels(userSetting.value).filter((channel): channel is AccountKind => channel !== 'google'),
  )
  const fault = computed(() => faultIn(change, bound.value))

  async function submit() {
    if (fault.value) return toast(t(fault.value))
    const { old: oldPassWord, wanted: newPassWord, codes } = change
    await run(async () => {
      // The fingerprint goes on a copy of the endpoint, made anew for each submission from the
      // wanted password.
      const answer = await call(
        { ...security.changePassword, fingerprint: newPassWord },
        {
          oldPassWord,
          newPassWord,
          code: codes.mail,
          phoneCode: codes.phone,
        },
      )
      if (!succeeded(answer)) return showError(answer)
      // Comes before the toast, so the session is over by the time the login page opens.
      endSession()
      return toastAndLeave(t('mimxiuggg'), () => pages.replace(routes.auth.login()))
    })
  }

  return { change, bound, fault, busy, sendCode: (kind: AccountKind) => call(senders[kind]), submit }
}
