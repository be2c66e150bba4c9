/*
 * Lets members link an authenticator and remove it again. Linking takes two requests: the first
 * offers a secret, the second binds it once a code from it is right, and both need a session
 * verified for a change. Until then the secret exists only in `offers`, and the account is
 * untouched. Removing takes either password and authenticator code, or a code sent to a bound
 * channel. Linking and both ways of removing end in a lock on withdrawals.
 */
import { security } from '@common/backend/security'
import type { ExchangeContext, Member } from '../../core/context'
import { checkAuthenticatorCode, createSecret } from '../verification/authenticator'
import type { AuthenticatorState } from '../verification/authenticator'
import type { Account } from '../register'
import { errors as authErrors } from '../auth/words'
import type { Dependencies } from './dependencies'
import { checkOwnPassword } from './ownPassword'
import { parseVerificationType } from './verification'
import { errors } from './words'

const issuer = 'Tarvello'

/**
 * The user name is encoded because it can be a mail address, whose @ becomes %40.
 */
const createLink = (secret: string, { user }: Account) =>
  `otpauth://totp/${issuer}:${encodeURIComponent(user.username)}?secret=${secret}&issuer=${issuer}`

const secretLifetimeMs = 60 * 60_000

export function serveAuthenticators(
  context: ExchangeContext,
  { members, sessions, verifiers, accountCodes }: Dependencies,
) {
  // One offer per member, by user id. A lapsed one stays until it is replaced, but `offeredSecret`
  // no longer returns it.
  const offers = new Map<number, { secret: string; until: number }>()
  const offeredSecret = ({ user }: Member) => {
    const offer = offers.get(user.id)
    return offer && offer.until > context.clock.now() ? offer.secret : undefined
  }

  /** Returns the same secret for a while, so that members can return from their authenticator app. */
  context.answerMember(security.createAuthenticator, ({ member, token }) => {
    if (!sessions.isVerified(token, 'CHANGE')) return authErrors.verificationRequired
    const secret = offeredSecret(member) ?? createSecret(context.random)
    // Asking again renews the hour: a secret offered at minute 0 and asked for at minute 50 is
    // good until minute 110.
    offers.set(member.user.id, { secret, until: context.clock.now() + secretLifetimeMs })
    return { secret, link: createLink(secret, members.of(member)) }
  })

  context.answerMember(
    security.bindAuthenticator,
    ({ fields: { codes: code, savedSecret }, member, token }) => {
      const account = members.of(member)
      if (account.authenticator) return errors.authenticatorBound
      if (!sessions.isVerified(token, 'CHANGE')) return authErrors.verificationRequired
      // Only the secret that was offered to this member can be bound, not one that the page made
      // up or kept too long.
      if (!savedSecret || savedSecret !== offeredSecret(member)) return errors.oldSecret
      // The code is checked against this separate object, so a refusal leaves the account as it
      // was. What the check records in it moves to the account with the secret.
      const bound: AuthenticatorState = { authenticator: savedSecret }
      const refusal = verifiers.codes.isFixed(code)
        ? undefined
        : checkAuthenticatorCode(bound, code, context.clock.now())
      if (refusal) return refusal
      offers.delete(member.user.id)
      Object.assign(account, bound)
      account.security.googleStatus = 1
      members.lockWithdrawals(account)
      // The verification is spent by this, so the next change needs a new one.
      sessions.endVerification(token)
      return undefined
    },
  )

  function unbind(member: Member): void {
    const account = members.of(member)
    // The step goes with the secret, or it could hold back the codes of a newly linked
    // authenticator.
    account.authenticator = account.authenticatorStep = undefined
    account.security.googleStatus = 0
    members.lockWithdrawals(account)
  }

  context.answerMember(
    security.unbindAuthenticator,
    async ({ fields: { password, codes: code }, member }) => {
      // Comes first, so that a wrong password doesn't cost the member his authenticator code.
      const refusal = await checkOwnPassword(members.of(member), 'password', password, context.clock)
      if (refusal) return refusal
      // `unbind` runs only without a refusal, and its undefined is the answer for success.
      return accountCodes.checkAuthenticator(member, code) ?? unbind(member)
    },
  )

  /** For a lost authenticator. A channel that has reset the password can't remove it as well. */
  context.answerMember(security.closeAuthenticator, ({ fields: { type, code }, member }) => {
    const proof = parseVerificationType(type)
    // Asked before the code is checked, so the code isn't used up. After a reset by mail, only a
    // code to the phone can remove the authenticator, until the next full login.
    if (proof && proof.channel === members.of(member).passwordResetBy) return errors.resetChannel
    const refusal =
      proof?.purpose === 'CHANGE'
        ? accountCodes.check('CHANGE', member, proof.channel, code)
        : accountCodes.wrong
    return refusal ?? unbind(member)
  })
}
