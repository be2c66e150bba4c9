/*
 * Answers two requests for help articles: the list of one category in pages, and a single article
 * by its id. Both read the texts through readArticle in the reader's language, but treat a missing
 * one differently: the list keeps an entry with an empty title, while the single request is
 * refused.
 */
import { messages } from '@common/backend/messages'
import { refuse } from '../core/context'
import type { ExchangeContext } from '../core/context'
import { toPage } from '../core/pages'
import { translations } from '../core/wording'
import { articleList, readArticle } from './help'

/**
 * Made once and shared by all requests. It is returned like any other answer, not thrown.
 */
const unknownArticle = refuse(
  translations(
    'This article no longer exists.',
    '该文章不存在',
    '該文章不存在',
    'この記事は見つかりません。',
    '존재하지 않는 글입니다.',
    'Bài viết này không còn nữa.',
  ),
)

export function serveArticles(context: ExchangeContext) {
  context.answer(messages.articles, async ({ fields, language }) => {
    // A category that is missing, unknown or not a number finds no entry and gives an empty list.
    // The second argument of map is the place within the category, and it goes out as sort.
    const list = (articleList[Number(fields.cate)] ?? []).map(async ([id], sort) => {
      const article = await readArticle(String(id), language)
      // The article is spread last, so its title replaces the empty one. If there is no article,
      // the spread adds nothing and the defaults stay.
      return { id, imgUrl: '', sort, title: '', ...article }
    })
    // The whole category is read before a page is cut from it. Promise.all keeps the order of the
    // category, whichever article is ready first, and one failed reading fails the whole request.
    return toPage(await Promise.all(list), fields, (article) => article)
  })

  // A request without an id looks for the empty id instead of failing. Only null or undefined
  // leads to the refusal.
  context.answer(
    messages.article,
    async ({ fields: { id = '' }, language }) => (await readArticle(id, language)) ?? unknownArticle,
  )
}
