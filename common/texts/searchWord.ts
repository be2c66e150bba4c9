import { plainSigns } from './seen'

/** A search word without the blanks and signs that keyboards leave at its end. */
export function filterCode(text: string | null | undefined): string {
  return plainSigns(text ?? '').replace(/[^A-Za-z0-9\u4e00-\u9fa5]+$/, '')
}
