/*
 * Turns prices, volumes and percentages into the texts that are shown, with long runs of zeros in
 * prices folded.
 */
import { numberFormat } from '@common/numbers'
import { groupDigits } from '@common/numbers/digits'

/** From this many zeros after the point they are shown as a count: "0.0{6}58". */
const minFoldedZeros = 5

export function formatPrice(price: number, decimals: number): string {
  const text = Math.abs(price).toFixed(decimals)
  const [whole = '', rest] = text.split('.')
  // Asks the rounded text, so that -0.001 with 2 decimals becomes "0.00" without a minus.
  const sign = price < 0 && Number(text) ? '-' : ''
  if (!rest) return sign + groupDigits(whole)
  // It is -1 if all decimals are zeros, which counts as fewer than the minimum, so 0 is written
  // out in full.
  const zeros = rest.search(/[1-9]/)
  return `${sign}${groupDigits(whole)}.${zeros < minFoldedZeros ? rest : `0{${zeros}}${rest.slice(zeros)}`}`
}

export const formatVolume = (volume: number): string =>
  numberFormat(volume, { average: true, thousandSeparated: false, decimals: Math.abs(volume) < 1 ? 4 : 2 })

export const formatPercent = (percent: number): string => `${percent < 0 ? '' : '+'}${percent.toFixed(2)}%`
