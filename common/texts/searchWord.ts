import { normalizeDigits } from './cleanInput'

/** Removes the spaces and punctuation that keyboards leave at the end of a search word. */
export function filterCode(text: string | null | undefined): string {
  return normalizeDigits(text ?? '').replace(/[^A-Za-z0-9\u4e00-\u9fa5]+$/, '')
}
