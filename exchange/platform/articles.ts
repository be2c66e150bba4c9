import { messages } from '@common/backend/messages'
import { refuse } from '../frame/frame'
import type { Frame } from '../frame/frame'
import { pageOf } from '../frame/pages'
import { inAll, inLanguage } from '../frame/wording'
import { activityArticles } from './activityArticles'
import { bodyOf } from './article'
import { articleIn, shelves, type ShownArticle } from './help'

const unknown = refuse(
  inAll(
    'This article no longer exists.',
    '该文章不存在',
    '該文章不存在',
    'この記事は見つかりません。',
    '존재하지 않는 글입니다.',
    'Bài viết này không còn nữa.',
  ),
)

/** What people read before they register, and when they don't know how to go on. */
export function articlesArea(frame: Frame) {
  frame.answer(messages.articles, async ({ fields, language }) => {
    const category = Number(fields.cate)
    const numbers = [
      ...(shelves[category] ?? []).map(([id]) => id),
      ...Object.entries(activityArticles).flatMap(([id, article]) =>
        article.category === category ? [Number(id)] : [],
      ),
    ]
    const shown = await Promise.all(numbers.map((id) => read(String(id), language)))
    const found = shown.flatMap((article, sort) =>
      article ? [{ id: numbers[sort] ?? 0, imgUrl: '', sort, ...article }] : [],
    )
    return pageOf(found, fields, (article) => article)
  })

  frame.answer(
    messages.article,
    async ({ fields: { id = '' }, language }) => (await read(id, language)) ?? unknown,
  )
}

async function read(id: string, language: string): Promise<ShownArticle | undefined> {
  const ofActivity = Object.entries(activityArticles).find(([number]) => number === id)?.[1]
  if (!ofActivity) return articleIn(id, language)
  return { title: inLanguage(ofActivity.title, language), content: bodyOf(ofActivity, language) }
}
