import { trimZeros } from './digits'
import { currencySymbol } from './fiat'
import { formatDecimal, parseDecimal } from './'

/** Formats an amount with grouped digits and a prefix, rounded to the nearest decimal: "$1,234.50". */
export function formatCurrency(
  value: number | string,
  decimals = 2,
  prefix = '',
  point = '.',
  thousands = ',',
): string {
  if (!(decimals >= 0 && decimals <= 100)) return String(value)
  const [whole = '', fraction] = parseFloat(String(value)).toFixed(decimals).split('.')
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, thousands)
  return prefix + grouped + (fraction === undefined ? '' : point + fraction)
}

const eastAsian: Record<string, [hundredMillion: string, tenThousand: string]> = {
  zh_CN: ['亿', '万'],
  kor: ['억', '만'],
}

/** Formats a market value with the large units of a language. Negative amounts have no unit. */
export function formatMoney(value: number | string, language: string): string {
  const amount = parseFloat(String(value))
  const [large, small] = eastAsian[language] ?? ['億', '萬']
  const units: [from: number, name: string][] =
    language === 'en'
      ? [
          [1e9, ' B'],
          [1e6, ' M'],
        ]
      : [
          [1e8, large],
          [1e4, small],
        ]
  const [size, name] = units.find(([from]) => amount >= from) ?? [1, '']
  return (amount / size).toFixed(2) + name
}

/** `$currency` for templates outside the app. Returns anything but a number unchanged. */
export function currencyOrValue<Value extends number | string | null | undefined>(
  value: Value,
  ...options: Parameters<typeof formatCurrency> extends [unknown, ...infer Options] ? Options : never
): string | Value {
  return Number.isNaN(parseFloat(String(value))) ? value : formatCurrency(value ?? 0, ...options)
}

/** `$money` for templates outside the app. Formats the absolute value, or returns nothing without a number. */
export function formatAbsoluteMoney(
  value: number | string | null | undefined,
  language: string,
): string | undefined {
  const amount = parseFloat(String(value))
  return Number.isNaN(amount) ? undefined : formatMoney(Math.abs(amount), language)
}

/**
 * Formats a payment between members in its currency: "¥ 1,234.50". Prices of cheap coins keep all decimals. `missing` is
 * returned without an amount.
 */
export function formatFiatAmount(sum: unknown, currency = '', missing = '--'): string {
  const amount = parseDecimal(sum)
  if (amount === undefined) return missing
  const decimals = Math.max(2, trimZeros(amount).split('.')[1]?.length ?? 0)
  const sign = currency ? `${currencySymbol[currency.toLowerCase()] ?? currency.toUpperCase()} ` : ''
  return formatDecimal(amount, decimals, { sign, isPadded: true })
}
