/*
 * Starts a registration from the entries of the account form. `submit` checks the invite code,
 * tries to resume a registration that was started earlier, and only then solves a captcha and has
 * a code sent; it stops at the first step that fails. The entries of an earlier start also fill
 * the form again during setup.
 */
import { auth } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { call } from '@common/runtime/runtime'
import { ref } from 'vue'
import type { Account } from '../fields/account/useAccount'
import { showError } from '@common/async/outcome'
import type { SolveCaptcha } from '../verification/captcha/captchaToken'
import { flows } from '../verification/codePage'
import { sendCode } from '../verification/sendCode'
import { startLogin, findStartedLogin, fillAccount, resumeLogin } from './startedLogin'
import { accountExistsCode, offerLogin } from './offerLogin'

/** `linked` is the invite code of the link. */
export function useRegistration(account: Account, solve: SolveCaptcha, linked: string) {
  const { busy, run } = useBusy()
  const startedLogin = findStartedLogin(flows.registration)
  if (startedLogin) fillAccount(account, startedLogin)
  // The invite code entered earlier returns only if the link is still the same. After a start with
  // the link code A, opening a link with B puts B into the field.
  const inviteCode = ref(startedLogin?.linked === linked ? (startedLogin.invitation ?? '') : linked)

  async function checkInviteCode(): Promise<boolean> {
    const response = await call(auth.checkInvite, { code: inviteCode.value })
    if (!succeeded(response)) showError(response)
    return succeeded(response)
  }

  async function submit() {
    // The invite code is optional: an empty one skips the request.
    if (inviteCode.value && !(await run(checkInviteCode))) return
    const { kind, name, country } = account
    // With a mail address, the country is that of the network location.
    const accountCountry = kind === 'phone' ? country : (account.localCountry() ?? country)
    const request = {
      [kind === 'phone' ? 'tel' : 'mail']: name,
      country: accountCountry.name,
      code: inviteCode.value,
    }
    // Comes before the captcha, so a resumed registration needs neither another captcha nor
    // another code.
    if (resumeLogin(flows.registration, account, request)) return
    const token = await solve('REGISTER', name)
    if (!token) return
    const recipient = { kind, name, country: country.name }
    const refusal = await run(() =>
      startLogin(flows.registration, { kind, name, country, linked }, request, () =>
        sendCode('REGISTER', recipient, token),
      ),
    )
    // `run` passes on what `startLogin` resolves with, and nothing means that no refusal has to be
    // shown.
    if (refusal?.code === accountExistsCode) await offerLogin({ kind, name, country })
    else if (refusal) showError(refusal, 'sendFail')
  }

  return { busy, inviteCode, submit }
}
