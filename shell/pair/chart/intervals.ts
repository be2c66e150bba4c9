/** All that a chart offers, from short to long. */
export const intervalList = ['1', '5', '15', '30', '60', '4H', '1D', '1W', '1M']

const labels: Record<string, string> = { '1': '1m', '5': '5m', '15': '15m', '30': '30m', '60': '1H' }

export const labelOf = (interval: string) => labels[interval] ?? interval

export const fewest = 3
export const most = 4

/** The interval that was chosen last, on any chart, or the one that this chart begins with. */
export const startInterval = (stored: string, first: string) =>
  intervalList.includes(stored) ? stored : first

/** The bar with an interval more or less, or which limit forbids it. */
export function toggleInterval(bar: readonly string[], interval: string): string[] | 'fewest' | 'most' {
  if (bar.includes(interval)) return bar.length > fewest ? bar.filter((each) => each !== interval) : 'fewest'
  return bar.length < most ? [...bar, interval] : 'most'
}
