import type { Frame, Member, Refusal } from '../frame/frame'
import { written } from './entrance/names'
import { no } from './entrance/words'
import type { Proofs } from './proofs'
import { checkShownCode } from './proofs/authenticator'
import type { Account, Members } from './register'

export type Channel = 'phone' | 'mail'
export const channels = ['phone', 'mail'] as const satisfies Channel[]

/** Under this name a member's own phone or address gets its codes, and has them checked. */
const ownChannel = ({ user }: Member, channel: Channel) => `${channel} #${user.id}`

/** Where codes for a member go, if he has bound it. */
export const targetOf = ({ phone, mail }: Account, channel: Channel) =>
  channel === 'mail' ? mail : phone && written({ phone })

export type OwnCodes = ReturnType<typeof ownCodes>

/** Codes from what is bound to a member's account: they show that it is he who asks. */
export function ownCodes(
  { clock }: Pick<Frame, 'clock'>,
  members: Members,
  { codes }: Pick<Proofs, 'codes'>,
) {
  return {
    send(purpose: string, member: Member, channel: Channel): Refusal | undefined {
      const target = targetOf(members.of(member), channel)
      if (!target) return channel === 'phone' ? no.badPhone : no.badMail
      return codes.send(purpose, ownChannel(member, channel), target)
    },
    isRight: (purpose: string, member: Member, channel: Channel, code?: string): boolean =>
      codes.isRight(purpose, ownChannel(member, channel), code),
    /** The code was right, and what had to come with it wasn't. */
    miss: (purpose: string, member: Member, channel: Channel): void =>
      codes.miss(purpose, ownChannel(member, channel)),
    /** Uses the code up, or says why it doesn't count. */
    check: (purpose: string, member: Member, channel: Channel, code?: string): Refusal | undefined =>
      codes.check(purpose, ownChannel(member, channel), code),
    /** Uses up what his authenticator shows, or says why it doesn't count. */
    checkShown(member: Member, code?: string): Refusal | undefined {
      const account = members.of(member)
      if (account.authenticator && codes.isFixed(code)) return undefined
      return checkShownCode(account, code, clock.now())
    },
    wrong: codes.wrong,
  }
}
