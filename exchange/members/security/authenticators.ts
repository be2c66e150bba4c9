import { security } from '@common/backend/security'
import type { ExchangeContext, Member } from '../../core/frame'
import { checkShownCode, newSecret } from '../proofs/authenticator'
import type { Authenticated } from '../proofs/authenticator'
import type { Account } from '../register'
import { no as refused } from '../auth/words'
import type { SecurityBooks } from './books'
import { checkOwnPassword } from './ownPassword'
import { proofTypeOf } from './proving'
import { no } from './words'

const issuer = 'Tarvello'

/** Authenticator apps read this out of a QR code. */
const linkFor = (secret: string, { user }: Account) =>
  `otpauth://totp/${issuer}:${encodeURIComponent(user.username)}?secret=${secret}&issuer=${issuer}`

/** How long a secret waits for its first code. */
const life = 60 * 60_000

/** A secret shared with an app on the member's phone, which makes codes of it. */
export function authenticatorsArea(
  frame: ExchangeContext,
  { members, sessions, proofs, own }: SecurityBooks,
) {
  const offers = new Map<number, { secret: string; until: number }>()
  const offerTo = ({ user }: Member) => {
    const offer = offers.get(user.id)
    return offer && offer.until > frame.clock.now() ? offer.secret : undefined
  }

  /** A member who comes back from his authenticator app finds the secret that he has just typed there. */
  frame.answerMember(security.createAuthenticator, ({ member, token }) => {
    if (!sessions.isVerified(token, 'CHANGE')) return refused.notProven
    const secret = offerTo(member) ?? newSecret(frame.chance)
    offers.set(member.user.id, { secret, until: frame.clock.now() + life })
    return { secret, link: linkFor(secret, members.of(member)) }
  })

  frame.answerMember(
    security.bindAuthenticator,
    ({ fields: { codes: code, savedSecret }, member, token }) => {
      const account = members.of(member)
      if (account.authenticator) return no.authenticatorBound
      if (!sessions.isVerified(token, 'CHANGE')) return refused.notProven
      if (!savedSecret || savedSecret !== offerTo(member)) return no.oldSecret
      const bound: Authenticated = { authenticator: savedSecret }
      const refusal = proofs.codes.isFixed(code) ? undefined : checkShownCode(bound, code, frame.clock.now())
      if (refusal) return refusal
      offers.delete(member.user.id)
      Object.assign(account, bound)
      account.security.googleStatus = 1
      members.keepMoneyIn(account)
      sessions.endVerification(token)
      return undefined
    },
  )

  function unbind(member: Member): void {
    const account = members.of(member)
    account.authenticator = account.authenticatorStep = undefined
    account.security.googleStatus = 0
    members.keepMoneyIn(account)
  }

  frame.answerMember(security.unbindAuthenticator, async ({ fields: { password, codes: code }, member }) => {
    const refusal = await checkOwnPassword(members.of(member), 'password', password, frame.clock)
    if (refusal) return refusal
    return own.checkShown(member, code) ?? unbind(member)
  })

  /** For a member who has lost it. A channel that has reset the password doesn't remove the authenticator as well. */
  frame.answerMember(security.closeAuthenticator, ({ fields: { type, code }, member }) => {
    const proof = proofTypeOf(type)
    if (proof && proof.channel === members.of(member).passwordResetBy) return no.resetChannel
    const refusal = proof?.purpose === 'CHANGE' ? own.check('CHANGE', member, proof.channel, code) : own.wrong
    return refusal ?? unbind(member)
  })
}
