/** Indicators by the short names that traders use, with the names of the chart page. */
const mainNames: Record<string, string> = {
  MA: 'Moving Average',
  EMA: 'Moving Average Exponential',
  BOLL: 'Bollinger Bands',
  SAR: 'Parabolic SAR',
}
const subNames: Record<string, string> = {
  MACD: 'MACD',
  RSI: 'Relative Strength Index',
  RVI: 'Relative Volatility Index',
  RVGI: 'Relative Vigor Index',
  Volume: 'Volume',
  StochRSI: 'Stochastic RSI',
  OBV: 'On Balance Volume',
  TRIX: 'TRIX',
  EMV: 'Ease Of Movement',
  DMI: 'Directional Movement',
  CCI: 'Commodity Channel Index',
  ROC: 'Rate Of Change',
  PPO: 'Price Oscillator',
  PVT: 'Price Volume Trend',
}

export interface Indicators {
  main: string[]
  sub: string[]
}

/**
 * Object keys keep the order in which the tables list them, so this is also the order of the
 * indicators here.
 */
export const allIndicators: Indicators = { main: Object.keys(mainNames), sub: Object.keys(subNames) }

/**
 * Matches the chart page's full study names against the two tables; anything but an array counts
 * as no studies. [{ name: 'Bollinger Bands' }, { name: 'Volume' }] gives main ['BOLL'] and sub
 * ['Volume'].
 */
export function parseIndicators(studies: unknown): Indicators {
  const shown = Array.isArray(studies) ? studies.map((study) => study?.name) : []
  // A name outside the table becomes an empty array, which `flatMap` drops. The order of the
  // studies is kept, and `toggleIndicator` takes the first entry as the oldest.
  const keysOf = (names: Record<string, string>) =>
    shown.flatMap((name) => Object.keys(names).find((key) => names[key] === name) ?? [])
  return { main: keysOf(mainNames), sub: keysOf(subNames) }
}

const maxIndicators = 3

/** A fourth indicator replaces the oldest. */
export const toggleIndicator = (chosen: readonly string[], indicator: string): string[] =>
  chosen.includes(indicator)
    ? chosen.filter((other) => other !== indicator)
    : [...chosen, indicator].slice(-maxIndicators)

/** Returns the chart page's calls that change one selection into another. */
export function indicatorCalls(before: Indicators, after: Indicators): [name: string, ...keys: string[]][] {
  // One call clears both groups, even if nothing was selected before.
  if (!after.main.length && !after.sub.length) return [['removeAllStudies']]
  return (['main', 'sub'] as const).flatMap((group) => {
    // Keys in both selections cause no call, so their studies stay untouched. Within a group,
    // removals come before additions.
    const removed = before[group].filter((key) => !after[group].includes(key))
    const added = after[group].filter((key) => !before[group].includes(key))
    return [
      ...removed.map((key): [string, string] => ['removeStudy', key]),
      ...added.map((key): [string, string] => ['createStudy', key]),
    ]
  })
}
