/*
 * Offers the country list, pages of articles and single articles as static functions over
 * HttpRequest.call.
 */
import { account } from '@common/backend/account'
import { messages } from '@common/backend/messages'
import { HttpRequest } from '../lib/httpRequest'

const { call } = HttpRequest

/** Countries and the articles of the help centre. */
export class ConfigService {
  static countryList = () => call(account.countries)
  /**
   * The filter is required but may be {}, which asks for page 1, with 20 articles a page, in
   * zh_CN.
   */
  static articleList = ({ pageNo = 1, pageSize = 20, cate, lang = 'zh_CN' }: ArticleFilter) =>
    call(messages.articles, { pageNo, pageSize, cate, lang })
  static articleDetail = ({ id }: { id: number | string }) => call(messages.article, { id })
}

interface ArticleFilter {
  pageNo?: number
  pageSize?: number
  cate?: number | string
  lang?: string
}
