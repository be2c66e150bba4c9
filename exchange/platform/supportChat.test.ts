import { expect, test } from 'vitest'
import { testContext } from '../core/testing'
import { serveSupportChat } from './supportChat'

async function ask(query: Record<string, string>) {
  const { context, plain } = testContext()
  serveSupportChat(context)
  const response = await plain('/support/answer', query)
  return JSON.parse(String(response?.body)) as {
    title?: string
    content: string
    choices?: { id: string; title: string }[]
  }
}

test.each([
  ['en', 'what are the fees', 'What are the fees?'],
  ['en', 'How do I cancel an order', 'Order types, and how to cancel an order'],
  ['en', 'Somebody asks for my code, is it real?', 'Where is my verification code?'],
  ['en', 'why can’t I withdraw', 'Why can nothing leave my account?'],
  ['en', 'Why can I not withdraw', 'Why can nothing leave my account?'],
  ['en', 'asdf', undefined],
  [undefined, '提不了币', '为什么资产无法转出？'],
  ['tw', '驗證器不見了', '驗證器遺失了怎麼辦？'],
  ['ko', '출금이 안돼요', '왜 자산을 외부로 보낼 수 없나요?'],
  ['ko', 'what are the fees', '수수료는 얼마인가요?'],
  ['ja', '手数料は？', '手数料はいくらですか？'],
  ['', 'phi bao nhieu', 'Phí là bao nhiêu?'],
])('answers in language "%s" the question "%s" with "%s"', async (language, question, title) => {
  const answer = await ask({ question, ...(language !== undefined && { language }) })
  expect(answer).toEqual({ ...(title && { title }), content: expect.any(String) })
})

test('shows two titles when a question is unclear, and the article whose title is chosen', async () => {
  const { choices = [] } = await ask({ language: 'en', question: 'password' })
  expect(choices.map(({ title }) => title).toSorted()).toEqual([
    'How do I protect my account?',
    'I have lost my authenticator',
  ])
  const article = choices[0]?.id ?? ''
  expect(await ask({ language: 'en', article })).toMatchObject({ title: choices[0]?.title })
})
