import type { ExchangeContext, Member, Refusal } from '../core/frame'
import { written } from './auth/names'
import { no } from './auth/words'
import type { Proofs } from './proofs'
import { checkShownCode } from './proofs/authenticator'
import type { Account, Members } from './register'

export type Channel = 'phone' | 'mail'
export const channels = ['phone', 'mail'] as const satisfies Channel[]

/** Where codes for a member go, if they have bound it. */
export const targetOf = ({ phone, mail }: Account, channel: Channel) =>
  channel === 'mail' ? mail : phone && written({ phone })

/**
 * Strangers, who only know an address, have their wrong tries counted apart: they must not keep its member from sending money.
 */
const recipientOf = (account: Account, channel: Channel) =>
  `#${account.user.id} ${targetOf(account, channel)}`

/** None of the codes that were sent to the account counts any more, whoever has asked for them. */
export function revokeCodes(account: Account, { codes }: Pick<Proofs, 'codes'>): void {
  for (const channel of channels) {
    codes.revoke(recipientOf(account, channel))
    codes.revoke(targetOf(account, channel) ?? '')
  }
}

export type AccountCodes = ReturnType<typeof accountCodes>

/** Codes from what is bound to a member's account: they show that it is he who asks. */
export function accountCodes(
  { clock }: Pick<ExchangeContext, 'clock'>,
  members: Members,
  { codes }: Pick<Proofs, 'codes'>,
) {
  const recipient = (member: Member, channel: Channel) => recipientOf(members.of(member), channel)
  return {
    send(purpose: string, member: Member, channel: Channel): Refusal | undefined {
      const target = targetOf(members.of(member), channel)
      if (!target) return channel === 'phone' ? no.badPhone : no.badMail
      return codes.send(purpose, recipient(member, channel), target)
    },
    isRight: (purpose: string, member: Member, channel: Channel, code?: string): boolean =>
      codes.isRight(purpose, recipient(member, channel), code),
    /** Uses the code up, or says why it doesn't count. */
    check: (purpose: string, member: Member, channel: Channel, code?: string): Refusal | undefined =>
      codes.check(purpose, recipient(member, channel), code),
    /** Uses up what his authenticator shows, or says why it doesn't count. */
    checkShown(member: Member, code?: string): Refusal | undefined {
      const account = members.of(member)
      if (account.authenticator && codes.isFixed(code)) return undefined
      return checkShownCode(account, code, clock.now())
    },
    wrong: codes.wrong,
  }
}
