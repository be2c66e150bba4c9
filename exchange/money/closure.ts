import { closure } from '@common/backend/security'
import type { Frame } from '../frame/frame'
import { isPassword } from '../frame/secrets'
import type { Sessions } from '../frame/sessions'
import { exact, nothing } from './amounts'
import type { Coins } from './coins'
import type { Journal } from './journal'
import type { MemberPurse } from './purses'
import { no } from '../members/entrance/words'
import { ownCodes } from '../members/ownCodes'
import type { Proofs } from '../members/proofs'
import type { Account, Members } from '../members/register'
import { no as refused } from '../members/security/words'

interface Office {
  members: Members
  sessions: Sessions
  proofs: Proofs
  journal: Journal
  coins: Coins
}

/** In USDT. Less than that is given up with the account. */
const dust = 1

/** Members who leave. Each reason against it has a name that the app has a text for. */
export function closureArea(frame: Frame, { members, sessions, proofs, journal, coins }: Office) {
  const { tickets } = proofs
  const own = ownCodes(frame, members, proofs)

  const worth = (member: number, ...kinds: MemberPurse['kind'][]) =>
    coins
      .all()
      .flatMap(({ code }) => kinds.map((kind) => journal.total(member, kind, code).times(coins.price(code))))
      .reduce((sum, value) => sum.plus(value), nothing)

  function* reasonsAgainst({ user: { id }, security }: Account): Generator<string> {
    if (worth(id, 'margin').greaterThan(0)) yield 'positions'
    if (worth(id, 'held', 'orderMargin').greaterThan(0)) yield 'orders'
    if (worth(id, 'earning').greaterThan(0)) yield 'earnings'
    if (worth(id, 'free', 'contract').greaterThanOrEqualTo(exact(dust))) yield 'assets'
    if (!security.allowWithdrawal) yield 'locked'
    if (security.realAuditing) yield 'auditing'
  }

  /** A ticket begins with a number above 0. */
  frame.answerMember(closure.check, ({ member }) => {
    const reasons = [...reasonsAgainst(members.of(member))]
    return reasons.length ? ['0', ...reasons] : [`1${tickets.issue('closure', String(member.user.id))}`]
  })

  frame.answerMember(closure.confirm, async ({ fields: { password, google, code }, member, token }) => {
    const account = members.of(member)
    if (!sessions.isProven(token, 'CLOSURE')) return no.notProven
    if (!(await isPassword(password, account.password))) return refused.wrongPassword
    if (account.authenticator && !own.isShown(member, google)) return own.wrong
    const isStillFree = reasonsAgainst(account).next().done
    if (!isStillFree || !tickets.take('closure', String(member.user.id), code?.slice(1)))
      return no.missingStep
    members.close(account)
    sessions.endAll(account)
    return undefined
  })
}
