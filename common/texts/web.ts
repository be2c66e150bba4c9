import { web as en } from './en/web'
import type { KeyOf } from './keys'
import { packOf } from './languages'

/** All texts of the web app. They are used while the dictionary service doesn't respond. */
export type WebTexts = typeof en

export type WebTextKey = KeyOf<WebTexts>

/** Returns a text in the user's language. */
export type Translate = (key: WebTextKey) => string

const packs = import.meta.glob<WebTexts>('./*/web.ts', { import: 'web', eager: true })

export const webTexts = (langCode: string): WebTexts => packs[`./${packOf(langCode)}/web.ts`] ?? en
