/*
 * Provides the traders of the exchange, both bots and members, and answers members' requests about
 * their nickname and trading profile. Bots are created at the start with a given record; a member
 * becomes a trader on first lookup and is kept from then on. A new nickname is first under review,
 * and a timer then accepts or refuses it. Names are read through getters, so an accepted nickname
 * also shows on trades placed earlier.
 */
import { traders } from '@common/backend/c2c'
import type { ExchangeContext, MemberCall } from '../core/context'
import { normalizeText } from '../core/plainText'
import { inLanguage } from '../core/wording'
import type { Translated } from '../core/wording'
import { noiseAt } from '../markets/noise'
import { withdrawalLock } from '../members/withdrawalLock'
import type { Members } from '../members/register'
import { bots } from './bots'
import type { Bot } from './bots'
import { errors } from './words'

export interface Trader {
  readonly id: number
  /** Identifies the trader in notices and chats. */
  readonly uid: string
  readonly name: string
  readonly realName: string
  readonly isVerified: boolean
  /** Withdrawals are locked. */
  readonly isLocked?: boolean
  readonly bot?: Bot
  /** That of the last request. */
  language: string
  seenAt: number
  /** Completed orders, and all that have ended. */
  completed: number
  ended: number
}

/** Far above the members' ids. */
const firstId = 900_001
const reviewTimeMs = 30_000
/** Reviewers refuse this word, and names that imitate the exchange. */
const forbiddenNames = /bad|tarvello/i
const refusedName: Translated = {
  en: 'The nickname contains words that are not allowed.',
  zh_CN: '昵称包含违规词汇',
  zh_TW: '暱稱包含違規詞彙',
  jp: 'ニックネームに使用できない言葉が含まれています。',
  kor: '닉네임에 사용할 수 없는 단어가 포함되어 있습니다.',
  vn: 'Biệt danh có từ ngữ không được phép.',
}

const shiftMs = 20 * 60_000
/**
 * Time is cut into slots of 20 minutes, and the noise gets the slot's number, so its arguments
 * stay the same until the next slot begins.
 */
export const isOnline = ({ id, bot }: Trader, now: number): boolean =>
  bot?.temper === 'absent' || noiseAt(id, Math.floor(now / shiftMs)) < 0.8

/**
 * The name is the last accepted one and stays in use while another is under review or after a
 * refusal.
 */
interface Nickname {
  name?: string
  review?: 'running' | 'refused'
  isRefusalRead: boolean
}

export type Traders = ReturnType<typeof serveTraders>

export function serveTraders(context: ExchangeContext, members: Members) {
  const tradersById = new Map<number, Trader>()
  const nicknames = new Map<number, Nickname>()

  const botTraders = bots.map((bot, place): Trader => {
    const { name, realName, isVerified, completed, completionRate } = bot
    const id = firstId + place
    // For example, id 900001 gives the uid 38300037.
    const trader = { id, uid: String(id * 37 + 5_000_000), name, realName, isVerified, bot }
    // Works back from the rate to the orders that ended: 95 completed at a rate of 0.95 make 100.
    return { ...trader, language: '', seenAt: 0, completed, ended: Math.round(completed / completionRate) }
  })
  for (const trader of botTraders) tradersById.set(trader.id, trader)

  function memberAsTrader(id: number): Trader {
    const account = members.byId(id)
    const { user, security } = account ?? {}
    return {
      id,
      uid: user?.uid ?? '',
      // Falls back from the nickname to the phone number, then the mail address, then the uid;
      // empty strings are passed over too.
      get name() {
        return nicknames.get(id)?.name ?? (security?.mobilePhone || security?.email || user?.uid || '')
      },
      get realName() {
        return security?.realName || this.name
      },
      get isLocked() {
        return account !== undefined && withdrawalLock(account) !== undefined
      },
      get isVerified() {
        return security?.certifiedBusinessStatus === 1
      },
      language: '',
      seenAt: 0,
      completed: 0,
      ended: 0,
    }
  }
  // Returns the same object for an id each time. Trades compare traders by identity and count
  // completed orders on them, so a second object for one member would match none of their trades.
  function of(id: number): Trader {
    const trader = tradersById.get(id) ?? memberAsTrader(id)
    tradersById.set(id, trader)
    return trader
  }
  // Stores the new entry at once, so that changes made to the returned object last. With nothing
  // refused yet, the refusal counts as read.
  const nicknameOf = (id: number): Nickname => {
    const nickname = nicknames.get(id) ?? { isRefusalRead: true }
    nicknames.set(id, nickname)
    return nickname
  }

  context.answerMember(traders.profile, ({ member: { user }, language }) => {
    const { name, review, isRefusalRead } = nicknameOf(user.id)
    const { completed } = of(user.id)
    return {
      nickName: name ?? '',
      auditStatus: review === 'running' ? 1 : review === 'refused' ? 2 : 0,
      auditMsg: review === 'refused' ? inLanguage(refusedName, language) : '',
      read: isRefusalRead,
      transactionCount: completed,
      transactionRate: rateOf(of(user.id)),
    }
  })
  context.answerMember(traders.rename, ({ fields, member: { user } }) => {
    const wanted = normalizeText(fields.nickName)
    const nickname = nicknameOf(user.id)
    // Spreading counts code points instead of UTF-16 units: an astronaut emoji of two joined
    // symbols counts as 3, where length would say 5.
    if (!wanted || [...wanted].length > 16) return errors.badName
    if (nickname.review === 'running') return errors.nameUnderReview
    nickname.review = 'running'
    // The outcome waits for the timer; until then the profile reports 1 as its status and further
    // renames are refused.
    context.clock.after(reviewTimeMs, () => {
      const isRefused = forbiddenNames.test(wanted)
      nickname.review = isRefused ? 'refused' : undefined
      nickname.isRefusalRead = !isRefused
      if (!isRefused) nickname.name = wanted
    })
    return undefined
  })
  context.answerMember(traders.readRefusal, ({ member: { user } }) => {
    nicknameOf(user.id).isRefusalRead = true
  })

  return {
    of,
    bots: botTraders,
    /** Also updates when the trader was last seen. */
    caller({ member, language }: Pick<MemberCall<object>, 'member' | 'language'>): Trader {
      const trader = of(member.user.id)
      trader.language = language
      trader.seenAt = context.clock.now()
      return trader
    },
  }
}

/**
 * Rounds to four decimals: 2 of 3 gives 0.6667. With no ended orders the rate is 0, which avoids
 * dividing by zero.
 */
export const rateOf = ({ completed, ended }: Trader): number =>
  ended ? Math.round((completed / ended) * 10_000) / 10_000 : 0
