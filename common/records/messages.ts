/*
 * Turns pages of articles and messages into records with fixed field types, by handing `readPage`
 * a function that converts one entry or rejects it with undefined.
 */
import { hasValues } from './json'
import { readPage } from './wallets'

export interface ArticleSummary {
  id: number | string
  title: string
  /** Smaller ones come first. */
  sort: number
  imgUrl?: string
  /** Markup. */
  content?: string
}

export interface Message {
  time: number
  title: string
  /** Markup. */
  content: string
  /** 1 if it is about coupons. */
  jumpFlag?: number
}

/**
 * Builds a new object, so fields not named here are lost. A `sort` of "3" becomes 3, and a missing
 * one 0.
 */
export const readArticles = readPage<ArticleSummary>((value) =>
  hasValues(value, 'id', 'title')
    ? {
        id: value.id,
        title: String(value.title),
        sort: Number(value.sort) || 0,
        imgUrl: String(value.imgUrl ?? ''),
        content: String(value.content ?? ''),
      }
    : undefined,
)

/**
 * Only `time` is required; a message without a title stays, with ''.
 */
export const readMessages = readPage<Message>((value) =>
  hasValues(value, 'time')
    ? {
        time: Number(value.time),
        title: String(value.title ?? ''),
        content: String(value.content ?? ''),
        jumpFlag: Number(value.jumpFlag) || 0,
      }
    : undefined,
)
