/*
 * Lets members close their own account in two requests. The first lists what stands in the way or,
 * if nothing does, hands out a ticket. The second checks the verified session, password and
 * authenticator, looks for obstacles again and uses up the ticket before it closes the account and
 * ends its sessions. Both share one search through balances, pending business and security
 * settings.
 */
import { closure } from '@common/backend/security'
import { refuse } from '../core/context'
import type { ExchangeContext } from '../core/context'
import type { Sessions } from '../core/sessions'
import type { Translated } from '../core/wording'
import { zero } from './amounts'
import { type BillKind, purchases } from './billKinds'
import type { Coins } from './coins'
import type { Ledger } from './journal'
import type { Networks } from './networks'
import type { MemberAccount } from './ledgerAccounts'
import { errors } from '../members/auth/words'
import { accountCodes } from '../members/accountCodes'
import type { Verifiers } from '../members/verification'
import type { Account, Members } from '../members/register'
import { checkOwnPassword } from '../members/security/ownPassword'

interface Dependencies {
  members: Members
  sessions: Sessions
  proofs: Verifiers
  ledger: Ledger
  coins: Coins
  networks: Networks
  /** Is an order open, or money on its way that no balance shows yet? */
  hasPending(member: Account): boolean
}

const giftKinds: readonly BillKind[] = ['taskReward', 'inviteReward', 'mysteryBox']
/**
 * Red packets count as money put in and aren't among the gifts, so they can block a closure.
 */
const depositKinds: readonly BillKind[] = ['deposit', ...purchases, 'receivedFromMember', 'packetReceived']

const notClosable: Translated = {
  en: "Your account can't be closed yet.",
  zh_CN: '您的账号暂时无法注销',
  zh_TW: '您的帳號暫時無法註銷',
  jp: 'このアカウントはまだ解約できません。',
  kor: '아직 탈퇴할 수 없습니다.',
  vn: 'Chưa thể đóng tài khoản của bạn.',
}

/** The app has a text for each name of a reason against closing. */
export function serveAccountClosure(context: ExchangeContext, dependencies: Dependencies) {
  const { members, sessions, proofs, ledger, coins, networks, hasPending } = dependencies
  const { tickets } = proofs
  const own = accountCodes(context, members, proofs)

  // Multiplies balances by their price, so amounts in different coins add up to one sum.
  const worth = (member: number, ...kinds: MemberAccount['kind'][]) =>
    coins
      .all()
      .flatMap(({ code }) => kinds.map((kind) => ledger.total(member, kind, code).times(coins.price(code))))
      .reduce((sum, value) => sum.plus(value), zero)

  /** Gifts and amounts below every network's minimum don't block the closure. */
  function hasWithdrawableMoney(member: number): boolean {
    const bills = ledger.bills(member)
    // A member without such a bill isn't held back by assets, whatever the balance.
    if (!bills.some(({ kind }) => depositKinds.includes(kind))) return false
    return coins.all().some((coin) => {
      // Adds up gift bills over the whole history, not what is left of them. With 5 in the
      // balances and 3 from gifts, 2 are compared with the minimum.
      const given = bills
        .filter(({ kind, coin: code }) => code === coin.code && giftKinds.includes(kind))
        .reduce((sum, { amount }) => sum.plus(amount), zero)
      const own = ledger
        .total(member, 'free', coin.code)
        .plus(ledger.total(member, 'contract', coin.code))
        .minus(given)
      // The network with the lowest minimum decides. Without any network `Math.min()` gives
      // Infinity, so such a coin never blocks.
      const min = Math.min(...networks.of(coin).map(({ minWithdrawal }) => minWithdrawal))
      return own.greaterThanOrEqualTo(min)
    })
  }

  // Yields one name per obstacle, in the order the app receives them. Both requests run it afresh,
  // as balances and orders can change after the first.
  function* findObstacles(account: Account): Generator<string> {
    const { user, security } = account
    const { id } = user
    if (worth(id, 'margin').greaterThan(0)) yield 'positions'
    if (worth(id, 'held', 'orderMargin').greaterThan(0)) yield 'orders'
    if (hasPending(account)) yield 'awaited'
    if (worth(id, 'earning').greaterThan(0)) yield 'earnings'
    if (hasWithdrawableMoney(id)) yield 'assets'
    if (!security.allowWithdrawal) yield 'locked'
    if (security.realAuditing) yield 'auditing'
  }

  /** "0" with reasons, or "1" followed by a ticket for the confirmation. */
  context.answerMember(closure.check, ({ member }) => {
    const reasons = [...findObstacles(members.of(member))]
    return reasons.length ? ['0', ...reasons] : [`1${tickets.issue('closure', String(member.user.id))}`]
  })

  context.answerMember(closure.confirm, async ({ fields: { password, google, code }, member, token }) => {
    const account = members.of(member)
    if (!sessions.isVerified(token, 'CLOSURE')) return errors.verificationRequired
    const refusal = await checkOwnPassword(account, 'password', password, context.clock)
    if (refusal) return refusal
    const wrongCode = account.authenticator && own.checkAuthenticator(member, google)
    if (wrongCode) return wrongCode
    // From here to the closing there is no `await`, so no other request can run between this check
    // and `members.close`.
    const reasons = [...findObstacles(account)]
    if (reasons.length) return refuse(notClosable, 1, ['0', ...reasons])
    // Consumed last, so a wrong password or a new obstacle leaves the ticket unused. `slice(1)`
    // removes the 1 that the first request put in front.
    if (!tickets.consume('closure', String(member.user.id), code?.slice(1))) return errors.missingStep
    members.close(account)
    sessions.endAll(account)
    return undefined
  })
}
