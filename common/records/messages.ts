import { hasValues } from './json'
import { readPage } from './wallets'

/** An article of the help centre, as its lists have it. */
export interface ArticleSummary {
  id: number | string
  title: string
  /** Smaller ones come first. */
  sort: number
  imgUrl?: string
  /** Markup. */
  content?: string
}

/** What the exchange has told a member. */
export interface Message {
  /** In ms. */
  time: number
  title: string
  /** Markup. */
  content: string
  /** 1 when it is about the member's coupons. */
  jumpFlag?: number
}

export const readArticles = readPage<ArticleSummary>((given) =>
  hasValues(given, 'id', 'title')
    ? {
        id: given.id,
        title: String(given.title),
        sort: Number(given.sort) || 0,
        imgUrl: String(given.imgUrl ?? ''),
        content: String(given.content ?? ''),
      }
    : undefined,
)

export const readMessages = readPage<Message>((given) =>
  hasValues(given, 'time')
    ? {
        time: Number(given.time),
        title: String(given.title ?? ''),
        content: String(given.content ?? ''),
        jumpFlag: Number(given.jumpFlag) || 0,
      }
    : undefined,
)
