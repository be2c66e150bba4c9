import { traders } from '@common/backend/c2c'
import type { Frame, MemberCall } from '../frame/frame'
import { plainText } from '../frame/plainText'
import { inLanguage } from '../frame/wording'
import type { Translated } from '../frame/wording'
import { noiseAt } from '../markets/noise'
import { moneyLock } from '../members/moneyLock'
import type { Members } from '../members/register'
import { characters } from './cast'
import type { Character } from './cast'
import { errors } from './words'

/** One side of an order: a member, or a character of the practice exchange. */
export interface Trader {
  readonly id: number
  /** His name in notices and chats. */
  readonly uid: string
  readonly name: string
  readonly realName: string
  readonly isVerified: boolean
  /** Nothing leaves him for now. */
  readonly isLocked?: boolean
  /** Members decide for themselves. */
  readonly character?: Character
  /** In which others write to him: that of his last call. */
  language: string
  /** When that was. */
  seenAt: number
  /** Orders that were completed, and all that have ended. */
  completed: number
  ended: number
}

/** Far from the members' ids. */
const firstId = 900_001
/** So long a person looks at a new name. */
const reviewTime = 30_000
/** The staff refuse this word, and names that pass for the exchange itself. */
const unwanted = /bad|tarvello/i
const refusedName: Translated = {
  en: 'The nickname contains words that are not allowed.',
  zh_CN: '昵称包含违规词汇',
  zh_TW: '暱稱包含違規詞彙',
  jp: 'ニックネームに使用できない言葉が含まれています。',
  kor: '닉네임에 사용할 수 없는 단어가 포함되어 있습니다.',
  vn: 'Biệt danh có từ ngữ không được phép.',
}

/** Characters are there for most of the day, each at times of his own. */
const shift = 20 * 60_000
export const isOnline = ({ id, character }: Trader, now: number): boolean =>
  character?.temper === 'absent' || noiseAt(id, Math.floor(now / shift)) < 0.8

interface Nickname {
  name?: string
  review?: 'running' | 'refused'
  isRefusalRead: boolean
}

export type Traders = ReturnType<typeof tradersArea>

/** All who trade with each other, and how others see them. */
export function tradersArea(context: Frame, members: Members) {
  const known = new Map<number, Trader>()
  const nicknames = new Map<number, Nickname>()

  const cast = characters.map((character, place): Trader => {
    const { name, realName, isVerified, completed, rate } = character
    const id = firstId + place
    const trader = { id, uid: String(id * 37 + 5_000_000), name, realName, isVerified, character }
    return { ...trader, language: '', seenAt: 0, completed, ended: Math.round(completed / rate) }
  })
  for (const trader of cast) known.set(trader.id, trader)

  function memberAsTrader(id: number): Trader {
    const account = members.byId(id)
    const { user, security } = account ?? {}
    return {
      id,
      uid: user?.uid ?? '',
      get name() {
        return nicknames.get(id)?.name ?? (security?.mobilePhone || security?.email || user?.uid || '')
      },
      get realName() {
        return security?.realName || this.name
      },
      get isLocked() {
        return account !== undefined && moneyLock(account) !== undefined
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
  function of(id: number): Trader {
    const trader = known.get(id) ?? memberAsTrader(id)
    known.set(id, trader)
    return trader
  }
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
    const wanted = plainText(fields.nickName)
    const nickname = nicknameOf(user.id)
    if (!wanted || [...wanted].length > 16) return errors.badName
    if (nickname.review === 'running') return errors.nameUnderReview
    nickname.review = 'running'
    context.clock.after(reviewTime, () => {
      const isRefused = unwanted.test(wanted)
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
    cast,
    /** The member who asks something. */
    caller({ member, language }: Pick<MemberCall<object>, 'member' | 'language'>): Trader {
      const trader = of(member.user.id)
      trader.language = language
      trader.seenAt = context.clock.now()
      return trader
    },
  }
}

/** Which part of his orders a trader has brought to a good end. */
export const rateOf = ({ completed, ended }: Trader): number =>
  ended ? Math.round((completed / ended) * 10_000) / 10_000 : 0
