import { tasks } from '@common/backend/rewards'
import type { NewcomerProgress } from '@common/records/rewards'
import type { Decimal } from 'decimal.js'
import { day } from '../frame/clock'
import type { Frame } from '../frame/frame'
import { inAll } from '../frame/wording'
import type { Translated } from '../frame/wording'
import { exact, nothing, onWire } from '../money/amounts'
import type { Members } from '../members/register'
import type { Awards } from './awards'
import { addDeed } from './deeds'
import type { Deed } from './deeds'

/** What the app congratulates its new members on. */
const gift = { coin: 'DOGE', amount: 30 } as const

/** So long a member is new. */
const term = 30 * day

const welcome = {
  registered: {
    bonus: 10,
    name: inAll('Registration', '注册奖励', '註冊獎勵', '新規登録', '회원가입', 'Đăng ký tài khoản'),
  },
  verified: {
    bonus: 20,
    name: inAll(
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
  readonly deed: Deed['kind']
  /** In USDT: so much has to be paid in or traded, and so much comes for it. */
  readonly amount: number
  readonly bonus: number
  readonly name: Translated
}

/** What a new member does, one after the other. */
const steps = [
  {
    deed: 'deposit',
    amount: 100,
    bonus: 30,
    name: inAll('First deposit', '首次充币', '首次充幣', '初回入金', '첫 입금', 'Nạp lần đầu'),
  },
  {
    deed: 'spotTrade',
    amount: 100,
    bonus: 20,
    name: inAll(
      'First spot trade',
      '首次现货交易',
      '首次現貨交易',
      '初めての現物取引',
      '첫 현물 거래',
      'Giao dịch giao ngay đầu tiên',
    ),
  },
  {
    deed: 'contractTrade',
    amount: 500,
    bonus: 20,
    name: inAll(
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
const all = [...Object.values(welcome), ...steps].reduce((sum, { bonus }) => sum + bonus, 0)

interface Progress {
  done: Record<(typeof steps)[number]['deed'], Decimal>
  /** Steps that were paid, the last one that the member was told of, and the last one that he has seen. */
  paid: number
  told: number
  seen: number
  earned: Decimal
  hasReadEnd: boolean
}

/** What new members are given, and what for. */
export function newcomersArea(context: Frame, members: Members, awards: Awards) {
  const { clock } = context
  const ways = new Map<number, Progress>()
  /** Members who are new at that moment no longer are. */
  let endedAt = 0

  function wayOf(member: number): Progress {
    const way = ways.get(member) ?? {
      done: { deposit: nothing, spotTrade: nothing, contractTrade: nothing },
      paid: 0,
      told: 0,
      seen: 0,
      earned: nothing,
      hasReadEnd: false,
    }
    ways.set(member, way)
    return way
  }

  const endOf = (member: number): number => {
    const { createdAt = 0, isReturning } = members.byId(member) ?? {}
    if (isReturning) return createdAt
    return createdAt <= endedAt ? Math.min(endedAt, createdAt + term) : createdAt + term
  }

  function pay(member: number, { bonus, name }: Pick<Step, 'bonus' | 'name'>): void {
    const way = wayOf(member)
    way.earned = way.earned.plus(bonus)
    awards.give(member, { name, bill: 'taskReward' }, { coin: 'USDT', amount: bonus })
  }

  const missing = (way: Progress, { deed, amount }: (typeof steps)[number]): Decimal => {
    const left = exact(amount).minus(way.done[deed])
    return left.isNegative() ? nothing : left
  }

  context.answer(tasks.newcomerBenefits, () => ({
    maxTotalBonus: `${all} USDT`,
    registerBonus: welcome.registered.bonus,
    kycBonus: welcome.verified.bonus,
    rechargeBonus: deposit.bonus,
    spotTradeBonus: spotTrade.bonus,
    swapTradeBonus: contractTrade.bonus,
    coinUnit: 'USDT',
  }))

  context.answer(tasks.newcomerProgress, ({ member }): NewcomerProgress => {
    const way = member ? wayOf(member.user.id) : undefined
    const end = member ? endOf(member.user.id) : 0
    const left = Math.max(0, end - clock.now())
    const bonus = (place: number) => (way && way.paid > place ? (steps[place]?.bonus ?? 0) : 0)
    const progress = (step: (typeof steps)[number]) =>
      `${way ? missing(way, step).toDecimalPlaces(2, 0).toFixed() : step.amount} USDT`
    const unseen = way && way.seen < way.paid ? way.seen + 1 : 0
    if (way) way.told = unseen || way.told
    return {
      newMember: left > 0,
      // A member who left long ago has other things to read, and so has one who did it all.
      newMemberShowTip:
        way !== undefined && !left && !way.hasReadEnd && way.paid < steps.length && clock.now() < end + term,
      currentShowBonus: unseen,
      currentShowBonusAmount: unseen && bonus(unseen - 1),
      expireTime: left,
      myTotalBonus: onWire(way?.earned ?? nothing),
      myTotalBonusCoin: 'USDT',
      rechargeBonus: bonus(0),
      spotBonus: bonus(1),
      swapBonus: bonus(2),
      rechargeProgress: progress(deposit),
      spotProgress: progress(spotTrade),
      swapProgress: progress(contractTrade),
      rechargeAmount: onWire(way?.done.deposit ?? nothing),
    }
  })

  /** A second phone may say the same again. */
  context.answerMember(tasks.newcomerRewardSeen, ({ member: { user } }) => {
    const way = wayOf(user.id)
    way.seen = way.told
  })
  context.answerMember(tasks.newcomerEndSeen, ({ member: { user } }) => {
    wayOf(user.id).hasReadEnd = true
  })

  return {
    registered(member: number): void {
      awards.give(member, { name: welcome.registered.name, bill: 'taskReward' }, gift)
      pay(member, welcome.registered)
    },
    verified(member: number): void {
      if (clock.now() < endOf(member)) pay(member, welcome.verified)
    },
    /** What was done before its turn counts as soon as that comes. */
    count(deed: Deed): void {
      const { member, kind } = deed
      const step = steps.find((each) => each.deed === kind)
      if (!step || clock.now() >= endOf(member)) return
      const way = wayOf(member)
      way.done[step.deed] = addDeed(way.done[step.deed], deed, [step.amount])
      for (let next = steps[way.paid]; next && missing(way, next).isZero(); next = steps[way.paid]) {
        way.paid += 1
        pay(member, next)
      }
    },
    endNow: () => void (endedAt = clock.now()),
  }
}
