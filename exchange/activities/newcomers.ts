/*
 * Runs the tasks for new members: bonuses for registering and verifying, then three steps that are
 * paid strictly in order. Actions add to a sum for their own step even while an earlier one is
 * open, and a loop pays whatever has become due. One state per member, kept in memory, holds the
 * sums, the number of paid steps and how far the member has been told of them. Nothing is counted
 * or paid for steps and verification once the member's period is over.
 */
import { tasks } from '@common/backend/rewards'
import type { NewcomerProgress } from '@common/records/rewards'
import type { Decimal } from 'decimal.js'
import { day } from '../core/clock'
import type { ExchangeContext } from '../core/context'
import { translations } from '../core/wording'
import type { Translated } from '../core/wording'
import { toDecimal, zero, toWireAmount } from '../money/amounts'
import type { Members } from '../members/register'
import type { Awards } from './awards'
import { addAction } from './actions'
import type { Action } from './actions'

const gift = { coin: 'DOGE', amount: 30 } as const

const newcomerPeriodMs = 30 * day

const welcome = {
  registered: {
    bonus: 10,
    name: translations('Registration', '注册奖励', '註冊獎勵', '新規登録', '회원가입', 'Đăng ký tài khoản'),
  },
  verified: {
    bonus: 20,
    name: translations(
      'Identity verification',
      '身份认证奖励',
      '身分認證獎勵',
      '本人確認',
      '본인 인증',
      'Xác minh danh tính',
    ),
  },
}

interface Step {
  readonly action: Action['kind']
  /** In USDT: the required deposit or turnover, and the reward. */
  readonly amount: number
  readonly bonus: number
  readonly name: Translated
}

/**
 * The order matters: paid steps are a prefix of this list, and the progress call reads the bonuses
 * by position.
 */
const steps = [
  {
    action: 'deposit',
    amount: 100,
    bonus: 30,
    name: translations('First deposit', '首次充币', '首次充幣', '初回入金', '첫 입금', 'Nạp lần đầu'),
  },
  {
    action: 'spotTrade',
    amount: 100,
    bonus: 20,
    name: translations(
      'First spot trade',
      '首次现货交易',
      '首次現貨交易',
      '初めての現物取引',
      '첫 현물 거래',
      'Giao dịch giao ngay đầu tiên',
    ),
  },
  {
    action: 'contractTrade',
    amount: 500,
    bonus: 20,
    name: translations(
      'First futures trade',
      '首次合约交易',
      '首次合約交易',
      '初めての先物取引',
      '첫 선물 거래',
      'Giao dịch hợp đồng đầu tiên',
    ),
  },
] as const satisfies Step[]

const [deposit, spotTrade, contractTrade] = steps
/**
 * 10 + 20 for the welcome and 30 + 20 + 20 for the steps make 100 USDT.
 */
const totalBonus = [...Object.values(welcome), ...steps].reduce((sum, { bonus }) => sum + bonus, 0)

interface NewcomerState {
  /**
   * Sums in USDT, which grow independently of the step whose turn it is.
   */
  done: Record<(typeof steps)[number]['action'], Decimal>
  /** Counts of steps: paid out, last announced, last seen. */
  paid: number
  announced: number
  seen: number
  /**
   * In USDT, with the welcome bonuses but without the coin gift.
   */
  earned: Decimal
  hasReadEnd: boolean
}

