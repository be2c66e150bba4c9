import type { shell } from './en/shell'
import type { web } from './en/web'
import type { KeyOf } from './keys'

/** The texts that both halves have, whatever area they come from. A text inside a group is "group.text". */
export type SharedKey = KeyOf<typeof shell> & KeyOf<typeof web>

let dictionary: () => object = () => ({})

/** Each half tells once where it keeps the texts of the language in use. */
export const sayFrom = (texts: typeof dictionary): void => void (dictionary = texts)

/** A text by its key. One that isn't there is empty, and so is that of a code which has no key. */
export function textAt(texts: object, key = ''): string {
  let found: unknown = texts
  for (const part of key.split('.'))
    found = typeof found === 'object' && found ? Reflect.get(found, part) : undefined
  return typeof found === 'string' ? found : ''
}

/** For views that belong to neither half: `{{ say('search') }}`. */
export const say = (key: SharedKey): string => textAt(dictionary(), key)
