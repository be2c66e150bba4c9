/*
 * Takes a newcomer from the first code to an open session. A solved puzzle or captcha gets a code
 * sent, the right code gives a ticket, and the ticket with a password and a country creates the
 * member. The phone or mail links these requests, in lower case wherever a ticket is concerned.
 * Until the last step, nothing is added to the members.
 */
import { entrance } from '@common/backend/account'
import { brokenPasswordRule } from '@common/passwords'
import type { Session } from '@common/records/member'
import { countryNamed } from '../countries'
import type { Frame, Refusal } from '../../frame/frame'
import type { Account, Members } from '../register'
import type { Proofs } from '../proofs'
import { hashPassword } from '../../frame/secrets'
import type { Sessions } from '../../frame/sessions'
import { enter } from './login'
import { isMail, isPhone } from './names'
import { no } from './words'

/**
 * `code` is the ticket that `checkRegisterCode` has returned, `promotion` the invitation of an
 * existing member.
 */
interface Form {
  country?: string
  code?: string
  promotion?: string
  password?: string
  luckyMoneyKey?: string
}

interface Hall {
  greet(newcomer: Account): void
  /** Who has brought him, where that wasn't by an invitation: by a red packet. */
  hostOf(luckyMoneyKey?: string): number | undefined
}

/** Invitation, code, password: a new member, who is greeted and logged in at once. */
export function registrationArea(
  frame: Frame,
  members: Members,
  sessions: Sessions,
  proofs: Proofs,
  { greet, hostOf }: Hall,
) {
  const { codes, tickets, puzzles, captchas } = proofs

  // The caller looks up `exists`, as it knows whether the target is a phone or a mail. The result
  // is held back until the proof is accepted.
  const sendCode = (target: string, proof: { check?: string; validate?: string }, exists: boolean) => {
    const isPerson = proof.check
      ? puzzles.solved('REGISTER', target, proof.check)
      : captchas.solved(proof.validate)
    if (!isPerson) return no.captchaFailed
    return exists ? no.accountExists : codes.send('REGISTER', target)
  }

  async function register(name: { phone?: string; mail?: string }, form: Form): Promise<Session | Refusal> {
    // Each request gives one of the two; if that is missing, '' leads to the refusal below.
    const target = name.phone ?? name.mail ?? ''
    const country = countryNamed(form.country)
    if (!target || !country) return no.missingStep
    if (!form.password || brokenPasswordRule(form.password)) return no.weakPassword
    // An absent invitation passes, an unknown one stops the registration before the slow hashing.
    const host = form.promotion ? members.byPromotion(form.promotion) : undefined
    if (form.promotion && !host) return no.unknownInvite
    const password = await hashPassword(form.password)
    // From here on nothing waits: of two requests with one ticket the second finds it used.
    if (members.byPhone(target) ?? members.byMail(target)) return no.accountExists
    if (!tickets.take('REGISTER', target.toLowerCase(), form.code)) return no.missingStep
    // The number is stored apart from the dialling code, which comes from the chosen country.
    const account = members.add({
      phone: name.phone ? { areaCode: country.areacode, number: name.phone } : undefined,
      mail: name.mail,
      password,
      country,
      invitedBy: host?.user.id ?? hostOf(form.luckyMoneyKey),
    })
    greet(account)
    return enter(account, sessions)
  }

  frame.answer(entrance.checkInvite, ({ fields }) =>
    members.byPromotion(fields.code ?? '') ? undefined : no.unknownInvite,
  )
  // The country is checked here already, since without a known one `register` would refuse in the
  // end, after a code was sent for nothing.
  frame.answer(entrance.registerSendSMS, ({ fields }) =>
    isPhone(fields.phone) && countryNamed(fields.country)
      ? sendCode(fields.phone, fields, Boolean(members.byPhone(fields.phone)))
      : no.badPhone,
  )
  frame.answer(entrance.registerSendMail, ({ fields }) =>
    isMail(fields.email) ? sendCode(fields.email, fields, Boolean(members.byMail(fields.email))) : no.badMail,
  )
  frame.answer(entrance.checkRegisterCode, ({ fields }) => {
    // Type '1' stands for a phone, other values are taken as mail.
    const target = (fields.type === '1' ? fields.mobile : fields.email) ?? ''
    return (
      codes.check('REGISTER', target, fields.registCode) ?? {
        verifyCode: tickets.issue('REGISTER', target.toLowerCase()),
      }
    )
  })
  frame.answer(entrance.registerPhone, ({ fields }) => register({ phone: fields.phone }, fields))
  frame.answer(entrance.registerMail, ({ fields }) => register({ mail: fields.email }, fields))
}
