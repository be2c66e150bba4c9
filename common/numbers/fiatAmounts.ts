import { trimZeros } from './digits'
import { currencySymbol } from './fiat'
import { figure, readFigure } from './'

/** An amount rounded to the nearest, with grouped digits and a text in front: "$1,234.50". */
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

/** A market value in the large units of a language, rounded to two decimals; negative amounts are written in full. */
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

/** `$currency` of the web half's templates: what isn't a number comes back as it is. */
export function currencyOrValue<Value extends number | string | null | undefined>(
  value: Value,
  ...how: Parameters<typeof formatCurrency> extends [unknown, ...infer How] ? How : never
): string | Value {
  return Number.isNaN(parseFloat(String(value))) ? value : formatCurrency(value ?? 0, ...how)
}

/** `$money` of the web half's templates: the size of an amount, whatever its sign; nothing without a number. */
export function moneySize(value: number | string | null | undefined, language: string): string | undefined {
  const amount = parseFloat(String(value))
  return Number.isNaN(amount) ? undefined : formatMoney(Math.abs(amount), language)
}

/**
 * What is paid from one person to another, in the currency of that payment: "¥ 1,234.50". Prices of cheap coins keep all
 * their decimals. `missing` stands where there is no sum.
 */
export function sumText(sum: unknown, currency = '', missing = '--'): string {
  const amount = readFigure(sum)
  if (amount === undefined) return missing
  const decimals = Math.max(2, trimZeros(amount).split('.')[1]?.length ?? 0)
  const sign = currency ? `${currencySymbol[currency.toLowerCase()] ?? currency.toUpperCase()} ` : ''
  return figure(amount, decimals, { sign, isPadded: true })
}
