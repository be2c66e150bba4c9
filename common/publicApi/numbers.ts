import { groupThousands, isNumeric, toNumberString } from '../numbers/exact'
import { numberFormat, type NumberFormat } from '../numbers/format'

export interface Bill {
  price: number | string | null | undefined
  unit: '億' | '萬' | ''
}

const rounded = (value: number) => Number(value.toFixed(2))

/** Converts amounts over 100,000 to ten thousands (萬), and over 100 million to hundred millions (億). */
export function toBillNoUnit(value: Bill['price']): Bill {
  const amount = Number(value)
  if (Math.abs(amount) > 1e8) return { price: rounded(amount / 1e8), unit: '億' }
  if (Math.abs(amount) > 1e5) return { price: rounded(amount / 1e4), unit: '萬' }
  return { price: amount === 0 || value == null ? value : rounded(amount), unit: '' }
}

/** Like `toBillNoUnit`, as a text. `mode` 1 rounds up to a whole number, other modes except 0 round down. */
export function toBill(value: Bill['price'], mode = 0): Bill['price'] {
  const { price, unit } = toBillNoUnit(value)
  if (typeof price !== 'number') return price
  const whole = mode === 1 ? Math.ceil(price) : mode ? Math.floor(price) : price
  return unit ? whole + unit : whole
}

/** Sorts the list in descending order and returns its first element. Returns 0 for other values. */
export function useMax<Row>(list: Row[], key?: keyof Row): Row | undefined
export function useMax(list: unknown, key?: string): unknown
export function useMax(list: unknown, key?: PropertyKey): unknown {
  if (!Array.isArray(list)) return 0
  const size = (row: unknown) => Number(key === undefined ? row : Reflect.get(Object(row), key))
  return list.sort((a, b) => size(b) - size(a))[0]
}

export function isPrinme(number: number): boolean {
  if (number <= 3) return number > 1
  for (let divisor = 2; divisor <= Math.sqrt(number); divisor++) if (number % divisor === 0) return false
  return true
}

/** Returns the characters at prime indexes. */
export const prinme = (text?: string | null): string =>
  [...(text ?? '')].filter((_, index) => isPrinme(index)).join('')

export function separator(value: number | string | null | undefined): string | undefined {
  return value ? groupThousands(String(value)) : undefined
}

/** Truncates and formats an amount. With `keepZero`, an amount that would become zero is returned unchanged. */
export function formatNumber<Value extends number | string>(
  value: Value | null | undefined,
  decimals: number | null = null,
  trimMantissa = true,
  keepZero = false,
): string | Value | undefined {
  if (value == null) return undefined
  const exact = toNumberString(value, decimals)
  const text = numberFormat(exact, { trimMantissa, decimals: keepZero && Number(exact) === 0 ? 0 : decimals })
  return keepZero && isNumeric(text) && Number(text) === 0 ? value : text
}

/** Formats 1234 with one decimal as "1.2K". */
export function numFormatter(value: number, digits: number): string {
  const power = [6, 5, 4, 3, 2, 1].find((step) => value >= 1000 ** step) ?? 0
  return Number((value / 1000 ** power).toFixed(digits)) + (' KMGTPE'[power] ?? '').trim()
}

/** Returns the signed whole number at the beginning of a text. `digits` of 0 means any number of digits. */
export const getPlusMinusNumber = (text: string, digits = 0): string =>
  new RegExp(`^-?\\d{0,${digits > 0 ? digits : ''}}`).exec(text)?.[0] ?? ''

export interface Fiat {
  code: string
  symbol: string
}

export interface MoneyText extends NumberFormat {
  data?: number | string | null
  /** The position of the sign; anything but "left" is right. */
  position?: string
  defaultValue?: string
  /** "currency" shows the code instead of the sign. */
  iconType?: 'symbol' | 'currency'
}

/** Formats as "¥ 12,345.67" or "12,345.67 CNY". */
export function moneyFormat(money: MoneyText, fiat: Fiat): string {
  const { data, position = 'left', defaultValue = '', iconType, ...options } = money
  if (data == null || data === '') return defaultValue
  const amount = numberFormat(data, { ...options, thousandSeparated: true })
  const sign = iconType === 'currency' ? fiat.code.toUpperCase() : fiat.symbol
  return position === 'left' ? `${sign} ${amount}` : `${amount} ${sign}`
}
