import { succeeded } from '@common/backend/endpoint'
import { closure, security } from '@common/backend/security'
import { useBusy } from '@common/busy'
import { useCountDown } from '@common/countDown'
import { computed, reactive, ref, shallowRef } from 'vue'
import type { AccountKind } from '../../fields/account/account'
import { forgetLogin } from '../../fields/account/rememberedLogin'
import { outcomeOf, tellRefusal } from '@common/outcome'
import { endSession, isSessionOver } from '../../session/endSession'
import { call } from '../../requests/exchange'
import { toast } from '../../page/toast'
import { useLanguage } from '../../session/useLanguage'
import { useUserInfo } from '../../session/useUserInfo'
import type { Solve } from '../../proofs/captcha/proof'
import { useOwnCode } from '../../proofs/useOwnCode'

/** A member leaves: a code to his phone or address, then his password. `ticket` says that nothing stands against it. */
export function useClosure(ticket: string, solve: Solve) {
  const { t } = useLanguage()
  const { userSetting } = useUserInfo()
  const { busy, run } = useBusy()
  const { busy: isSending, send } = useOwnCode('CLOSURE', solve)
  const { left, isRunning, start } = useCountDown()

  const step = shallowRef<'channel' | 'request' | 'code' | 'closed'>('channel')
  const kind = shallowRef<AccountKind>()
  const code = ref('')
  /** Once his code was right, the last question is open. */
  const isProven = shallowRef(false)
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
    const isPhone = kind.value === 'phone'
    if (!code.value) return toast(t(isPhone ? 'duanxinyanzma' : 'qingshuryouxyzm'))
    await run(async () => {
      const type = isPhone ? 'CLOSURE_PHONE' : 'CLOSURE_MAIL'
      const answer = await call(security.checkCode, { type, code: code.value })
      if (succeeded(answer)) isProven.value = true
      else tellRefusal(answer)
    })
  }

  async function close() {
    if (!isReady.value) return
    await run(async () => {
      const answer = await outcomeOf(call(closure.confirm, { ...proof, code: ticket }), isSessionOver)
      if (!succeeded(answer)) return tellRefusal(answer)
      isProven.value = false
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
    /** Until another code may be asked for. */
    secondsLeft: computed(() => left.value.minutes * 60 + left.value.seconds),
    sendCode,
    checkCode,
    isProven,
    proof,
    needsAuthenticator,
    close,
  }
}
