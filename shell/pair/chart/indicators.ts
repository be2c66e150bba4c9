/** The indicators that a chart can draw, by the short names that traders use, with those that the chart page uses. */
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

/** Indicators on the candles, and those below them. */
export interface Indicators {
  main: string[]
  sub: string[]
}

export const allIndicators: Indicators = { main: Object.keys(mainNames), sub: Object.keys(subNames) }

/** The indicators that the chart page says it shows. */
export function indicatorsOf(studies: unknown): Indicators {
  const shown = Array.isArray(studies) ? studies.map((study) => study?.name) : []
  const keysOf = (names: Record<string, string>) =>
    shown.flatMap((name) => Object.keys(names).find((key) => names[key] === name) ?? [])
  return { main: keysOf(mainNames), sub: keysOf(subNames) }
}

const mostIndicators = 3

/** Takes an indicator in or out. The one that was there longest makes room for a fourth. */
export const toggleIndicator = (chosen: readonly string[], indicator: string): string[] =>
  chosen.includes(indicator)
    ? chosen.filter((each) => each !== indicator)
    : [...chosen, indicator].slice(-mostIndicators)

/** The calls that lead the chart page from one choice to another, in their order. */
export function indicatorCalls(before: Indicators, after: Indicators): [name: string, ...keys: string[]][] {
  if (!after.main.length && !after.sub.length) return [['removeAllStudies']]
  return (['main', 'sub'] as const).flatMap((group) => {
    const gone = before[group].filter((key) => !after[group].includes(key))
    const come = after[group].filter((key) => !before[group].includes(key))
    return [
      ...gone.map((key): [string, string] => ['removeStudy', key]),
      ...come.map((key): [string, string] => ['createStudy', key]),
    ]
  })
}
