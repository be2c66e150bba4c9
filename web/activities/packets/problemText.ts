/*
 * Words a problem in the current language: a field name is joined on with its first letter in
 * lower case, otherwise the values are filled in.
 */
import { interpolate } from '@common/texts/interpolate'
import { useLanguage } from '../../session/useLanguage'
import type { Problem } from './newPacket'

export const lowerFirst = (name: string) => name.charAt(0).toLowerCase() + name.slice(1)

export function problemText({ text, fieldName, values = {} }: Problem): string {
  const { t } = useLanguage()
  return fieldName ? t(text) + lowerFirst(t(fieldName)) : interpolate(t(text), values)
}
