import { web as en } from './en/web'
import { web as jp } from './jp/web'
import type { KeyOf } from './keys'
import { web as kor } from './kor/web'
import { type Pack, packOf } from './packs'
import { web as vn } from './vn/web'
import { web as zh_CN } from './zh_CN/web'
import { web as zh_TW } from './zh_TW/web'

/** Every text of the web half, which gets them from the dictionary service as long as that answers. */
export type WebTexts = typeof en

/** A text's name in the web half; a text inside a group is "group.text". */
export type WebTextKey = KeyOf<WebTexts>

/** Gives a text in the user's language. */
export type TextOf = (key: WebTextKey) => string

const packs: Record<Pack, WebTexts> = { en, zh_CN, zh_TW, jp, kor, vn }

export const webTexts = (langCode: string): WebTexts => packs[packOf(langCode)]
