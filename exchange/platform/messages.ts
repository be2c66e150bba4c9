import { messages } from '@common/backend/messages'
import type { Frame } from '../frame/frame'
import { inLanguage } from '../frame/wording'
import type { Translated } from '../frame/wording'

interface Notice {
  /** Hours before the exchange was started. */
  age: number
  title: Translated
  content: Translated
}

const notices: Notice[] = [
  {
    age: 1,
    title: {
      en: 'Set up your authenticator',
      zh_CN: '请绑定身份验证器',
      zh_TW: '請綁定驗證器',
      jp: '認証アプリを設定しましょう',
      kor: '인증 앱을 설정하세요',
      vn: 'Hãy thiết lập ứng dụng xác thực',
    },
    content: {
      en: '<p>It protects withdrawals even when somebody knows your password. You find it under <b>Account security</b>.</p>',
      zh_CN: '<p>即使密码泄露，它也能保护您的提币安全。请前往<b>账户安全</b>进行设置。</p>',
      zh_TW: '<p>即使密碼外洩，它也能保護您的提幣安全。請前往<b>帳戶安全</b>進行設定。</p>',
      jp: '<p>パスワードが知られても、出金を守ります。<b>セキュリティ</b>から設定できます。</p>',
      kor: '<p>비밀번호가 유출되어도 출금을 보호합니다. <b>계정 보안</b>에서 설정할 수 있습니다.</p>',
      vn: '<p>Ứng dụng bảo vệ việc rút tiền ngay cả khi lộ mật khẩu. Hãy mở mục <b>Bảo mật tài khoản</b>.</p>',
    },
  },
  {
    age: 26,
    title: {
      en: 'Welcome to the practice exchange',
      zh_CN: '欢迎来到模拟交易所',
      zh_TW: '歡迎來到模擬交易所',
      jp: '練習用の取引所へようこそ',
      kor: '연습용 거래소에 오신 것을 환영합니다',
      vn: 'Chào mừng đến với sàn luyện tập',
    },
    content: {
      en: '<p>Try whatever you like. No real money is moved here.</p>',
      zh_CN: '<p>尽情体验吧，这里不涉及任何真实资金。</p>',
      zh_TW: '<p>盡情體驗吧，這裡不涉及任何真實資金。</p>',
      jp: '<p>自由にお試しください。実際のお金は動きません。</p>',
      kor: '<p>마음껏 사용해 보세요. 실제 돈은 움직이지 않습니다.</p>',
      vn: '<p>Hãy thử mọi thứ bạn muốn. Không có tiền thật nào được chuyển.</p>',
    },
  },
]

/** What the exchange tells every member. */
export function messagesArea(frame: Frame) {
  const start = frame.clock.now()
  const readers = new Set<number>()

  frame.answerMember(messages.list, ({ fields, language }) => {
    const [page, size] = [Number(fields.pageNo) || 1, Number(fields.pageSize) || 20]
    const content = notices.slice((page - 1) * size, page * size).map(({ age, title, content: text }) => ({
      time: start - age * 3_600_000,
      title: inLanguage(title, language),
      content: inLanguage(text, language),
    }))
    return { content, totalElements: notices.length }
  })
  frame.answerMember(messages.unreadCount, ({ member }) => (readers.has(member.user.id) ? 0 : notices.length))
  frame.answerMember(messages.markAllRead, ({ member }) => void readers.add(member.user.id))
}
