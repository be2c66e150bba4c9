/** What the keys of an amount do. */
export const digits = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '0'] as const
export type Key = (typeof digits)[number] | '.' | 'delete'

const longest = 16
const decimals = 2

/** An amount after one more key. It always holds a digit: the last one that is taken away leaves a zero. */
export function press(text: string, key: Key): string {
  if (key === 'delete') return text.slice(0, -1) || '0'
  if (text.length >= longest) return text
  if (text === '0') return key === '.' ? '0.' : key
  const [, fraction] = text.split('.')
  const isFull = key === '.' ? fraction !== undefined : (fraction?.length ?? 0) >= decimals
  return isFull ? text : text + key
}

/** What has been typed so far, as a number: a point that nothing follows yet doesn't count. */
export const amountIn = (text: string): string => text.replace(/\.$/, '')
