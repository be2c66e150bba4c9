import type { shell } from './en/shell'
import type { web } from './en/web'
import type { KeyOf } from './keys'

/** The keys of texts that the shell and the web app have. */
export type SharedKey = KeyOf<typeof shell> & KeyOf<typeof web>

let dictionary: () => object = () => ({})

/** Sets the source of the texts. Called once at the start. */
export const setDictionary = (texts: typeof dictionary): void => void (dictionary = texts)

/** Returns the text of a key, or an empty text if there is none. */
export function findText(texts: object, key = ''): string {
  let text: unknown = texts
  for (const name of key.split('.'))
    text = typeof text === 'object' && text ? Reflect.get(text, name) : undefined
  return typeof text === 'string' ? text : ''
}

/** Returns a text in views that the shell and the web app share: `{{ translate('search') }}`. */
export const translate = (key: SharedKey): string => findText(dictionary(), key)
