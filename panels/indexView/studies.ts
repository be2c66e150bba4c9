import type { Candle } from './candles'
import {
  onBalanceVolume,
  bollingerBands,
  commodityChannelIndex,
  macd,
  directionalMovement,
  easeOfMovement,
  exponentialMean,
  mean,
  priceOscillator,
  rateOfChange,
  relativeVigourIndex,
  relativeVolatilityIndex,
  trix,
  stochasticRsi,
  parabolicSar,
  relativeStrength,
  priceVolumeTrend,
  type Line,
} from './indicators'

export interface Plot {
  /** Its name in the legend, such as "MA7". */
  title: string
  /**
   * A line by default. `bars` begin at zero, `volume` bars at the bottom with the colour of their candle, `dots` are single
   * points.
   */
  kind?: 'bars' | 'volume' | 'dots'
  /** By default the next of `lineColours`. */
  colour?: string
}

export interface Study {
  /** Its name in native pages. */
  key: string
  name: string
  isOnCandles?: boolean
  /** Shown before its values if their titles don't name the study ("BOLL"). */
  label?: string
  /** The format of its values: like the pair's prices, shortened as 1.2M, or with so many decimals. */
  digits: 'price' | 'short' | number
  plots: readonly Plot[]
  /** How many earlier candles affect a value, if more than a hundred. */
  lookback?: number
  /**
   * Returns one line for each plot. Totals and units without a natural origin are based on `first`, the first candles that
   * the chart has loaded.
   */
  calculate(candles: readonly Candle[], first?: readonly Candle[]): Line[]
}

const plotsNamed = (...titles: string[]): Plot[] => titles.map((title) => ({ title }))

const fromCloses = (calculate: (closes: Line) => Line[]) => (candles: readonly Candle[]) =>
  calculate(candles.map(({ close }) => close))

/** After about nine times its length an exponential mean no longer depends on its first value; nested ones take longer. */
const smoothingLookback = 400

const periods = [7, 25, 99]

const movingAverage: Omit<Study, 'key'> = {
  name: 'Moving Average',
  isOnCandles: true,
  digits: 'price',
  plots: periods.map((length) => ({ title: `MA${length}` })),
  calculate: fromCloses((closes) => periods.map((length) => mean(closes, length))),
}

const studies: readonly Study[] = [
  { key: 'MA', ...movingAverage },
  {
    key: 'EMA',
    name: 'Moving Average Exponential',
    isOnCandles: true,
    lookback: 1000,
    digits: 'price',
    plots: [
      { title: 'EMA7', colour: '#c8417e' },
      { title: 'EMA25', colour: '#0b8f96' },
      { title: 'EMA99', colour: '#8a6d3b' },
    ],
    calculate: fromCloses((closes) => periods.map((length) => exponentialMean(closes, length))),
  },
  {
    key: 'BOLL',
    name: 'Bollinger Bands',
    isOnCandles: true,
    label: 'BOLL',
    digits: 'price',
    plots: [
      { title: 'UP', colour: '#3f8fd2' },
      { title: 'MID', colour: '#7a8494' },
      { title: 'DN', colour: '#3f8fd2' },
    ],
    calculate: fromCloses((closes) => bollingerBands(closes, 20, 2)),
  },
  { key: 'MA7', ...movingAverage },
  { key: 'MA25', ...movingAverage },
  { key: 'MA99', ...movingAverage },
  {
    key: 'SAR',
    name: 'Parabolic SAR',
    lookback: smoothingLookback,
    isOnCandles: true,
    digits: 'price',
    plots: [{ title: 'SAR', kind: 'dots' }],
    calculate: (candles) => [parabolicSar(candles, 0.02, 0.2)],
  },
  {
    key: 'MACD',
    name: 'MACD',
    lookback: smoothingLookback,
    digits: 'price',
    plots: [...plotsNamed('DIF', 'DEA'), { title: 'MACD', kind: 'bars' }],
    calculate: fromCloses((closes) => macd(closes, 12, 26, 9)),
  },
  {
    key: 'RSI',
    name: 'Relative Strength Index',
    lookback: smoothingLookback,
    digits: 2,
    plots: plotsNamed('RSI1', 'RSI2', 'RSI3'),
    calculate: fromCloses((closes) => [6, 12, 24].map((length) => relativeStrength(closes, length))),
  },
  {
    key: 'RVI',
    name: 'Relative Volatility Index',
    lookback: smoothingLookback,
    digits: 2,
    plots: plotsNamed('RVI'),
    calculate: fromCloses((closes) => [relativeVolatilityIndex(closes, 10, 14)]),
  },
  {
    key: 'RVGI',
    name: 'Relative Vigor Index',
    digits: 2,
    plots: plotsNamed('RVGI', 'SIGNAL'),
    calculate: (candles) => relativeVigourIndex(candles, 10),
  },
  {
    key: 'Volume',
    name: 'Volume',
    digits: 'short',
    plots: [...plotsNamed('MA5', 'MA10'), { title: 'VOLUME', kind: 'volume' }],
    calculate(candles) {
      const volumes = candles.map(({ volume }) => volume)
      return [mean(volumes, 5), mean(volumes, 10), volumes]
    },
  },
  {
    key: 'StochRSI',
    name: 'Stochastic RSI',
    lookback: smoothingLookback,
    label: 'StochRSI',
    digits: 2,
    plots: plotsNamed('K', 'D'),
    calculate: fromCloses((closes) => stochasticRsi(closes, 14, 14, 3, 3)),
  },
  {
    key: 'OBV',
    name: 'On Balance Volume',
    digits: 'short',
    plots: plotsNamed('OBV', 'MAOBV'),
    calculate: (candles, first) => onBalanceVolume(candles, 30, first),
  },
  {
    key: 'TRIX',
    name: 'TRIX',
    lookback: smoothingLookback,
    digits: 4,
    plots: plotsNamed('TRIX', 'MATRIX'),
    calculate: fromCloses((closes) => trix(closes, 12, 9)),
  },
  {
    key: 'EMV',
    name: 'Ease Of Movement',
    digits: 2,
    plots: plotsNamed('EMV'),
    calculate: (candles, first) => [easeOfMovement(candles, 14, first)],
  },
  {
    key: 'DMI',
    name: 'Directional Movement',
    lookback: smoothingLookback,
    label: 'DMI',
    digits: 2,
    plots: plotsNamed('PDI', 'MDI', 'ADX', 'ADXR'),
    calculate: (candles) => directionalMovement(candles, 14, 6),
  },
  {
    key: 'CCI',
    name: 'Commodity Channel Index',
    digits: 2,
    plots: plotsNamed('CCI'),
    calculate: (candles) => [commodityChannelIndex(candles, 20)],
  },
  {
    key: 'ROC',
    name: 'Rate Of Change',
    digits: 2,
    plots: plotsNamed('ROC', 'MAROC'),
    calculate: fromCloses((closes) => rateOfChange(closes, 12, 6)),
  },
  {
    key: 'PPO',
    name: 'Price Oscillator',
    lookback: smoothingLookback,
    digits: 2,
    plots: plotsNamed('PPO', 'SIGNAL'),
    calculate: fromCloses((closes) => priceOscillator(closes, 12, 26, 9)),
  },
  {
    key: 'PVT',
    name: 'Price Volume Trend',
    digits: 'short',
    plots: plotsNamed('PVT'),
    calculate: (candles, first) => [priceVolumeTrend(candles, first)],
  },
]

export const findStudy = (key: string) => studies.find((study) => study.key === key)
