import { expect, test } from 'vitest'
import { frameForTests } from '../frame/testing'
import { supportChat } from './supportChat'

test.each([
  ['en', 'how to withdraw', 'How do I withdraw coins?'],
  ['en', 'no code arrives', 'Where is my verification code?'],
  ['en', 'what are the fees', 'What does trading cost?'],
  ['en', 'asdf', undefined],
  [undefined, '我想提币', '如何提币？'],
  ['ko', '인증 코드가 안 와요', '인증 코드는 어디에서 확인하나요?'],
  ['ja', '手数料は？', '取引手数料はいくらですか？'],
])('in "%s" the staff answers "%s" with "%s"', async (language, question, title) => {
  const { frame, plain } = frameForTests()
  supportChat(frame)
  const answer = await plain('/support/answer', { question, ...(language && { language }) })
  expect(JSON.parse(String(answer?.body))).toEqual({ ...(title && { title }), content: expect.any(String) })
})
