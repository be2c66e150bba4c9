import { formatDecimal, parseDecimal } from '../numbers'

export interface SignedFormat {
  /** Without the sign, its space stays, so that columns line up. */
  showPrefix: boolean
  decimals: number
  zeroFormat: string
  trimMantissa: boolean
}

/** Formats as "+ 1,234.5" or "- 0.25". An amount that would be rounded to zero keeps all its decimals. */
export function formatSigned(data: number | string | null | undefined, format: SignedFormat): string {
  const amount = parseDecimal(data) ?? ''
  if (!Number(amount)) return format.zeroFormat
  const absolute = amount.replace('-', '')
  const digits = formatDecimal(absolute, format.decimals, { isPadded: !format.trimMantissa })
  const sign = amount === absolute ? '+' : '-'
  return `${format.showPrefix ? sign : ''} ${/[1-9]/.test(digits) ? digits : formatDecimal(absolute, 18)}`
}
