/*
 * Puts a desk's limits, and the problem found with an order, into words. Both functions read the
 * desk's refs at the time of the call and choose the unit by field: the currency for a sum, the
 * coin for a quantity.
 */
import { formatDecimal } from '@common/numbers'
import { interpolate } from '@common/texts/interpolate'
import type { Translate } from '@common/texts/web'
import type { Limits } from '../../deals/amounts'
import type { AmountField } from '../../deals/useAmountPair'
import type { Desk } from './useDesk'

const formatLimit = (limit: Limits[keyof Limits]) => formatDecimal(limit ?? undefined)

export function formatRange({ bounds, coin, currency }: Desk, field: AmountField): string {
  const { min, max } = bounds.value[field] ?? {}
  const unit = (field === 'sum' ? currency : coin).value?.unit ?? ''
  // `== null` matches null and undefined but not 0, so a range that starts at 0 is still shown.
  return min == null || max == null ? '' : `${formatLimit(min)} - ${formatLimit(max)} ${unit}`
}

export function describeProblem(
  { amounts, problem, bounds, side, coin, currency }: Desk,
  t: Translate,
): string {
  // Checked before `problem`, so a missing or zero amount gets this text whatever limit it breaks.
  if (!amounts.value.sum?.greaterThan(0) || !amounts.value.quantity?.greaterThan(0)) return t('canNotBeEmpty')
  if (!problem.value) return ''
  const { field, limit } = problem.value
  const { min, max, balance } = bounds.value[field] ?? {}
  const unit = (field === 'sum' ? currency : coin).value?.unit ?? ''
  if (limit === 'balance') return `${t('bunengdayuyue')} ${formatLimit(balance)} ${unit}`
  const template = t(side.value === 'buyer' ? 'fsTrade.buyLimitTip' : 'fsTrade.sellLimitTip')
  return interpolate(template, { min: formatLimit(min), max: formatLimit(max), legalUnit: unit })
}
