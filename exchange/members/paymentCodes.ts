/*
 * Sends and checks the codes for a payment, building on the codes for a member's own channels. A
 * caller first has a code sent for a purpose, then hands in what the member entered under that
 * same purpose. `check` returns nothing on success and a refusal otherwise.
 */
import type { ExchangeContext, Member, Refusal } from '../core/context'
import { channels, accountCodes } from './accountCodes'
import type { Verifiers } from './verification'
import { codeAt } from './verification/authenticator'
import type { Members } from './register'

interface EnteredCodes {
  readonly emailCode?: string
  readonly mobileCode?: string
  readonly googleCode?: string
}

export type PaymentCodes = ReturnType<typeof createPaymentCodes>

/** Outgoing payments require two correct codes from mail, phone or authenticator. */
export function createPaymentCodes(
  context: ExchangeContext,
  members: Members,
  verifiers: Pick<Verifiers, 'codes'>,
) {
  const memberCodes = accountCodes(context, members, verifiers)
  return {
    send(purpose: string, member: Member, type: string | undefined): Refusal | undefined {
      const refusal = memberCodes.send(purpose, member, type === '2' ? 'phone' : 'mail')
      const { authenticator, user } = members.of(member)
      if (!refusal && authenticator)
        context.log(`authenticator of ${user.username} shows ${codeAt(authenticator, context.clock.now())}`)
      return refusal
    },

    /** Consumes the codes only if two of them are correct. */
    check(purpose: string, member: Member, given: EnteredCodes): Refusal | undefined {
      const codeOf = { phone: given.mobileCode, mail: given.emailCode }
      // A code that was left empty is skipped without being tested.
      const sent = channels.filter(
        (channel) => codeOf[channel] && memberCodes.isCorrect(purpose, member, channel, codeOf[channel]),
      )
      // The authenticator is asked only when exactly one sent code is right: a right mail code
      // with a wrong phone code leaves one entry, so `googleCode` decides.
      const refusal =
        sent.length === 2
          ? undefined
          : sent.length === 1
            ? memberCodes.checkAuthenticator(member, given.googleCode)
            : memberCodes.wrong
      if (refusal) return refusal
      // This has to come after the refusal, or a failed try would cost the member his right code.
      for (const channel of sent) memberCodes.check(purpose, member, channel, codeOf[channel])
      return undefined
    },
  }
}
