import { suggestLimits, type AdLimits, type Terms } from './terms'

type Limit = 'minOrder' | 'maxOrder'

export function useSuggestedLimits(terms: Terms, adLimits: () => AdLimits) {
  // Any field that feeds a suggestion must be in this string, or changing it leaves the old limits
  // standing.
  const basis = () => [terms.pricing, terms.price, terms.rate, terms.isBelow, terms.amount].join()
  let lastBasis = basis()
  const suggested: Partial<Record<Limit, string>> = {}

  return {
    /** Keeps the limits as they are until the terms change. */
    keepCurrent: () => void (lastBasis = basis()),
    update(editedField?: Limit): void {
      // If no suggestion can be made, `lastBasis` stays as it was, so the next call tries again.
      const next = basis() === lastBasis ? undefined : suggestLimits(terms, adLimits())
      if (!next) return
      lastBasis = basis()
      for (const limit of ['minOrder', 'maxOrder'] as const)
        if (limit !== editedField) terms[limit] = suggested[limit] = next[limit]
    },
    // Compares text, so typing exactly the suggested value still counts as suggested.
    isSuggested: (limit: Limit): boolean => terms[limit] !== '' && terms[limit] === suggested[limit],
  }
}
