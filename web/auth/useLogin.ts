import { auth } from '@common/backend/account'
import { useBusy } from '@common/async/busy'
import { call, toast } from '@common/runtime/runtime'
import { ref } from 'vue'
import type { Account } from '../fields/account/useAccount'
import { showError, showLoadError } from '@common/async/outcome'
import { useLanguage } from '../session/useLanguage'
import type { CaptchaToken, SolveCaptcha } from '../verification/captcha/captchaToken'
import type { Codes } from '@common/verification/channels'
import { sendCode } from '../verification/sendCode'
import { saveStartedLogin, findStartedLogin, fillIn, resumeLogin } from './startedLogin'
import { finishLogin } from './finishLogin'
import { useSecondStep } from './useSecondStep'

/**
 * Logs in with a password, which may need a captcha or a second step, or with a code that is typed on the next page.
 */
export function useLogin(account: Account, solve: SolveCaptcha, startsWithCode: boolean) {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  const before = startsWithCode ? undefined : findStartedLogin(3)
  if (before) fillIn(account, before)
  const withCode = ref(startsWithCode || before !== undefined)
  const password = ref('')
  const { twoStep, follow, confirm } = useSecondStep((session) =>
    finishLogin(session, { type: account.kind, username: account.name, country: account.countryName }),
  )

  const knock = (proof?: CaptchaToken) =>
    run(async () => {
      const who = { username: account.name, password: password.value, country: account.countryName }
      const request =
        proof && !proof.isPuzzle
          ? call(auth.loginByCaptcha, { ...who, validate: proof.text })
          : call(auth.login, { ...who, code: proof?.text })
      const answer = await request
      const next = await follow(answer)
      if (next === 'refused') showError(answer)
      return next
    })

  async function logIn() {
    if (!password.value) return toast(t('loginpwd_no_null'))
    let proof: CaptchaToken | undefined
    // An expired token leads to another captcha.
    while ((await knock(proof)) === 'captcha') {
      proof = await solve('LOGIN_VERIFY', account.name)
      if (!proof) return
    }
  }

  async function askForCode() {
    if (busy.value) return
    // Codes need the dialling code. For a remembered number it comes from the list of countries.
    if (account.kind === 'phone' && account.countryName !== account.country.name) {
      await run(account.countries.load.again)
      if (!account.countries.list.length) return showLoadError(account.countries.load)
    }
    const { kind, fullName: name, country } = account
    const typed = { kind, name: account.name, country }
    const request = { [kind === 'phone' ? 'tel' : 'mail']: name, country: country.name }
    if (resumeLogin(3, typed, request)) return
    const proof = await solve('LOGIN1', name)
    if (!proof) return
    const refusal = await run(() =>
      saveStartedLogin(3, typed, request, () => sendCode('LOGIN1', { kind, name }, proof)),
    )
    if (refusal) showError(refusal, 'sendFail')
  }

  return {
    busy,
    withCode,
    password,
    twoStep,
    submit: () => (withCode.value ? askForCode() : logIn()),
    confirm: (codes: Codes) => run(() => confirm(codes)),
  }
}
