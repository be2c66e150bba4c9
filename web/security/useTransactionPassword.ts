/*
 * Handles three tasks with one form: setting, changing and resetting the transaction password. The
 * mode is computed from the member's setting and hasForgotten, and it decides which fields
 * problemWith demands and which request submit sends. The input is shared by the modes, so a
 * switch keeps what was typed, and each request takes just the fields it needs.
 */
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

interface PasswordInput {
  oldPassword: string
  newPassword: string
  repeated: string
  code: string
}

function problemWith(
  { oldPassword, newPassword, repeated, code }: PasswordInput,
  mode: Mode,
): WebTextKey | undefined {
  if (mode === 'change' && !oldPassword) return 'oldpwd_no_null'
  if (!newPassword) return 'newpwd_no_null'
  // Checked before the repetition, so two equal but unfit passwords give passvail.
  if (!isTransactionPassword(newPassword)) return 'passvail'
  if (repeated !== newPassword) return 'twopwd_is_diff'
  return mode === 'forgotten' && !code ? 'duanxinyanzma' : undefined
}

export function useTransactionPassword() {
  const { t } = useLanguage()
  const { userSetting } = useUserInfo()
  const { busy, run } = useBusy()
  const hasForgotten = shallowRef(false)
  // hasForgotten has no effect until fundsVerified is 1: any other value gives 'set'. With 1, it
  // chooses between 'forgotten' and 'change'.
  const mode = computed<Mode>(() => {
    if (userSetting.value.fundsVerified !== 1) return 'set'
    return hasForgotten.value ? 'forgotten' : 'change'
  })
  const input = reactive<PasswordInput>({ oldPassword: '', newPassword: '', repeated: '', code: '' })
  const problem = computed(() => problemWith(input, mode.value))

  // Functions, so the input is read when the request is sent and not at setup.
  const requests = {
    set: () => call(security.setTransactionPassword, { jyPassword: input.newPassword }),
    change: () =>
      call(
        { ...security.updateTransactionPassword, fingerprint: input.newPassword },
        {
          newPassword: input.newPassword,
          oldPassword: input.oldPassword,
        },
      ),
    forgotten: () =>
      call(security.resetTransactionPassword, { newPassword: input.newPassword, code: input.code }),
  }

  async function submit() {
    if (problem.value) return toast(t(problem.value))
    await run(async () => {
      const response = await requests[mode.value]()
      if (!succeeded(response)) return showError(response)
      return toastAndLeave(t('shezhichenggong'))
    })
  }

  // The backend's message is shown on success; a failed response is returned without a toast.
  async function sendCode() {
    const response = await call(security.sendTransactionCode)
    if (succeeded(response)) toast(response.msg)
    return response
  }

  return {
    mode,
    hasForgotten,
    input,
    problem,
    busy,
    sendCode,
    submit,
  }
}
