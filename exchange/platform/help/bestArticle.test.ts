/*
 * Checks that questions find the right help article, in every language pack. The titles go all the
 * way through bestArticle to the finished article, while known questions and hand-picked ones stop
 * at topicOf, which only names the topic. Whoever changes a title, a telling word or a weight in
 * the scoring sees here which questions now lead elsewhere.
 */
import { packs } from '@common/texts/languages'
import { expect, test } from 'vitest'
import { articleIn, shelves } from '.'
import { bestArticle, topicOf } from './bestArticle'
import { questionsIn } from './questions'

// A title has to win against all other topics in its own language, so rewording one article can
// make another one fail.
test.each(packs)('in %s the title of every article asks for that article', async (language) => {
  // The shelves are joined into one list, of whose entries only the id is needed.
  for (const [id] of Object.values(shelves).flat()) {
    const article = await articleIn(String(id), language)
    // Compares the content, as the two calls need not return the same object.
    expect(await bestArticle(article?.title ?? '', language)).toEqual(article)
  }
})

// Collects all questions that go astray before it compares, so that a failure shows each with its
// topic and text, and not just the first.
test.each(packs)('in %s every known question is answered by its own article', (pack) => {
  const wrong = questionsIn(pack).filter(({ topic, text }) => topicOf(text, pack) !== topic)
  expect(wrong).toEqual([])
})

// Questions as people type them, which need not be among the known ones: with greetings, without
// Vietnamese accents, or in English while the app is in Chinese. The rows with "none" matter as
// much as the others: they fail when the threshold is so low that any shared word is enough. "as
// const" keeps the packs as literal types, which topicOf asks for.
test.each([
  ['en', 'Hi, I forgot to enter the memo!', 'memo'],
  ['en', 'withdrawal takes so long, why?', 'withdraw'],
  ['en', 'how can I invite my friends', 'none'],
  ['en', 'I want to delete the account', 'none'],
  ['en', 'What is the weather like?', 'none'],
  ['kor', '비트코인 사는 법 알려 주세요', 'buy'],
  ['kor', '출금하면 얼마나 걸리나요?', 'withdraw'],
  ['vn', 'rut tien mat bao lau vay', 'withdraw'],
  ['zh_CN', '请问什么是memo？', 'memo'],
  ['zh_TW', 'how do I withdraw my coins', 'withdraw'],
  ['jp', 'メモを入れるのを忘れました', 'memo'],
] as const)('in %s “%s” is about: %s', (pack, question, topic) => {
  expect(topicOf(question, pack)).toBe(topic)
})
