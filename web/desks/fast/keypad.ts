/*
 * Applies one key to the end of an amount; deleting the last character leaves 0.
 */
import { numberInput } from '@common/numbers/inputRules'

export const digits = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '0'] as const
export type Key = (typeof digits)[number] | '.' | 'delete'

const amount = numberInput({ decimals: 2, maxLength: 16 })

export function press(text: string, key: Key): string {
  if (key === 'delete') return text.slice(0, -1) || '0'
  // A digit replaces a lone 0, so 7 gives 7, while a point keeps it, for 0.5.
  const typed = text === '0' && key !== '.' ? '' : text
  return amount.press({ text: typed, from: typed.length, to: typed.length }, key).text
}

/** Removes a trailing decimal point. */
export const cleanAmount = amount.tidy
