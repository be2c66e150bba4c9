/*
 * Runs the page where a code is entered, for every flow that uses one. submit picks the check for
 * the flow: registration and reset trade the code for a password ticket, login gets a session or a
 * second step, and the others verify the member and open the next page. resend is blocked by a
 * countdown that starts with the page. A login response that used up the code is kept until a new
 * code is requested.
 */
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
import { type CodeRequest, type Flow, flows } from '../verification/codePage'
import { sendCode } from '../verification/sendCode'
import { updateStartedLogin } from './startedLogin'
import { pageAfterCheck, purposes } from './codeStep'
import { finishLogin } from './finishLogin'
import { openPasswordPage } from './passwordStep'
import { useSecondStep } from './useSecondStep'

export function useCodeStep(flow: Flow, kind: AccountKind, request: () => CodeRequest, solve: SolveCaptcha) {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  const code = ref('')
  const error = ref('')
  watch(code, () => (error.value = ''))
  const showCodeError = ({ msg }: Envelope) => void (error.value = msg || t('czsb'))
  const { left, isRunning, start } = useCountDown()
  const startCountDown = () => start(60_000)
  startCountDown()
  // A sentAt that arrives after setup corrects the full minute: a code sent 20 seconds ago leaves
  // 40.
  watch(
    () => request().sentAt,
    (sentAt) => sentAt && start(sentAt + 60_000 - exchangeNow()),
  )

  // Numbers are remembered without their dialling code.
  const username = () => (kind === 'phone' ? name().slice(name().indexOf('-') + 1) : name())

  /** A code is accepted once. Its response is kept, so that another tap can retry what comes after. */
  let acceptedResponse: Envelope<Session | SecondStepRequired> | undefined
  // Also reached from the second step. Keeping the session as a plain success lets another tap go
  // straight to finishLogin if the app didn't take over.
  const { secondStep, handleResponse, confirm } = useSecondStep((session) => {
    acceptedResponse = { code: 0, data: session }
    return finishLogin(session, { type: kind, username: username(), country: request().country })
  })

  // A phone number includes its dialling code, as in '81-9012345678', which username shortens to
  // '9012345678'. Without a dash, indexOf gives -1 and the whole name remains.
  const name = () => (kind === 'phone' ? request().tel : request().mail) ?? ''

  async function resend() {
    if (isRunning.value) return toast(t('delayGetRegCode'))
    const token = await solve(purposes[flow], name())
    if (!token) return
    // From here on a tap has to check the new code instead of repeating the old response.
    acceptedResponse = undefined
    const recipient = { kind, name: name(), country: request().country }
    const response = await run(() => sendCode(purposes[flow], recipient, token))
    if (!response) return
    // Clears the used mark, so that resumeLogin opens this page again with the new time.
    if (succeeded(response)) updateStartedLogin(flow, { isUsed: false, sentAt: exchangeNow() })
    toast(response.msg || t(succeeded(response) ? 'czgg' : 'sendFail'))
    // The exchange also limits refused requests, except for registration and login.
    const hasResponse = response.code !== 500
    // A refusal with code 1 blocks a password reset for 60 seconds, but lets a registration try
    // again at once.
    if (succeeded(response) || (hasResponse && flow !== flows.registration && flow !== flows.login)) {
      error.value = ''
      startCountDown()
    }
  }

  /** For registration and reset: exchanges the code for a password ticket. */
  async function requestTicket(check: Promise<Envelope<{ verifyCode: string }>>) {
    const response = await check
    if (!succeeded(response) || !response.data) return showCodeError(response)
    // Once marked, resumeLogin leads to the password page with the stored ticket instead of asking
    // for the used code.
    updateStartedLogin(flow, { isUsed: true })
    const { country, code: referralCode } = request()
    openPasswordPage(flow === flows.registration ? 'register' : 'reset', {
      type: kind === 'phone' ? 1 : 0,
      registCode: response.data.verifyCode,
      country,
      mobile: kind === 'phone' ? name() : '',
      email: kind === 'mail' ? name() : '',
      referralCode,
    })
  }

  function checkRegistration() {
    const type = kind === 'phone' ? 1 : 0
    const account = kind === 'phone' ? { mobile: name() } : { email: name() }
    return requestTicket(
      call(auth.checkRegisterCode, {
        type,
        registCode: code.value,
        country: request().country,
        ...account,
      }),
    )
  }

  const checkReset = () =>
    requestTicket(
      kind === 'phone'
        ? call(auth.checkResetSMS, { country: request().country, mobile: name(), code: code.value })
        : call(auth.checkResetMail, { email: name(), code: code.value }),
    )

  async function logIn() {
    // A kept response goes through the same handling again without a request, since the code would
    // now be refused.
    const response =
      acceptedResponse ?? (await call(auth.loginByCode, { way: kind, reference: name(), code: code.value }))
    // A 600 also means that the code was right, although a second step is still missing.
    if (succeeded(response) || response.code === 600) updateStartedLogin(flow, { isUsed: true })
    // After a finished login the callback above has already kept the session, which ??= leaves
    // alone. So this keeps the response that asks for a second step.
    if (['finish', 'secondStep'].includes(await handleResponse(response))) acceptedResponse ??= response
    else showCodeError(response)
  }

  // Closing the authenticator sends the code along with the change itself, while other changes
  // check it first and are made on the next page. Without a success the page stays and shows the
  // reason.
  async function verifyMember() {
    const { change } = request()
    const isClosingAuthenticator = flow === flows.otherChange && change === 'google'
    // Names the channel that received the code, not what is being changed.
    const type = kind === 'phone' ? 'CHANGE_PHONE' : 'CHANGE_MAIL'
    const response = isClosingAuthenticator
      ? await call(security.closeAuthenticator, { type, code: code.value })
      : await call(security.checkCode, { type, code: code.value })
    if (!succeeded(response)) return showCodeError(response)
    const page = pageAfterCheck(flow, kind, change)
    // Replaces this page, since its code is used up.
    if (page) pages.replace(page)
  }

  const steps: Record<Flow, () => Promise<void>> = {
    [flows.registration]: checkRegistration,
    [flows.passwordReset]: checkReset,
    [flows.login]: logIn,
    [flows.newBinding]: verifyMember,
    [flows.otherChange]: verifyMember,
  }

  async function submit() {
    if (!code.value) return toast(t(kind === 'phone' ? 'duanxinyanzma' : 'qingshuryouxyzm'))
    // The watch clears the error when the code is edited; this covers a second try with the same
    // code.
    error.value = ''
    await run(steps[flow])
  }

  return {
    code,
    error,
    busy,
    secondsLeft: computed(() => left.value.minutes * 60 + left.value.seconds),
    submit,
    resend,
    secondStep,
    // Shares busy with submit and resend.
    confirm: (codes: Codes) => run(() => confirm(codes)),
  }
}
