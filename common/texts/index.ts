import type { shell as reference } from './en/shell'
import { packOf } from './languages'

export { interpolate } from './interpolate'

/** All texts of the shell by key. Some keys are groups of texts. */
export type ShellTexts = typeof reference

const packs = import.meta.glob<ShellTexts>('./*/shell.ts', { import: 'shell' })

const english = () => import('./en/shell').then(({ shell }) => shell)

/** Loads the texts of one language, which are a chunk of their own. */
export const loadTexts = (langCode: string): Promise<ShellTexts> =>
  (packs[`./${packOf(langCode)}/shell.ts`] ?? english)()
