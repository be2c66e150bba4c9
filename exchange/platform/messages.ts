/*
 * Keeps the messages that members find in their inbox, and answers the app's requests to list
 * them, open one and mark all as read. Two sources are merged whenever a member's messages are
 * needed: general notifications, which everyone gets, and those sent to that member through
 * `notify`. What has been read is stored as one moment per member, not per message, so unread ones
 * are simply those with a later time. Everything lives in maps inside `serveMessages` and is gone
 * when the process ends.
 */
import { messages } from '@common/backend/messages'
import { inbox } from '@common/backend/support'
import { hour } from '../core/clock'
import { refuse } from '../core/context'
import type { ExchangeContext } from '../core/context'
import { toPage } from '../core/pages'
import { translations, inLanguage } from '../core/wording'
import type { Wording } from '../core/wording'

export interface Notification {
  /**
   * Either a set of translations or a plain string, as the statements in `seedHistory.ts` show.
   */
  title: Wording
  /** HTML. */
  content: Wording
  /** Adds a link to the member's coupons. */
  isAboutCoupons?: boolean
}

export interface SentNotification extends Notification {
  /**
   * Unique across all members, since one counter serves them all.
   */
  id: number
  /**
   * In milliseconds, like the clock. For general notifications `of` may replace it with a later
   * time that suits the member.
   */
  time: number
}

/**
 * List the newest first: the position becomes the id, and `of` relies on a lower id meaning a
 * newer message when it moves them for members who joined late.
 */
const generalNotifications: (Notification & { ageInHours: number })[] = [
  {
    ageInHours: 1,
    title: translations(
      'Set up your authenticator',
      '请绑定身份验证器',
      '請綁定驗證器',
      '認証アプリを設定しましょう',
      '인증 앱을 설정하세요',
      'Hãy thiết lập ứng dụng xác thực',
    ),
    content: translations(
      '<p>It protects withdrawals even when somebody knows your password. You find it under <b>Account security</b>.</p>',
      '<p>即使密码泄露，它也能保护您的提币安全。请前往<b>账号安全</b>进行设置。</p>',
      '<p>即使密碼外洩，它也能保護您的提幣安全。請前往<b>帳號安全</b>進行設定。</p>',
      '<p>パスワードが知られても、出金を守ります。<b>セキュリティ</b>から設定できます。</p>',
      '<p>비밀번호가 유출되어도 출금을 보호합니다. <b>계정 보안</b>에서 설정할 수 있습니다.</p>',
      '<p>Ứng dụng bảo vệ việc rút tiền ngay cả khi lộ mật khẩu. Hãy mở mục <b>Bảo mật tài khoản</b>.</p>',
    ),
  },
  {
    ageInHours: 26,
    title: translations(
      'Welcome to the practice exchange',
      '欢迎来到模拟交易所',
      '歡迎來到模擬交易所',
      '練習用の取引所へようこそ',
      '연습용 거래소에 오신 것을 환영합니다',
      'Chào mừng đến với sàn luyện tập',
    ),
    content: translations(
      '<p>Try whatever you like. No real money is moved here.</p>',
      '<p>尽情体验吧，这里不涉及任何真实资金。</p>',
      '<p>盡情體驗吧，這裡不涉及任何真實資金。</p>',
      '<p>自由にお試しください。実際のお金は動きません。</p>',
      '<p>마음껏 사용해 보세요. 실제 돈은 움직이지 않습니다.</p>',
      '<p>Hãy thử mọi thứ bạn muốn. Không có tiền thật nào được chuyển.</p>',
    ),
  },
]

/**
 * Derived from the returned object, so a method added there becomes part of the type without a
 * second declaration.
 */
export type Mailbox = ReturnType<typeof serveMessages>

/** `joinedAt` returns when a member has registered; older notifications get this time. */
export function serveMessages(context: ExchangeContext, joinedAt: (member: number) => number = () => 0) {
  const { clock } = context
  // Read once, so that the ages of the general notifications count back from the start and their
  // times don't drift with the clock.
  const start = clock.now()
  const sentToAll = generalNotifications.map(({ ageInHours, ...notification }, id): SentNotification => ({
    ...notification,
    id,
    time: start - ageInHours * hour,
  }))
  // By member id, each list with its newest first; `notify` depends on that order.
  const notifications = new Map<number, SentNotification[]>()
  // Up to when each member has read. No entry counts as 0, which leaves everything unread.
  const readUntil = new Map<number, number>()
  // The general notifications hold ids 0 and 1, so counting goes on from 2 and the first personal
  // message gets 3. Ids never collide within a member's list.
  let lastId = sentToAll.length

  /** The newest first. */
  function of(member: number): SentNotification[] {
    const joined = joinedAt(member)
    // Nobody should see a message older than their membership. For someone who joined at 5000,
    // after both were sent, id 0 moves to 5002 and id 1 to 5001: later than joining, still
    // distinct and in the same order.
    const general = sentToAll.map((notification) => ({
      ...notification,
      time: Math.max(notification.time, joined + sentToAll.length - notification.id),
    }))
    // `toSorted` returns a new array, which leaves the stored list as it was. On equal times a
    // personal message stays ahead of a general one, because the sort is stable.
    return [...(notifications.get(member) ?? []), ...general].toSorted((one, other) => other.time - one.time)
  }
  const unread = (member: number): number => {
    const until = readUntil.get(member) ?? 0
    // A message that carries exactly the time of reading counts as read.
    return of(member).filter(({ time }) => time > until).length
  }
  const markRead = (member: number) => void readUntil.set(member, clock.now())

  // The language is chosen with each answer, so messages already sent follow a member who switches
  // languages. Listing them doesn't mark them as read.
  context.answerMember(messages.list, ({ fields, member, language }) =>
    toPage(of(member.user.id), fields, ({ time, title, content, isAboutCoupons }) => ({
      time,
      title: inLanguage(title, language),
      content: inLanguage(content, language),
      jumpFlag: isAboutCoupons ? 1 : 0,
    })),
  )
  context.answerMember(inbox.message, ({ fields, member, language }) => {
    // The id arrives as text, hence `String(id)`. Searching only the member's own merged list
    // means that the id of somebody else's message is refused like an unknown one.
    const notification = of(member.user.id).find(({ id }) => String(id) === fields.sid)
    if (!notification) return refuse('no such message')
    return {
      message: {
        title: inLanguage(notification.title, language),
        content: inLanguage(notification.content, language),
      },
    }
  })
  context.answerMember(messages.markAllRead, ({ member }) => markRead(member.user.id))

  return {
    of,
    unread,
    markRead,
    // Puts the message in front, which keeps the list sorted. Three messages sent at clock time
    // 1000 get the times 1000, 1001 and 1002.
    notify(member: number, notification: Notification): void {
      const previous = notifications.get(member) ?? []
      // Times are unique, because the app identifies notifications by time and text.
      const time = Math.max(clock.now(), (previous[0]?.time ?? 0) + 1)
      notifications.set(member, [{ ...notification, id: ++lastId, time }, ...previous])
    },
  }
}
