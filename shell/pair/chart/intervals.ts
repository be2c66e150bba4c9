/**
 * Defines the chart's intervals, their labels and the limits on how many the toolbar holds.
 */
export const intervalList = ['1', '5', '15', '30', '60', '4H', '1D', '1W', '1M']

const labels: Record<string, string> = { '1': '1m', '5': '5m', '15': '15m', '30': '30m', '60': '1H' }

export const formatInterval = (interval: string) => labels[interval] ?? interval

export const minIntervals = 3
export const maxIntervals = 4

export const chooseStartInterval = (stored: string, first: string) =>
  intervalList.includes(stored) ? stored : first

/**
 * The limits apply to the length before the change: three entries refuse a removal, four refuse an
 * addition. The given list isn't modified.
 */
export function toggleInterval(bar: readonly string[], interval: string): string[] | 'tooFew' | 'tooMany' {
  if (bar.includes(interval))
    return bar.length > minIntervals ? bar.filter((other) => other !== interval) : 'tooFew'
  return bar.length < maxIntervals ? [...bar, interval] : 'tooMany'
}
