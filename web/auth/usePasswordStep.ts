/*
 * Sets the password at the end of a registration or a password reset, based on the request that an
 * earlier step stored. `submit` checks the entries and then runs `register` or `reset` under one
 * shared `busy` state. Both send the ticket in `registCode`, and both leave refusals to
 * `handleRefusal`, except that an existing account leads to the offer to log in. A registration
 * goes on to `finishLogin`, a reset back to the previous page.
 */
import { auth } from '@common/backend/account'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { call, toast } from '@common/runtime/runtime'
import { brokenPasswordRule } from '@common/verification/passwords'
import { viewStorage } from '@common/runtime/viewStorage'
import type { Session } from '@common/records/member'
import { pages } from '@kit/page'
import { ref } from 'vue'
import { showError } from '@common/async/outcome'
import { useLanguage } from '../session/useLanguage'
import { flows } from '../verification/codePage'
import { findStartedLogin } from './startedLogin'
import { finishLogin, readRedPacketKey } from './finishLogin'
import { accountExistsCode, offerLogin } from './offerLogin'
import { forgetPasswordRequest, type PasswordFlow, readPasswordRequest } from './passwordStep'

export function usePasswordStep(flow: PasswordFlow) {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  const password = ref('')
  const repeated = ref('')
  const { type, country, mobile, email, registCode, referralCode } = readPasswordRequest(flow)

  /** Kept after the registration, so that another tap only notifies the app again. */
  let session: Session | undefined

  function createAccount() {
    const member = {
      country,
      password: password.value,
      promotion: referralCode,
      code: registCode,
      luckyMoneyKey: readRedPacketKey(),
    }
    // Type 0 registers the mail address, any other number the phone. Either one is sent as
    // `username` too.
    return type
      ? call(auth.registerPhone, { ...member, phone: mobile, username: mobile })
      : call(auth.registerMail, { ...member, email, username: email })
  }

  /** The ticket is used up, so going back starts with a new code. */
  function handleRefusal(response: Envelope): void {
    // A lost response doesn't tell whether the ticket was used, so the request stays and the same
    // ticket can be sent again.
    if (!response.isLost) forgetPasswordRequest()
    showError(response)
  }

  async function register() {
    const kind = type ? 'phone' : 'mail'
    if (!session) {
      const response = await createAccount()
      if (succeeded(response)) session = response.data
      // An earlier request may have created the account, maybe with another password.
      if (response.code === accountExistsCode)
        return offerLogin({
          kind,
          name: mobile || email,
          country: findStartedLogin(flows.registration)?.country,
        })
      // A success without a session in it ends here as well, as there is nothing to log in with.
      if (!session) return handleRefusal(response)
    }
    await finishLogin(session, { type: kind, username: mobile || email, country }, 'register')
  }

  async function reset() {
    const response = await call(auth.resetPassword, {
      type,
      email,
      mobile,
      country,
      newPassWord: password.value,
      smsCode: registCode,
    })
    if (!succeeded(response)) return handleRefusal(response)
    forgetPasswordRequest()
    viewStorage.startedLogin.remove()
    return pages.back()
  }

  async function submit() {
    // These checks come before `run`, so a password that breaks a rule sends nothing and doesn't
    // use up the ticket. The repeated password only counts for a reset.
    const brokenRule = brokenPasswordRule(password.value)
    if (brokenRule) return toast(t(brokenRule.text))
    if (flow === 'register') return run(register)
    if (repeated.value !== password.value) return toast(t('jiaoybuyizhi'))
    return run(reset)
  }

  return { busy, password, repeated, name: mobile || email, submit }
}
