import { messages } from '@common/backend/messages'
import { refuse } from '../frame/frame'
import type { Frame } from '../frame/frame'
import { inLanguage } from '../frame/wording'
import { activityArticles } from './activityArticles'
import { helpArticles, type Article } from './helpArticles'

/** Those that lists show. */
const listed = { ...helpArticles, ...activityArticles }

/** By the numbers under which the app asks for them. */
const articles: Record<string, Article> = {
  ...listed,
  32: {
    title: {
      en: 'Terms of Service',
      zh_CN: '服务条款',
      zh_TW: '服務條款',
      jp: '利用規約',
      kor: '이용약관',
      vn: 'Điều khoản dịch vụ',
    },
    text: [
      {
        en: 'This is a practice exchange. Prices, balances and trades are made up, and no real money is ever moved.',
        zh_CN: '这是一个模拟交易所。行情、余额和成交均为虚构，不涉及任何真实资金。',
        zh_TW: '這是一個模擬交易所。行情、餘額和成交均為虛構，不涉及任何真實資金。',
        jp: 'これは練習用の取引所です。価格、残高、取引はすべて架空のもので、実際のお金が動くことはありません。',
        kor: '이곳은 연습용 거래소입니다. 시세, 잔고, 거래는 모두 가상이며 실제 자금은 이동하지 않습니다.',
        vn: 'Đây là sàn giao dịch luyện tập. Giá, số dư và giao dịch đều là giả định, không có tiền thật nào được chuyển.',
      },
      {
        en: 'You may open an account for yourself. Keep your password and your codes to yourself: whoever has them can act in your name.',
        zh_CN: '您可以为自己开立账户。请妥善保管密码和验证码，持有者可以您的名义进行操作。',
        zh_TW: '您可以為自己開立帳戶。請妥善保管密碼和驗證碼，持有者可以您的名義進行操作。',
        jp: 'アカウントはご本人用に開設できます。パスワードと認証コードは他人に教えないでください。知っている人は誰でもあなたとして操作できます。',
        kor: '본인 명의로 계정을 만들 수 있습니다. 비밀번호와 인증 코드를 타인에게 알려주지 마세요. 이를 아는 사람은 회원님의 이름으로 거래할 수 있습니다.',
        vn: 'Bạn có thể mở tài khoản cho chính mình. Hãy giữ kín mật khẩu và mã xác minh: ai có chúng đều có thể thao tác thay bạn.',
      },
      {
        en: 'The exchange forgets everything when it is stopped, your account included.',
        zh_CN: '模拟交易所停止运行后，包括您的账户在内的所有数据都会被清除。',
        zh_TW: '模擬交易所停止運行後，包括您的帳戶在內的所有資料都會被清除。',
        jp: '取引所を停止すると、アカウントを含むすべてのデータが消去されます。',
        kor: '거래소가 중지되면 계정을 포함한 모든 데이터가 삭제됩니다.',
        vn: 'Khi sàn dừng hoạt động, mọi dữ liệu đều bị xóa, kể cả tài khoản của bạn.',
      },
    ],
  },
  12: {
    title: {
      en: 'Privacy Policy',
      zh_CN: '隐私政策',
      zh_TW: '隱私權政策',
      jp: 'プライバシーポリシー',
      kor: '개인정보 처리방침',
      vn: 'Chính sách quyền riêng tư',
    },
    text: [
      {
        en: 'What you enter stays in the memory of the computer on which this practice exchange runs. It is passed on to nobody.',
        zh_CN: '您输入的内容仅保存在运行本模拟交易所的电脑内存中，不会提供给任何人。',
        zh_TW: '您輸入的內容僅保存在運行本模擬交易所的電腦記憶體中，不會提供給任何人。',
        jp: '入力された内容は、この練習用取引所が動いているコンピューターのメモリにのみ保存され、第三者に提供されることはありません。',
        kor: '입력한 내용은 이 연습용 거래소가 실행되는 컴퓨터의 메모리에만 보관되며 누구에게도 제공되지 않습니다.',
        vn: 'Những gì bạn nhập chỉ nằm trong bộ nhớ của máy tính đang chạy sàn luyện tập này và không được chuyển cho bất kỳ ai.',
      },
      {
        en: 'Codes are never sent by SMS or email. They are written to the log of the exchange.',
        zh_CN: '验证码不会通过短信或邮件发送，而是写入交易所的日志。',
        zh_TW: '驗證碼不會透過簡訊或郵件發送，而是寫入交易所的日誌。',
        jp: '認証コードはSMSやメールでは送信されず、取引所のログに記録されます。',
        kor: '인증 코드는 SMS나 이메일로 발송되지 않고 거래소 로그에 기록됩니다.',
        vn: 'Mã xác minh không được gửi qua SMS hay email mà được ghi vào nhật ký của sàn.',
      },
    ],
  },
}

/** What people read before they register, and when they don't know how to go on. */
export function articlesArea(frame: Frame) {
  frame.answer(messages.articles, ({ fields, language }) => {
    const found = Object.entries(listed).filter(([, { category }]) => String(category) === fields.cate)
    const content = found.map(([id, article], sort) => ({
      id: Number(id),
      title: inLanguage(article.title, language),
      content: markupOf(article, language),
      imgUrl: '',
      sort,
    }))
    return { content, totalElements: content.length }
  })

  frame.answer(messages.article, ({ fields: { id = '' }, language }) => {
    const article = Object.hasOwn(articles, id) && articles[id]
    if (!article) return refuse('no such article')
    return { title: inLanguage(article.title, language), content: markupOf(article, language) }
  })
}

const markupOf = ({ text }: Article, language: string) =>
  text.map((paragraph) => `<p>${inLanguage(paragraph, language)}</p>`).join('')
