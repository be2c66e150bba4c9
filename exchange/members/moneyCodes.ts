import type { ExchangeContext, Member, Refusal } from '../core/frame'
import { channels, accountCodes } from './accountCodes'
import type { Proofs } from './proofs'
import { codeAt } from './proofs/authenticator'
import type { Members } from './register'

interface GivenCodes {
  readonly emailCode?: string
  readonly mobileCode?: string
  readonly googleCode?: string
}

export type MoneyCodes = ReturnType<typeof moneyCodes>

/** Money leaves an account for two right codes: from the mail address, the phone or the authenticator. */
export function moneyCodes(frame: ExchangeContext, members: Members, proofs: Pick<Proofs, 'codes'>) {
  const own = accountCodes(frame, members, proofs)
  return {
    /** To the member's mail address (1) or phone (2). */
    send(purpose: string, member: Member, type: string | undefined): Refusal | undefined {
      const refusal = own.send(purpose, member, type === '2' ? 'phone' : 'mail')
      const { authenticator, user } = members.of(member)
      if (!refusal && authenticator)
        frame.log(`authenticator of ${user.username} shows ${codeAt(authenticator, frame.clock.now())}`)
      return refusal
    },

    /** Uses the codes up only when two of them are right: a slip doesn't cost the other one. */
    check(purpose: string, member: Member, given: GivenCodes): Refusal | undefined {
      const codeOf = { phone: given.mobileCode, mail: given.emailCode }
      const sent = channels.filter(
        (channel) => codeOf[channel] && own.isRight(purpose, member, channel, codeOf[channel]),
      )
      const refusal =
        sent.length === 2
          ? undefined
          : sent.length === 1
            ? own.checkShown(member, given.googleCode)
            : own.wrong
      if (refusal) return refusal
      for (const channel of sent) own.check(purpose, member, channel, codeOf[channel])
      return undefined
    },
  }
}
