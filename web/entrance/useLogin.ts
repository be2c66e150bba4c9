import { entrance, type TwoStep } from '@common/backend/account'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/busy'
import type { Session } from '@common/records/member'
import { ref, shallowRef } from 'vue'
import type { Account } from '../fields/account/useAccount'
import { tellRefusal } from '@common/outcome'
import { call } from '../requests/exchange'
import { toast } from '../page/toast'
import { useLanguage } from '../session/useLanguage'
import type { Proof, Solve } from '../proofs/captcha/proof'
import type { Channel, Codes } from '@common/proofs/channels'
import { toCodePage } from '../proofs/codePage'
import { sendCode } from '../proofs/sendCode'
import { enter } from './enter'
import { readLoginAnswer } from './loginAnswer'

/** Log-in with a password, which may need a captcha or a second step, or with a code that is typed on the next page. */
export function useLogin(account: Account, solve: Solve, startsWithCode: boolean) {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  const withCode = ref(startsWithCode)
  const password = ref('')
  /** There while the account asks for a second step. */
  const twoStep = shallowRef<TwoStep>()

  const come = (session: Session) =>
    enter(session, { type: account.kind, username: account.name, country: account.country.name })

  /** Says what the answer asks for; a captcha is up to the caller. */
  async function follow(answer: Envelope<Session | TwoStep>) {
    const step = readLoginAnswer(answer)
    if (step.next === 'enter') await come(step.session)
    else if (step.next === 'secondStep') twoStep.value = step.twoStep
    else if (step.next === 'refused') tellRefusal(answer)
    return step.next
  }

  const knock = (proof?: Proof) =>
    run(async () => {
      const who = { username: account.name, password: password.value, country: account.country.name }
      const request =
        proof && !proof.isPuzzle
          ? call(entrance.loginByCaptcha, { ...who, validate: proof.text })
          : call(entrance.login, { ...who, code: proof?.text })
      return follow(await request)
    })

  async function logIn() {
    if (!password.value) return toast(t('loginpwd_no_null'))
    let proof: Proof | undefined
    // A proof may have come too late, and then another one is asked for.
    while ((await knock(proof)) === 'captcha') {
      proof = await solve('LOGIN_VERIFY', account.name)
      if (!proof) return
    }
  }

  async function askForCode() {
    const { kind, fullName: name, country } = account
    const proof = await solve('LOGIN1', name)
    if (!proof) return
    const answer = await run(() => sendCode('LOGIN1', { kind, name }, proof))
    if (!answer) return
    if (!succeeded(answer)) return tellRefusal(answer, 'sendFail')
    toCodePage(3, kind, { [kind === 'phone' ? 'tel' : 'mail']: name, country: country.name })
  }

  const ways: Record<Channel, string> = { google: 'google', phone: 'phone2', mail: 'mail2' }
  const confirm = (codes: Codes) =>
    run(async () => {
      const channel = (['google', 'phone', 'mail'] as const).find((each) => codes[each]) ?? 'google'
      const proof = { way: ways[channel], reference: twoStep.value?.code ?? '', code: codes[channel] ?? '' }
      const answer = await call(entrance.loginByCode, proof)
      if (!succeeded(answer) || !answer.data) return tellRefusal(answer)
      twoStep.value = undefined
      await come(answer.data)
    })

  return {
    busy,
    withCode,
    password,
    twoStep,
    submit: () => (withCode.value ? askForCode() : logIn()),
    confirm,
  }
}
