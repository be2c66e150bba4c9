import { interpolate } from '@common/texts/interpolate'
import { useLanguage } from '../../session/useLanguage'
import type { Problem } from './newPacket'

/** A name in the middle of a sentence. */
export const inSentence = (name: string) => name.charAt(0).toLowerCase() + name.slice(1)

export function wordsFor({ text, asked, values = {} }: Problem): string {
  const { t } = useLanguage()
  return asked ? t(text) + inSentence(t(asked)) : interpolate(t(text), values)
}