export function serveNewcomers(context: ExchangeContext, members: Members, awards: Awards) {
  const { clock } = context
  const states = new Map<number, NewcomerState>()
  /** Ends the newcomer period of everyone who has joined before. */
  let endedAt = 0

  // Creates the state on first use and stores it, so callers can change the returned object
  // directly.
  function stateOf(member: number): NewcomerState {
    const state = states.get(member) ?? {
      done: { deposit: zero, spotTrade: zero, contractTrade: zero },
      paid: 0,
      announced: 0,
      seen: 0,
      earned: zero,
      hasReadEnd: false,
    }
    states.set(member, state)
    return state
  }

  // A member who joined on day 10 has until day 40; if the activity is ended on day 20, his end is
  // day 20. One who joins on day 25 still gets until day 55. For a returning member the period is
  // over from the start, and likewise for an unknown id, whose creation time reads as 0.
  const endOf = (member: number): number => {
    const { createdAt = 0, isReturning } = members.byId(member) ?? {}
    if (isReturning) return createdAt
    return createdAt <= endedAt
      ? Math.min(endedAt, createdAt + newcomerPeriodMs)
      : createdAt + newcomerPeriodMs
  }

  function pay(member: number, { bonus, name }: Pick<Step, 'bonus' | 'name'>): void {
    const state = stateOf(member)
    state.earned = state.earned.plus(bonus)
    awards.give(member, { name, bill: 'taskReward' }, { coin: 'USDT', amount: bonus })
  }

  // Stops at zero, so overshooting a target counts as reached and isn't shown as a negative rest.
  const missing = (state: NewcomerState, { action, amount }: (typeof steps)[number]): Decimal => {
    const left = toDecimal(amount).minus(state.done[action])
    return left.isNegative() ? zero : left
  }

  context.answer(tasks.newcomerBenefits, () => ({
    maxTotalBonus: `${totalBonus} USDT`,
    registerBonus: welcome.registered.bonus,
    kycBonus: welcome.verified.bonus,
    rechargeBonus: deposit.bonus,
    spotTradeBonus: spotTrade.bonus,
    swapTradeBonus: contractTrade.bonus,
    coinUnit: 'USDT',
  }))

  context.answer(tasks.newcomerProgress, ({ member }): NewcomerProgress => {
    const state = member ? stateOf(member.user.id) : undefined
    const end = member ? endOf(member.user.id) : 0
    const left = Math.max(0, end - clock.now())
    // Zero until the step at this place has been paid.
    const bonus = (place: number) => (state && state.paid > place ? (steps[place]?.bonus ?? 0) : 0)
    const progress = (step: (typeof steps)[number]) =>
      `${state ? missing(state, step).toDecimalPlaces(2, 0).toFixed() : step.amount} USDT`
    // Announces one reward at a time: with 2 paid and none seen it is 1, and after that was
    // reported it is 2.
    const unseen = state && state.seen < state.paid ? state.seen + 1 : 0
    // Keeps the last number when nothing is unseen, since the seen count is copied from it.
    if (state) state.announced = unseen || state.announced
    return {
      newMember: left > 0,
      // Only shown soon after the end, and not after completing everything.
      newMemberShowTip:
        state !== undefined &&
        !left &&
        !state.hasReadEnd &&
        state.paid < steps.length &&
        clock.now() < end + newcomerPeriodMs,
      currentShowBonus: unseen,
      currentShowBonusAmount: unseen && bonus(unseen - 1),
      expireTime: left,
      myTotalBonus: toWireAmount(state?.earned ?? zero),
      myTotalBonusCoin: 'USDT',
      rechargeBonus: bonus(0),
      spotBonus: bonus(1),
      swapBonus: bonus(2),
      rechargeProgress: progress(deposit),
      spotProgress: progress(spotTrade),
      swapProgress: progress(contractTrade),
      rechargeAmount: toWireAmount(state?.done.deposit ?? zero),
    }
  })

  /** Another phone may report the same reward. */
  context.answerMember(tasks.newcomerRewardSeen, ({ member: { user } }) => {
    // Takes over the announced number instead of adding one, so a repeated report changes nothing.
    const state = stateOf(user.id)
    state.seen = state.announced
  })
  context.answerMember(tasks.newcomerEndSeen, ({ member: { user } }) => {
    stateOf(user.id).hasReadEnd = true
  })

  return {
    registered(member: number): void {
      awards.give(member, { name: welcome.registered.name, bill: 'taskReward' }, gift)
      pay(member, welcome.registered)
    },
    verified(member: number): void {
      // This also leaves out returning members, whose period ends when it begins.
      if (clock.now() < endOf(member)) pay(member, welcome.verified)
    },
    /** What was done early counts once its step comes. */
    count(action: Action): void {
      const { member, kind } = action
      const step = steps.find((candidate) => candidate.action === kind)
      // Transfers match no step. At the very moment of the end, an action no longer counts.
      if (!step || clock.now() >= endOf(member)) return
      const state = stateOf(member)
      // Passes the step's amount as the target, so a trade that lot rounding left just short still
      // reaches it.
      state.done[step.action] = addAction(state.done[step.action], action, [step.amount])
      // One action can pay several steps. After 120 USDT of early spot trades, a deposit of 100
      // pays 30 and then 20 at once, and stops at the contract step. Past the last step there is
      // no next one and the loop ends.
      for (let next = steps[state.paid]; next && missing(state, next).isZero(); next = steps[state.paid]) {
        state.paid += 1
        pay(member, next)
      }
    },
    // Members who join later get a full period again, because just those who joined up to this
    // moment are cut off.
    endNow: () => void (endedAt = clock.now()),
  }
}
