import { entrance } from '@common/backend/account'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/asking/busy'
import { call, toast } from '@common/halves/half'
import { brokenPasswordRule } from '@common/proofs/passwords'
import { keptInPages } from '@common/halves/keptInPages'
import type { Session } from '@common/records/member'
import { pages } from '@kit/page'
import { ref } from 'vue'
import { showError } from '@common/asking/outcome'
import { useLanguage } from '../session/useLanguage'
import { enter, readRedPacketKey } from './enter'
import { readLoginAnswer } from './loginAnswer'
import { forgetPasswordRequest, type PasswordFlow, readPasswordRequest } from './passwordStep'

/** The last step: a new member gets his password and is logged in, or an old one gets a new password. */
export function usePasswordStep(flow: PasswordFlow) {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  const password = ref('')
  const repeated = ref('')
  const { type, country, mobile, email, registCode, referralCode } = readPasswordRequest(flow)

  /** Once there is an account, another tap only tells the app about it again. */
  let session: Session | undefined

  let wasLost = false
  /**
   * After a lost answer the account, or its new password, may be there all the same. The exchange would only say that
   * the code is used up, so the door itself tells: does it open with this password?
   */
  async function openDoor({ isLost }: Envelope) {
    wasLost ||= isLost === true
    if (!wasLost) return undefined
    const who = { username: mobile || email, password: password.value, country }
    const step = readLoginAnswer(await call(entrance.login, who))
    return step.next === 'enter' || step.next === 'secondStep' ? step : undefined
  }

  function askForAccount() {
    const member = {
      country,
      password: password.value,
      promotion: referralCode,
      code: registCode,
      luckyMoneyKey: readRedPacketKey(),
    }
    return type
      ? call(entrance.registerPhone, { ...member, phone: mobile, username: mobile })
      : call(entrance.registerMail, { ...member, email, username: email })
  }

  /** A guest who then goes back proves anew who he is. */
  function refuse(answer: Envelope): void {
    if (!answer.isLost) forgetPasswordRequest()
    showError(answer)
  }

  async function register() {
    if (!session) {
      const answer = await askForAccount()
      if (succeeded(answer)) session = answer.data
      else {
        const door = await openDoor(answer)
        if (door?.next === 'enter') session = door.session
      }
      if (!session) return refuse(answer)
    }
    const kind = type ? 'phone' : 'mail'
    await enter(session, { type: kind, username: mobile || email, country }, 'register')
  }

  async function reset() {
    const answer = await call(entrance.resetPassword, {
      type,
      email,
      mobile,
      country,
      newPassWord: password.value,
      smsCode: registCode,
    })
    if (!succeeded(answer) && !(await openDoor(answer))) return refuse(answer)
    forgetPasswordRequest()
    keptInPages.begun.forget()
    return pages.back()
  }

  async function submit() {
    const broken = brokenPasswordRule(password.value)
    if (broken) return toast(t(broken.text))
    if (flow === 'register') return run(register)
    if (repeated.value !== password.value) return toast(t('jiaoybuyizhi'))
    return run(reset)
  }

  return { busy, password, repeated, name: mobile || email, submit }
}
