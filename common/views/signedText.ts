import { formatDecimal, parseDecimal } from '../numbers'

export interface SignedFormat {
  /** Write the plus or minus; the blank after it stands either way, so that columns line up. */
  showPrefix: boolean
  decimals: number
  zeroFormat: string
  trimMantissa: boolean
}

/** "+ 1,234.5" or "- 0.25". An amount smaller than its last decimal is written out: it isn't nothing. */
export function signedText(data: number | string | null | undefined, format: SignedFormat): string {
  const amount = parseDecimal(data) ?? ''
  if (!Number(amount)) return format.zeroFormat
  const size = amount.replace('-', '')
  const digits = formatDecimal(size, format.decimals, { isPadded: !format.trimMantissa })
  const sign = amount === size ? '+' : '-'
  return `${format.showPrefix ? sign : ''} ${/[1-9]/.test(digits) ? digits : formatDecimal(size, 18)}`
}
