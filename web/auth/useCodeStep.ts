import { auth, type SecondStepRequired } from '@common/backend/account'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { security } from '@common/backend/security'
import { useBusy } from '@common/async/busy'
import { useCountDown } from '@common/async/countDown'
import { call, toast } from '@common/runtime/runtime'
import type { Codes } from '@common/verification/channels'
import type { Session } from '@common/records/member'
import { pages } from '@kit/page'
import { computed, ref, watch } from 'vue'
import type { AccountKind } from '../fields/account/account'
import { exchangeNow } from '@common/time/exchangeTime'
import { useLanguage } from '../session/useLanguage'
import type { SolveCaptcha } from '../verification/captcha/captchaToken'
import type { CodeRequest, Flow } from '../verification/codePage'
import { sendCode } from '../verification/sendCode'
import { noteCode } from './startedLogin'
import { pageAfterProof, purposes } from './codeStep'
import { finishLogin } from './finishLogin'
import { toPasswordPage } from './passwordStep'
import { useSecondStep } from './useSecondStep'

/** Checks a sent code, or sends it again, and continues the flow. */
export function useCodeStep(flow: Flow, kind: AccountKind, request: () => CodeRequest, solve: SolveCaptcha) {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  const code = ref('')
  /** Cleared when the code changes. */
  const fault = ref('')
  watch(code, () => (fault.value = ''))
  const refuse = ({ msg }: Envelope) => void (fault.value = msg || t('czsb'))
  const { left, isRunning, start } = useCountDown()
  const wait = () => start(60_000)
  wait()
  watch(
    () => request().sentAt,
    (sentAt) => sentAt && start(sentAt + 60_000 - exchangeNow()),
  )

  // Numbers are remembered without their dialling code.
  const username = () => (kind === 'phone' ? name().slice(name().indexOf('-') + 1) : name())

  /** A code is accepted once. Its response is kept, so that another tap can retry what comes after. */
  let answered: Envelope<Session | SecondStepRequired> | undefined
  const { twoStep, follow, confirm } = useSecondStep((session) => {
    answered = { code: 0, data: session }
    return finishLogin(session, { type: kind, username: username(), country: request().country })
  })

  const name = () => (kind === 'phone' ? request().tel : request().mail) ?? ''

  async function resend() {
    if (isRunning.value) return toast(t('delayGetRegCode'))
    const proof = await solve(purposes[flow], name())
    if (!proof) return
    answered = undefined
    const recipient = { kind, name: name(), country: request().country }
    const answer = await run(() => sendCode(purposes[flow], recipient, proof))
    if (!answer) return
    if (succeeded(answer)) noteCode(flow, { isUsed: false, sentAt: exchangeNow() })
    toast(answer.msg || t(succeeded(answer) ? 'czgg' : 'sendFail'))
    // The exchange also limits refused requests, except for registration and log-in.
    const isHeard = answer.code !== 500
    if (succeeded(answer) || (isHeard && flow !== 1 && flow !== 3)) {
      fault.value = ''
      wait()
    }
  }

  /** For registration and reset: exchanges the code for a password ticket. */
  async function exchange(check: Promise<Envelope<{ verifyCode: string }>>) {
    const answer = await check
    if (!succeeded(answer) || !answer.data) return refuse(answer)
    noteCode(flow, { isUsed: true })
    const { country, code: referralCode } = request()
    toPasswordPage(flow === 1 ? 'register' : 'reset', {
      type: kind === 'phone' ? 1 : 0,
      registCode: answer.data.verifyCode,
      country,
      mobile: kind === 'phone' ? name() : '',
      email: kind === 'mail' ? name() : '',
      referralCode,
    })
  }

  function checkRegistration() {
    const type = kind === 'phone' ? 1 : 0
    const account = kind === 'phone' ? { mobile: name() } : { email: name() }
    return exchange(
      call(auth.checkRegisterCode, {
        type,
        registCode: code.value,
        country: request().country,
        ...account,
      }),
    )
  }

  const checkReset = () =>
    exchange(
      kind === 'phone'
        ? call(auth.checkResetSMS, { country: request().country, mobile: name(), code: code.value })
        : call(auth.checkResetMail, { email: name(), code: code.value }),
    )

  async function logIn() {
    const answer =
      answered ?? (await call(auth.loginByCode, { way: kind, reference: name(), code: code.value }))
    if (succeeded(answer) || answer.code === 600) noteCode(flow, { isUsed: true })
    if (['enter', 'secondStep'].includes(await follow(answer))) answered ??= answer
    else refuse(answer)
  }

  /** Verifies the member for a change of security settings. */
  async function prove() {
    const { change } = request()
    const closesAuthenticator = flow === 5 && change === 'google'
    const type = kind === 'phone' ? 'CHANGE_PHONE' : 'CHANGE_MAIL'
    const answer = closesAuthenticator
      ? await call(security.closeAuthenticator, { type, code: code.value })
      : await call(security.checkCode, { type, code: code.value })
    if (!succeeded(answer)) return refuse(answer)
    const page = pageAfterProof(flow, kind, change)
    // Replaces this page, since its code is used up.
    if (page) pages.replace(page)
  }

  const steps: Record<Flow, () => Promise<void>> = {
    1: checkRegistration,
    2: checkReset,
    3: logIn,
    4: prove,
    5: prove,
  }

  async function submit() {
    if (!code.value) return toast(t(kind === 'phone' ? 'duanxinyanzma' : 'qingshuryouxyzm'))
    fault.value = ''
    await run(steps[flow])
  }

  return {
    code,
    fault,
    busy,
    /** Until a new code can be requested. */
    secondsLeft: computed(() => left.value.minutes * 60 + left.value.seconds),
    submit,
    resend,
    twoStep,
    confirm: (codes: Codes) => run(() => confirm(codes)),
  }
}
