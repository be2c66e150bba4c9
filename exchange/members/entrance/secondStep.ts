import type { TwoStep } from '@common/backend/account'
import { targetOf } from '../ownCodes'
import type { Channel } from '../ownCodes'
import type { Proofs } from '../proofs'
import { maskedMail, maskedPhone } from '../register'
import type { Account, Members } from '../register'

const purpose = 'second step'

/**
 * Log-ins that wait for one more code. Any channel of the account will do, so that nobody is locked out by a lost one; only
 * what has opened the first step doesn't open the second one, too.
 */
export function secondSteps(members: Pick<Members, 'byId'>, { tickets }: Pick<Proofs, 'tickets'>) {
  return {
    begin(account: Account, first?: Channel): TwoStep {
      const { phone, mail, authenticator, user } = account
      return {
        google: authenticator ? 1 : 0,
        phone: phone && first !== 'phone' ? maskedPhone(phone) : '',
        mail: mail && first !== 'mail' ? maskedMail(mail) : '',
        code: tickets.issue(purpose, `${user.id} ${first ?? ''}`),
      }
    },
    /** Whose log-in a ticket stands for. */
    of(ticket: string | undefined) {
      const about = tickets.about(purpose, ticket)
      const [id, first] = about?.split(' ') ?? []
      const account = members.byId(Number(id))
      if (about === undefined || !account) return undefined
      return {
        account,
        takes: (channel: Channel) => channel !== first && Boolean(targetOf(account, channel)),
        end: () => tickets.take(purpose, about, ticket),
      }
    },
  }
}
