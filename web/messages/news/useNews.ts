/*
 * Pages through the platform's announcements, which report success with 200. A failure, or a
 * success without data, is handed to `usePages` as it came.
 */
import { articles } from '@common/backend/articles'
import { succeeded } from '@common/backend/endpoint'
import { usePages } from '@common/async/paging'
import { callPlatform } from '../../requests/platform'

export const useNews = () =>
  usePages(async (pageNo, pageSize) => {
    const response = await callPlatform(articles.announcements, { pageNo, pageSize })
    if (!succeeded(response, 200) || !response.data) return response
    return { rows: response.data.articles, total: response.data.count }
  })
