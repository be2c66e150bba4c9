import { succeeded } from '@common/backend/endpoint'
import { closure, security, verificationRequiredCode } from '@common/backend/security'
import { useBusy } from '@common/async/busy'
import { useCountDown } from '@common/async/countDown'
import { call, toast } from '@common/runtime/runtime'
import { computed, reactive, ref, shallowRef } from 'vue'
import type { AccountKind } from '../../fields/account/account'
import { forgetLogin } from '../../fields/account/rememberedLogin'
import { showError } from '@common/async/outcome'
import { endSession } from '../../session/endSession'
import { useLanguage } from '../../session/useLanguage'
import { useUserInfo } from '../../session/useUserInfo'
import type { SolveCaptcha } from '../../verification/captcha/captchaToken'
import { useAccountCode } from '../../verification/useAccountCode'
import { readCheck } from './closureCheck'
import { leftBehind } from './leftBehind'

/** Closes the account after a code and the password. `ticket` comes from the check before. */
export function useClosure(ticket: string, solve: SolveCaptcha) {
  const { t } = useLanguage()
  const { userSetting } = useUserInfo()
  const { busy, run } = useBusy()
  const { busy: isSending, send } = useAccountCode('CLOSURE', solve)
  const { left, isRunning, start } = useCountDown()

  const step = shallowRef<'channel' | 'request' | 'code' | 'closed'>('channel')
  const kind = shallowRef<AccountKind>()
  const code = ref('')
  /** The accepted code is used up but stays valid, so the confirmation can be reopened. */
  let isProven = false
  const isLastQuestion = shallowRef(false)
  /** Assets that will be lost, as text. */
  const lost = shallowRef('')
  /** Reasons that have come up since the check. */
  const reasons = shallowRef<readonly string[]>()
  const proof = reactive({ password: '', google: '' })
  const needsAuthenticator = computed(() => userSetting.value.googleStatus === 1)
  const isReady = computed(() => proof.password !== '' && (!needsAuthenticator.value || proof.google !== ''))

  async function sendCode() {
    if (isRunning.value) return toast(t('delayGetRegCode'))
    if (!kind.value || !(await send(kind.value))) return
    step.value = 'code'
    start(60_000)
  }

  async function checkCode() {
    if (isProven) return void (isLastQuestion.value = true)
    const isPhone = kind.value === 'phone'
    if (!code.value) return toast(t(isPhone ? 'duanxinyanzma' : 'qingshuryouxyzm'))
    await run(async () => {
      const type = isPhone ? 'CLOSURE_PHONE' : 'CLOSURE_MAIL'
      const answer = await call(security.checkCode, { type, code: code.value })
      if (!succeeded(answer)) return showError(answer)
      lost.value = await leftBehind()
      isProven = isLastQuestion.value = true
    })
  }

  async function close() {
    if (!isReady.value) return
    await run(async () => {
      const answer = await call(closure.confirm, { ...proof, code: ticket })
      if (answer.code === verificationRequiredCode) isProven = isLastQuestion.value = false
      const against = readCheck(answer.data).reasons
      if (against.length) return void (reasons.value = against)
      if (!succeeded(answer)) return showError(answer)
      isLastQuestion.value = false
      step.value = 'closed'
      endSession()
      forgetLogin()
    })
  }

  return {
    step,
    kind,
    code,
    busy,
    isSending,
    /** Until a new code can be requested. */
    secondsLeft: computed(() => left.value.minutes * 60 + left.value.seconds),
    sendCode,
    checkCode,
    isLastQuestion,
    lost,
    reasons,
    proof,
    needsAuthenticator,
    close,
  }
}
