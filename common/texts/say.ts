import type { shell } from './en/shell'
import type { web } from './en/web'
import type { KeyOf } from './keys'

/** The texts that both halves have, whatever area they come from. A text inside a group is "group.text". */
export type SharedKey = KeyOf<typeof shell> & KeyOf<typeof web>

let dictionary: () => object = () => ({})

/** Each half tells once where it keeps the texts of the language in use. */
export const sayFrom = (texts: typeof dictionary): void => void (dictionary = texts)

/** For views that belong to neither half: `{{ say('search') }}`. */
export function say(key: SharedKey): string {
  let found: unknown = dictionary()
  for (const part of key.split('.'))
    found = typeof found === 'object' && found ? Reflect.get(found, part) : undefined
  return typeof found === 'string' ? found : ''
}
