import { suggestLimits, type AdLimits, type Terms } from './terms'

type Limit = 'minOrder' | 'maxOrder'

/** What one order of an ad may cost. That follows its price and its amount, but only when they change. */
export function useSuggestedLimits(terms: Terms, adLimits: () => AdLimits) {
  const basis = () => [terms.pricing, terms.price, terms.rate, terms.isBelow, terms.amount].join()
  let lastBasis = basis()
  const suggested: Partial<Record<Limit, string>> = {}

  return {
    /** The limits belong to these terms already. */
    keepCurrent: () => void (lastBasis = basis()),
    /** All but the one that the member is typing. */
    update(editedField?: Limit): void {
      const next = basis() === lastBasis ? undefined : suggestLimits(terms, adLimits())
      if (!next) return
      lastBasis = basis()
      for (const limit of ['minOrder', 'maxOrder'] as const)
        if (limit !== editedField) terms[limit] = suggested[limit] = next[limit]
    },
    /** The member hasn't typed what stands there. */
    isSuggested: (limit: Limit): boolean => terms[limit] !== '' && terms[limit] === suggested[limit],
  }
}
