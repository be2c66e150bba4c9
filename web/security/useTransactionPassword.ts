import { succeeded } from '@common/backend/endpoint'
import { security } from '@common/backend/security'
import { useBusy } from '@common/async/busy'
import { call, toast } from '@common/runtime/runtime'
import { isTransactionPassword } from '@common/verification/passwords'
import type { WebTextKey } from '@common/texts/web'
import { computed, reactive, shallowRef } from 'vue'
import { showError } from '@common/async/outcome'
import { toastAndLeave } from '../page/leave'
import { useLanguage } from '../session/useLanguage'
import { useUserInfo } from '../session/useUserInfo'

type Mode = 'set' | 'change' | 'forgotten'

interface Entry {
  old: string
  wanted: string
  repeated: string
  code: string
}

/** Returns the text key of the first error. */
function faultIn({ old, wanted, repeated, code }: Entry, mode: Mode): WebTextKey | undefined {
  if (mode === 'change' && !old) return 'oldpwd_no_null'
  if (!wanted) return 'newpwd_no_null'
  if (!isTransactionPassword(wanted)) return 'passvail'
  if (repeated !== wanted) return 'twopwd_is_diff'
  return mode === 'forgotten' && !code ? 'duanxinyanzma' : undefined
}

/** Sets the transaction password, or changes it with the old one or a code. */
export function useTransactionPassword() {
  const { t } = useLanguage()
  const { userSetting } = useUserInfo()
  const { busy, run } = useBusy()
  const hasForgotten = shallowRef(false)
  const mode = computed<Mode>(() => {
    if (userSetting.value.fundsVerified !== 1) return 'set'
    return hasForgotten.value ? 'forgotten' : 'change'
  })
  const entry = reactive<Entry>({ old: '', wanted: '', repeated: '', code: '' })
  const fault = computed(() => faultIn(entry, mode.value))

  const requests = {
    set: () => call(security.setTransactionPassword, { jyPassword: entry.wanted }),
    change: () =>
      call(
        { ...security.updateTransactionPassword, fingerprint: entry.wanted },
        {
          newPassword: entry.wanted,
          oldPassword: entry.old,
        },
      ),
    forgotten: () => call(security.resetTransactionPassword, { newPassword: entry.wanted, code: entry.code }),
  }

  async function submit() {
    if (fault.value) return toast(t(fault.value))
    await run(async () => {
      const answer = await requests[mode.value]()
      if (!succeeded(answer)) return showError(answer)
      return toastAndLeave(t('shezhichenggong'))
    })
  }

  async function sendCode() {
    const answer = await call(security.sendTransactionCode)
    if (succeeded(answer)) toast(answer.msg)
    return answer
  }

  return {
    mode,
    hasForgotten,
    entry,
    fault,
    busy,
    sendCode,
    submit,
  }
}
