import type { shared } from './en/shared'

type SharedTexts = typeof shared

let dictionary: () => Partial<SharedTexts> = () => ({})

/** Each half tells once where it keeps the texts of the language in use. */
export const sayFrom = (texts: typeof dictionary): void => void (dictionary = texts)

/** A text that both halves have, for views that belong to neither: `{{ say('search') }}`. */
export const say = (key: keyof SharedTexts): string => dictionary()[key] ?? ''
