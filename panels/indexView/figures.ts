import { numberFormat } from '@common/numbers'
import { groupDigits } from '@common/numbers/digits'

/** Zeros after the point from which on they are counted instead of written: "0.0{6}58". */
const foldedZeros = 5

/** A price or a figure like it, with all of its decimals. */
export function priceText(price: number, decimals: number): string {
  const text = Math.abs(price).toFixed(decimals)
  const [whole = '', rest] = text.split('.')
  const sign = price < 0 && Number(text) ? '-' : ''
  if (!rest) return sign + groupDigits(whole)
  const zeros = rest.search(/[1-9]/)
  return `${sign}${groupDigits(whole)}.${zeros < foldedZeros ? rest : `0{${zeros}}${rest.slice(zeros)}`}`
}

/** Of small volumes every digit counts. */
export const volumeText = (volume: number): string =>
  numberFormat(volume, { average: true, thousandSeparated: false, decimals: Math.abs(volume) < 1 ? 4 : 2 })

export const percentText = (percent: number): string => `${percent < 0 ? '' : '+'}${percent.toFixed(2)}%`
