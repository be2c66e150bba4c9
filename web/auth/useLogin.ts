/*
 * Logs a member in by password or by code. The password way repeats its request with a new captcha
 * for as long as the response asks for one, then finishes or opens the second step. The code way
 * resumes a login started for the same account, or solves a captcha, sends a code and opens the
 * page for it.
 */
import { auth } from '@common/backend/account'
import { useBusy } from '@common/async/busy'
import { call, toast } from '@common/runtime/runtime'
import { ref } from 'vue'
import type { Account } from '../fields/account/useAccount'
import { showError, showLoadError } from '@common/async/outcome'
import { useLanguage } from '../session/useLanguage'
import type { CaptchaToken, SolveCaptcha } from '../verification/captcha/captchaToken'
import type { Codes } from '@common/verification/channels'
import { flows } from '../verification/codePage'
import { sendCode } from '../verification/sendCode'
import { startLogin, findStartedLogin, fillAccount, resumeLogin } from './startedLogin'
import { finishLogin } from './finishLogin'
import { useSecondStep } from './useSecondStep'

export function useLogin(account: Account, solve: SolveCaptcha, startsWithCode: boolean) {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  // A login by code begun less than ten minutes ago refills the form and selects the code way.
  const startedLogin = startsWithCode ? undefined : findStartedLogin(flows.login)
  if (startedLogin) fillAccount(account, startedLogin)
  const withCode = ref(startsWithCode || startedLogin !== undefined)
  const password = ref('')
  const { secondStep, handleResponse, confirm } = useSecondStep((session) =>
    finishLogin(session, { type: account.kind, username: account.name, country: account.countryName }),
  )

  const sendPassword = (token?: CaptchaToken) =>
    run(async () => {
      const credentials = { username: account.name, password: password.value, country: account.countryName }
      // The first attempt has no token and uses the plain login, as puzzle tokens do. Other tokens
      // go to the captcha login.
      const request =
        token && !token.isPuzzle
          ? call(auth.loginByCaptcha, { ...credentials, validate: token.text })
          : call(auth.login, { ...credentials, code: token?.text })
      const response = await request
      const next = await handleResponse(response)
      // 'captcha' is no error, as logIn reacts to it with another round.
      if (next === 'refused') showError(response)
      return next
    })

  async function logIn() {
    if (!password.value) return toast(t('loginpwd_no_null'))
    let token: CaptchaToken | undefined
    // An expired token leads to another captcha.
    while ((await sendPassword(token)) === 'captcha') {
      token = await solve('LOGIN_VERIFY', account.name)
      // Without a solved captcha the login ends silently.
      if (!token) return
    }
  }

  async function requestCode() {
    // While the countries load, a second tap would find the list still empty and report an error.
    if (busy.value) return
    // Codes need the dialling code. For a remembered number it comes from the list of countries.
    if (account.kind === 'phone' && account.countryName !== account.country.name) {
      await run(account.countries.load.again)
      if (!account.countries.list.length) return showLoadError(account.countries.load)
    }
    const { kind, fullName: name, country } = account
    // The bare number is stored, since it refills the input field; the request carries the full
    // one. An example is '9012345678' next to '81-9012345678'.
    const input = { kind, name: account.name, country }
    const request = { [kind === 'phone' ? 'tel' : 'mail']: name, country: country.name }
    // A code that is still valid is reused, which spares the captcha too.
    if (resumeLogin(flows.login, input, request)) return
    const token = await solve('LOGIN1', name)
    if (!token) return
    const refusal = await run(() =>
      startLogin(flows.login, input, request, () => sendCode('LOGIN1', { kind, name }, token)),
    )
    if (refusal) showError(refusal, 'sendFail')
  }

  return {
    busy,
    withCode,
    password,
    secondStep,
    submit: () => (withCode.value ? requestCode() : logIn()),
    confirm: (codes: Codes) => run(() => confirm(codes)),
  }
}
