import { auth } from '@common/backend/account'
import { brokenPasswordRule } from '@common/verification/passwords'
import type { Session } from '@common/records/member'
import { countryNamed } from '../countries'
import type { ExchangeContext, Refusal } from '../../core/frame'
import type { Account, Members, Name } from '../register'
import type { Proofs } from '../proofs'
import { hashPassword } from '../../core/secrets'
import type { Sessions } from '../../core/sessions'
import { enterWithCode } from './login'
import { isMail, phoneNamed, written } from './names'
import { no } from './words'

interface Form {
  country?: string
  code?: string
  promotion?: string
  password?: string
  luckyMoneyKey?: string
}

interface Hall {
  greet(newcomer: Account): void
  /** The member who has brought the newcomer, where that wasn't by an invitation: by a red packet. */
  hostOf(luckyMoneyKey?: string): number | undefined
}

/** Invitation, code, password: a new member, who is greeted and logged in at once. */
export function registrationArea(
  frame: ExchangeContext,
  members: Members,
  sessions: Sessions,
  proofs: Proofs,
  { greet, hostOf }: Hall,
) {
  const { codes, tickets, puzzles, captchas } = proofs

  /** `typed` is how the page calls him: the puzzle was solved under that name. */
  const sendCode = (name: Name, typed: string | undefined, proof: { check?: string; validate?: string }) => {
    const isPerson = proof.check
      ? puzzles.solved('REGISTER', typed, proof.check)
      : captchas.solved(proof.validate)
    if (!isPerson) return no.captchaFailed
    return members.called(name) ? no.accountExists : codes.send('REGISTER', written(name))
  }

  async function register(name: Name, form: Form): Promise<Session | Refusal> {
    const country = countryNamed(form.country)
    if (!written(name) || !country) return no.missingStep
    if (!form.password || brokenPasswordRule(form.password)) return no.weakPassword
    const host = form.promotion ? members.byPromotion(form.promotion) : undefined
    if (form.promotion && !host) return no.unknownInvite
    const password = await hashPassword(form.password)
    // From here on nothing waits: of two requests with one ticket the second finds it used.
    if (members.called(name)) return no.accountExists
    if (!tickets.take('REGISTER', written(name), form.code)) return no.missingStep
    const account = members.add({
      ...name,
      password,
      country,
      invitedBy: host?.user.id ?? hostOf(form.luckyMoneyKey),
    })
    greet(account)
    return enterWithCode(account, sessions)
  }

  frame.answer(auth.checkInvite, ({ fields }) =>
    members.byPromotion(fields.code ?? '') ? undefined : no.unknownInvite,
  )
  frame.answer(auth.registerSendSMS, ({ fields }) => {
    const phone = phoneNamed(fields.phone, fields.country)
    return phone ? sendCode({ phone }, fields.phone, fields) : no.badPhone
  })
  frame.answer(auth.registerSendMail, ({ fields }) =>
    isMail(fields.email) ? sendCode({ mail: fields.email }, fields.email, fields) : no.badMail,
  )
  frame.answer(auth.checkRegisterCode, ({ fields: { type, mobile, email, country, registCode } }) => {
    const target = written(type === '1' ? { phone: phoneNamed(mobile, country) } : { mail: email })
    return codes.check('REGISTER', target, registCode) ?? { verifyCode: tickets.issue('REGISTER', target) }
  })
  frame.answer(auth.registerPhone, ({ fields }) =>
    register({ phone: phoneNamed(fields.phone, fields.country) }, fields),
  )
  frame.answer(auth.registerMail, ({ fields }) => register({ mail: fields.email }, fields))
}
