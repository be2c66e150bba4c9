import type { SecondStepRequired } from '@common/backend/account'
import { channels, targetOf } from '../accountCodes'
import type { Channel } from '../accountCodes'
import type { Proofs } from '../proofs'
import { maskedMail, maskedPhone } from '../register'
import type { Account, Members } from '../register'

const purpose = 'second step'

/** Does a ticket stand for a log-in to this account? */
export const isSecondStepOf = ({ user }: Account, about: string): boolean => about.startsWith(`${user.id} `)

/**
 * Any channel of the account will do, so that a lost one locks no member out. Only what has opened the first step doesn't open
 * the second one, too: the code from there, or the password that such a code has reset.
 */
function channelsFor(account: Account, first: Channel | undefined = account.passwordResetBy): Channel[] {
  const bound = channels.filter((channel) => targetOf(account, channel))
  const others = bound.filter((channel) => channel !== first)
  return others.length || account.authenticator ? others : bound
}

/** Log-ins that wait for one more code. */
export function secondSteps(members: Pick<Members, 'byId'>, { tickets }: Pick<Proofs, 'tickets'>) {
  return {
    /** `first`: the channel whose code has opened the first step. Missing: the password has. */
    begin(account: Account, first?: Channel): SecondStepRequired {
      const { phone, mail, authenticator, user } = account
      const offered = channelsFor(account, first)
      return {
        google: authenticator ? 1 : 0,
        phone: phone && offered.includes('phone') ? maskedPhone(phone) : '',
        mail: mail && offered.includes('mail') ? maskedMail(mail) : '',
        code: tickets.issue(purpose, `${user.id} ${first ?? ''}`),
      }
    },
    /** Whose log-in a ticket stands for. */
    of(ticket: string | undefined) {
      const about = tickets.about(purpose, ticket)
      const [id, started] = about?.split(' ') ?? []
      const account = members.byId(Number(id))
      if (about === undefined || !account) return undefined
      const first = channels.find((channel) => channel === started)
      return {
        account,
        takes: (channel: Channel) => channelsFor(account, first).includes(channel),
        end(): void {
          tickets.take(purpose, about, ticket)
          if (!first) account.passwordResetBy = undefined
        },
      }
    },
  }
}
