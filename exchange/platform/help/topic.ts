import type { ArticleName } from './en'

/** What people ask about: one of the articles, or something that none of them answers. */
export type Topic = Exclude<ArticleName, 'privacy' | 'service' | 'tradeTerms'> | 'none'

/** How they ask, a line each. Whoever adds an article adds ten ways to ask for it in each language. */
export type Questions = Readonly<Record<Topic, string>>
