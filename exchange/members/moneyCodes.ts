import type { Frame, Member, Refusal } from '../frame/frame'
import { ownChannel, targetOf } from './entrance/sending'
import { no } from './entrance/words'
import type { Proofs } from './proofs'
import { acceptsCode, codeAt } from './proofs/authenticator'
import type { Members } from './register'

interface GivenCodes {
  readonly emailCode?: string
  readonly mobileCode?: string
  readonly googleCode?: string
}

export type MoneyCodes = ReturnType<typeof moneyCodes>

/** Money leaves an account for two right codes: from the mail address, the phone or the authenticator. */
export function moneyCodes({ clock, log }: Frame, members: Members, { codes }: Pick<Proofs, 'codes'>) {
  return {
    /** To the member's mail address (1) or phone (2). */
    send(purpose: string, member: Member, type: string | undefined): Refusal | undefined {
      const channel = type === '2' ? 'phone' : 'mail'
      const account = members.of(member)
      const target = targetOf(account, channel)
      if (!target) return channel === 'phone' ? no.badPhone : no.badMail
      const { authenticator } = account
      if (authenticator)
        log(`authenticator of ${account.user.username} shows ${codeAt(authenticator, clock.now())}`)
      return codes.send(purpose, ownChannel(member, channel), target)
    },

    /** Uses the codes up only when two of them are right: a slip doesn't cost the other one. */
    check(purpose: string, member: Member, given: GivenCodes): Refusal | undefined {
      const sent = [
        { target: ownChannel(member, 'mail'), code: given.emailCode },
        { target: ownChannel(member, 'phone'), code: given.mobileCode },
      ].filter(({ target, code }) => code && codes.isRight(purpose, target, code))
      const isEnough =
        sent.length === 2 || (sent.length === 1 && showsAuthenticator(member, given.googleCode))
      if (!isEnough) return codes.wrong
      for (const { target, code } of sent) codes.check(purpose, target, code)
      return undefined
    },
  }

  function showsAuthenticator(member: Member, code?: string): boolean {
    const account = members.of(member)
    if (!account.authenticator || !code) return false
    return codes.isFixed(code) || acceptsCode(account, code, clock.now())
  }
}
