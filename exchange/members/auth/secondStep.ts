/*
 * Handles log-ins that wait for one more code, without a list of its own: the ticket's text holds
 * the member's id and the first channel, such as '7 phone'. `begin` issues it, `of` reads it back,
 * and `end` consumes it once the code was right.
 */
import type { SecondStepRequired } from '@common/backend/account'
import { channels, contactOf } from '../accountCodes'
import type { Channel } from '../accountCodes'
import type { Verifiers } from '../verification'
import { maskMail, maskPhone } from '../register'
import type { Account, Members } from '../register'

const purpose = 'second step'

/**
 * The space matters: id 1 must not match a ticket about '12 phone'.
 */
export const isSecondStepOf = ({ user }: Account, about: string): boolean => about.startsWith(`${user.id} `)

/** Any linked channel but the first step's is accepted, so that losing one doesn't lock the member out. */
function allowedChannels(account: Account, first: Channel | undefined = account.passwordResetBy): Channel[] {
  const bound = channels.filter((channel) => contactOf(account, channel))
  const others = bound.filter((channel) => channel !== first)
  // With a phone alone, used first, `others` is empty: an authenticator takes over, or else the
  // phone is accepted again.
  return others.length || account.authenticator ? others : bound
}

export function createSecondSteps(members: Pick<Members, 'byId'>, { tickets }: Pick<Verifiers, 'tickets'>) {
  return {
    /** `first` is the channel whose code was used in the first step. Missing for a password. */
    begin(account: Account, first?: Channel): SecondStepRequired {
      const { phone, mail, authenticator, user } = account
      const offered = allowedChannels(account, first)
      return {
        google: authenticator ? 1 : 0,
        phone: phone && offered.includes('phone') ? maskPhone(phone) : '',
        mail: mail && offered.includes('mail') ? maskMail(mail) : '',
        code: tickets.issue(purpose, `${user.id} ${first ?? ''}`),
      }
    },
    of(ticket: string | undefined) {
      const about = tickets.about(purpose, ticket)
      const [id, started] = about?.split(' ') ?? []
      const account = members.byId(Number(id))
      if (about === undefined || !account) return undefined
      // A log-in by password has stored '7 ', so no channel is found, and the one that reset the
      // password is excluded instead.
      const first = channels.find((channel) => channel === started)
      return {
        account,
        isAllowed: (channel: Channel) => allowedChannels(account, first).includes(channel),
        end(): void {
          tickets.consume(purpose, about, ticket)
          // A complete log-in by password lifts the exclusion that the reset has caused.
          if (!first) account.passwordResetBy = undefined
        },
      }
    },
  }
}
