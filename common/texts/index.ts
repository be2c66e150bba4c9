import type { shell as reference } from './en/shell'
import { type Pack, packOf } from './packs'

export { fill } from './fill'
export { type Pack, packOf } from './packs'

/** Every text of the native half, by key; some keys are groups of texts. */
export type ShellTexts = typeof reference

const packs: Record<Pack, () => Promise<{ shell: ShellTexts }>> = {
  en: () => import('./en/shell'),
  zh_CN: () => import('./zh_CN/shell'),
  zh_TW: () => import('./zh_TW/shell'),
  jp: () => import('./jp/shell'),
  kor: () => import('./kor/shell'),
  vn: () => import('./vn/shell'),
}

/** Only the language in use is ever fetched: each one is a chunk of its own. */
export async function loadTexts(langCode: string): Promise<ShellTexts> {
  const { shell } = await packs[packOf(langCode)]()
  return shell
}
