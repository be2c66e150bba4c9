import type { shell as reference } from './en/shell'
import { packOf } from './languages'

export { fill } from './fill'

/** Every text of the native half, by key; some keys are groups of texts. */
export type ShellTexts = typeof reference

const packs = import.meta.glob<ShellTexts>('./*/shell.ts', { import: 'shell' })

const english = () => import('./en/shell').then(({ shell }) => shell)

/** Only the language in use is ever fetched: each one is a chunk of its own. */
export const loadTexts = (langCode: string): Promise<ShellTexts> =>
  (packs[`./${packOf(langCode)}/shell.ts`] ?? english)()
