/*
 * Words the limits of a desk for display: the range for one side, and the reason an order is held
 * back. The reason is chosen in a fixed order: missing amounts first, then the balance, then the
 * range.
 */
import { formatDecimal } from '@common/numbers'
import { interpolate } from '@common/texts/interpolate'
import type { Translate } from '@common/texts/web'
import type { Limits } from '../../deals/sums'
import type { Side } from '../../deals/useAmountPair'
import type { Desk } from './useDesk'

const shown = (limit: Limits[keyof Limits]) => formatDecimal(limit ?? undefined)

/** "100 - 50,000 CNY"; empty where nothing bounds that side. */
export function rangeText({ bounds, coin, currency }: Desk, side: Side): string {
  // A side may have no bounds at all, or only one of the two; both cases end in an empty text.
  const { least, most } = bounds.value[side] ?? {}
  const unit = (side === 'sum' ? currency : coin).value?.unit ?? ''
  return least == null || most == null ? '' : `${shown(least)} - ${shown(most)} ${unit}`
}

/** Why an order can't be placed as it stands, in words; nothing when it can. */
export function whatIsWrong({ deal, problem, bounds, side, coin, currency }: Desk, t: Translate): string {
  if (!deal.value.sum?.greaterThan(0) || !deal.value.quantity?.greaterThan(0)) return t('canNotBeEmpty')
  if (!problem.value) return ''
  // Renamed because `side` is already the ref that tells buyer from seller.
  const { side: wrong, limit } = problem.value
  const { least, most, balance } = bounds.value[wrong] ?? {}
  const unit = (wrong === 'sum' ? currency : coin).value?.unit ?? ''
  if (limit === 'balance') return `${t('bunengdayuyue')} ${shown(balance)} ${unit}`
  const words = t(side.value === 'buyer' ? 'fsTrade.buyLimitTip' : 'fsTrade.sellLimitTip')
  // The unit goes in as `legalUnit` even for a wrong quantity, where it is the coin's.
  return interpolate(words, { min: shown(least), max: shown(most), legalUnit: unit })
}
