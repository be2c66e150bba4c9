import { numberInput } from '@common/numbers/inputRules'

/** What the keys of an amount do. */
export const digits = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '0'] as const
export type Key = (typeof digits)[number] | '.' | 'delete'

const amount = numberInput({ decimals: 2, maxLength: 16 })

/** An amount after one more key. It always holds a digit: the last one that is taken away leaves a zero. */
export function press(text: string, key: Key): string {
  if (key === 'delete') return text.slice(0, -1) || '0'
  const typed = text === '0' && key !== '.' ? '' : text
  return amount.press({ text: typed, from: typed.length, to: typed.length }, key).text
}

/** What has been typed so far, as a number: a point that nothing follows yet doesn't count. */
export const amountIn = amount.tidy
