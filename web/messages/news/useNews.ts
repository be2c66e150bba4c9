import { articles } from '@common/backend/articles'
import { succeeded } from '@common/backend/endpoint'
import { usePages } from '@common/asking/paging'
import { callPlatform } from '../../requests/platform'

/** What the exchange tells everybody, the newest first. */
export const useNews = () =>
  usePages(async (pageNo, pageSize) => {
    const answer = await callPlatform(articles.announcements, { pageNo, pageSize })
    if (!succeeded(answer, 200) || !answer.data) return answer
    return { rows: answer.data.articles, total: answer.data.count }
  })
