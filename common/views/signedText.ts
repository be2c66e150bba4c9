import { numberFormat } from '../numbers'

export interface SignedFormat {
  /** Write the plus or minus; the blank after it stands either way, so that columns line up. */
  showPrefix: boolean
  decimals: number
  zeroFormat: string
  trimMantissa: boolean
}

/** "+ 1,234.5" or "- 0.25". An amount smaller than its last decimal is written out: it isn't nothing. */
export function signedText(data: number | string | null | undefined, format: SignedFormat): string {
  const value = Number(data)
  if (!value) return format.zeroFormat
  const { decimals, trimMantissa } = format
  let digits = numberFormat(data, { decimals, trimMantissa })
  if (Number(digits.replaceAll(',', '')) === 0) digits = numberFormat(data, { decimals: 18 })
  const sign = value > 0 ? '+' : '-'
  return `${format.showPrefix ? sign : ''} ${digits.replace('-', '')}`
}
