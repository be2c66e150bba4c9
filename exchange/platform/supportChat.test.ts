import { expect, test } from 'vitest'
import { frameForTests } from '../frame/testing'
import { supportChat } from './supportChat'

test.each([
  ['en', 'how to withdraw', 'How do I withdraw coins?'],
  ['en', 'no code arrives', 'Where is my verification code?'],
  ['en', 'what are the fees', 'What does trading cost?'],
  ['en', 'I have lost my authenticator', 'I have lost my authenticator'],
  ['en', 'my phone with the authenticator app is gone, how can I log in', 'I have lost my authenticator'],
  ['en', 'asdf', undefined],
  [undefined, '我想提币', '如何提币？'],
  [undefined, '我的身份验证器丢了', '身份验证器丢失了怎么办？'],
  ['tw', '驗證器不見了', '驗證器遺失了怎麼辦？'],
  ['ko', '인증 코드가 안 와요', '인증 코드는 어디에서 확인하나요?'],
  ['ko', '인증 앱을 분실했습니다', '인증 앱을 잃어버렸어요'],
  ['ja', '認証アプリが使えなくなりました', '認証アプリをなくしました'],
  ['', 'tôi bị mất ứng dụng xác thực', 'Tôi bị mất ứng dụng xác thực'],
  ['ja', '手数料は？', '取引手数料はいくらですか？'],
  ['en', 'Why is my withdrawal under review?', 'How do I withdraw coins?'],
  ['en', 'why can’t I withdraw', 'Why can nothing leave my account?'],
  ['ko', '수수료가 얼마예요', '거래 수수료는 얼마인가요?'],
  ['ko', '출금이 안돼요', '왜 자산을 외부로 보낼 수 없나요?'],
  ['ko', 'what are the fees', '거래 수수료는 얼마인가요?'],
  ['', 'phi bao nhieu', 'Phí giao dịch là bao nhiêu?'],
])('in "%s" the staff answers "%s" with "%s"', async (language, question, title) => {
  const { frame, plain } = frameForTests()
  supportChat(frame)
  const answer = await plain('/support/answer', { question, ...(language !== undefined && { language }) })
  expect(JSON.parse(String(answer?.body))).toEqual({ ...(title && { title }), content: expect.any(String) })
})
