import { web as en } from './en/web'
import type { KeyOf } from './keys'
import { packOf } from './languages'

/** Every text of the web half, which gets them from the dictionary service as long as that answers. */
export type WebTexts = typeof en

/** A text's name in the web half; a text inside a group is "group.text". */
export type WebTextKey = KeyOf<WebTexts>

/** Gives a text in the user's language. */
export type TextOf = (key: WebTextKey) => string

const packs = import.meta.glob<WebTexts>('./*/web.ts', { import: 'web', eager: true })

export const webTexts = (langCode: string): WebTexts => packs[`./${packOf(langCode)}/web.ts`] ?? en
