/*
 * Sends, checks and revokes codes for members through the shared codes object. contactOf turns an
 * account and a channel into the target, and recipientKey joins that target to the user's id.
 * Sending and checking both derive this key from the account's current contact, so a code sent
 * before the contact changed doesn't match afterwards.
 */
import type { ExchangeContext, Member, Refusal } from '../core/context'
import { nameKey } from './auth/names'
import { errors } from './auth/words'
import type { Verifiers } from './verification'
import { checkAuthenticatorCode } from './verification/authenticator'
import type { Account, Members } from './register'

export type Channel = 'phone' | 'mail'
export const channels = ['phone', 'mail'] as const satisfies Channel[]

export const contactOf = ({ phone, mail }: Account, channel: Channel) =>
  channel === 'mail' ? mail : phone && nameKey({ phone })

/** Attempts by strangers are counted separately, so that they can't lock the member out. */
const recipientKey = (account: Account, channel: Channel) =>
  `#${account.user.id} ${contactOf(account, channel)}`

/**
 * Each channel is revoked under two keys, the member's own and the bare contact. Both are built
 * from the contact that the account holds now, so this must run before a phone or mail is
 * replaced.
 */
export function revokeCodes(account: Account, { codes }: Pick<Verifiers, 'codes'>): void {
  for (const channel of channels) {
    codes.revoke(recipientKey(account, channel))
    codes.revoke(contactOf(account, channel) ?? '')
  }
}

export type AccountCodes = ReturnType<typeof accountCodes>

export function accountCodes(
  { clock }: Pick<ExchangeContext, 'clock'>,
  members: Members,
  { codes }: Pick<Verifiers, 'codes'>,
) {
  const recipient = (member: Member, channel: Channel) => recipientKey(members.of(member), channel)
  return {
    send(purpose: string, member: Member, channel: Channel): Refusal | undefined {
      const target = contactOf(members.of(member), channel)
      if (!target) return channel === 'phone' ? errors.badPhone : errors.badMail
      return codes.send(purpose, recipient(member, channel), target)
    },
    isCorrect: (purpose: string, member: Member, channel: Channel, code?: string): boolean =>
      codes.isCorrect(purpose, recipient(member, channel), code),
    check: (purpose: string, member: Member, channel: Channel, code?: string): Refusal | undefined =>
      codes.check(purpose, recipient(member, channel), code),
    checkAuthenticator(member: Member, code?: string): Refusal | undefined {
      const account = members.of(member)
      // A fixed code passes only if the account has an authenticator; otherwise it goes through
      // the regular check like any other code.
      if (account.authenticator && codes.isFixed(code)) return undefined
      return checkAuthenticatorCode(account, code, clock.now())
    },
    wrong: codes.wrong,
  }
}
