import { closure } from '@common/backend/security'
import { refuse } from '../frame/frame'
import type { Frame } from '../frame/frame'
import type { Sessions } from '../frame/sessions'
import type { Translated } from '../frame/wording'
import { nothing } from './amounts'
import { type BillKind, purchases } from './billKinds'
import type { Coins } from './coins'
import type { Journal } from './journal'
import type { Networks } from './networks'
import type { MemberPurse } from './purses'
import { no } from '../members/entrance/words'
import { ownCodes } from '../members/ownCodes'
import type { Proofs } from '../members/proofs'
import type { Account, Members } from '../members/register'
import { checkOwnPassword } from '../members/security/ownPassword'

interface Dependencies {
  members: Members
  sessions: Sessions
  proofs: Proofs
  ledger: Journal
  coins: Coins
  networks: Networks
  /** Is an order of his open, or something on its way to him that no purse shows yet? */
  isAwaited(member: Account): boolean
}

const gifts: readonly BillKind[] = ['taskReward', 'inviteReward', 'mysteryBox']
const brought: readonly BillKind[] = ['deposit', ...purchases, 'receivedFromMember', 'packetReceived']

const blocked: Translated = {
  en: "Your account can't be closed yet.",
  zh_CN: '您的账号暂时无法注销',
  zh_TW: '您的帳號暫時無法註銷',
  jp: 'このアカウントはまだ解約できません。',
  kor: '아직 탈퇴할 수 없습니다.',
  vn: 'Chưa thể đóng tài khoản của bạn.',
}

/** Members who leave. Each reason against it has a name that the app has a text for. */
export function closureArea(context: Frame, office: Dependencies) {
  const { members, sessions, proofs, ledger, coins, networks, isAwaited } = office
  const { tickets } = proofs
  const own = ownCodes(context, members, proofs)

  const worth = (member: number, ...kinds: MemberPurse['kind'][]) =>
    coins
      .all()
      .flatMap(({ code }) => kinds.map((kind) => ledger.total(member, kind, code).times(coins.price(code))))
      .reduce((sum, value) => sum.plus(value), nothing)

  /**
   * Has the member brought money that he can take out again? What he was only given doesn't hold him, nor what he has
   * made of it, and what is too little for every network goes with the account.
   */
  function canTakeOut(member: number): boolean {
    const bills = ledger.bills(member)
    if (!bills.some(({ kind }) => brought.includes(kind))) return false
    return coins.all().some((coin) => {
      const given = bills
        .filter(({ kind, coin: its }) => its === coin.code && gifts.includes(kind))
        .reduce((sum, { amount }) => sum.plus(amount), nothing)
      const own = ledger
        .total(member, 'free', coin.code)
        .plus(ledger.total(member, 'contract', coin.code))
        .minus(given)
      const min = Math.min(...networks.of(coin).map(({ leastWithdrawal }) => leastWithdrawal))
      return own.greaterThanOrEqualTo(min)
    })
  }

  function* reasonsAgainst(account: Account): Generator<string> {
    const { user, security } = account
    const { id } = user
    if (worth(id, 'margin').greaterThan(0)) yield 'positions'
    if (worth(id, 'held', 'orderMargin').greaterThan(0)) yield 'orders'
    if (isAwaited(account)) yield 'awaited'
    if (worth(id, 'earning').greaterThan(0)) yield 'earnings'
    if (canTakeOut(id)) yield 'assets'
    if (!security.allowWithdrawal) yield 'locked'
    if (security.realAuditing) yield 'auditing'
  }

  /** A ticket begins with a number above 0. */
  context.answerMember(closure.check, ({ member }) => {
    const reasons = [...reasonsAgainst(members.of(member))]
    return reasons.length ? ['0', ...reasons] : [`1${tickets.issue('closure', String(member.user.id))}`]
  })

  context.answerMember(closure.confirm, async ({ fields: { password, google, code }, member, token }) => {
    const account = members.of(member)
    if (!sessions.isProven(token, 'CLOSURE')) return no.notProven
    const refusal = await checkOwnPassword(account, 'password', password, context.clock)
    if (refusal) return refusal
    const wrongCode = account.authenticator && own.checkShown(member, google)
    if (wrongCode) return wrongCode
    const reasons = [...reasonsAgainst(account)]
    if (reasons.length) return refuse(blocked, 1, ['0', ...reasons])
    if (!tickets.take('closure', String(member.user.id), code?.slice(1))) return no.missingStep
    members.close(account)
    sessions.endAll(account)
    return undefined
  })
}
