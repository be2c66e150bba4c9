import type { Candle } from './candles'
import {
  balanceVolume,
  bands,
  channelIndex,
  convergence,
  directionalMovement,
  easeOfMovement,
  fadingMean,
  mean,
  priceOscillator,
  rateOfChange,
  relativeVigour,
  relativeVolatility,
  smoothedChange,
  stochasticStrength,
  stopAndReverse,
  strength,
  volumeTrend,
  type Line,
} from './formulas'

export interface Figure {
  /** What the legend calls it, such as "MA7"; it is followed by ": ". */
  title: string
  /**
   * How it is drawn; a line if nothing else is said. `bars` stand on zero, `volume` stands on the floor and has the
   * colour of its candle, `dots` are single points.
   */
  kind?: 'bars' | 'volume' | 'dots'
  /** Else the next of the chart's own row of colours. */
  colour?: string
}

export interface Study {
  /** As native pages name it. */
  key: string
  /** As the host shows it. */
  name: string
  /** On the candles themselves, not below them. */
  isMain?: boolean
  /** Stands before its figures, where they don't say by themselves whose they are ("BOLL"). */
  label?: string
  /** How exactly its figures are written: like the pair's prices, with so many decimals, or shortened as 1.2M. */
  digits: 'price' | 'short' | number
  figures: readonly Figure[]
  /** So many candles before one have a say in its figures, where they are more than a hundred. */
  past?: number
  /**
   * One line for each of its figures, in their order. What has no measure of its own takes it from the `first` candles that
   * the chart had.
   */
  calculate(candles: readonly Candle[], first?: readonly Candle[]): Line[]
}

const titled = (...titles: string[]): Figure[] => titles.map((title) => ({ title }))

const ofCloses = (calculate: (closes: Line) => Line[]) => (candles: readonly Candle[]) =>
  calculate(candles.map(({ close }) => close))

/** A mean that fades has forgotten how it began after about nine times its length; those that lie in others take longer. */
const faded = 400

/** The periods that traders of crypto look at. */
const periods = [7, 25, 99]

const movingAverage: Omit<Study, 'key'> = {
  name: 'Moving Average',
  isMain: true,
  digits: 'price',
  figures: periods.map((length) => ({ title: `MA${length}` })),
  calculate: ofCloses((closes) => periods.map((length) => mean(closes, length))),
}

const studies: readonly Study[] = [
  { key: 'MA', ...movingAverage },
  {
    key: 'EMA',
    name: 'Moving Average Exponential',
    isMain: true,
    past: 1000,
    digits: 'price',
    figures: [
      { title: 'EMA7', colour: '#c8417e' },
      { title: 'EMA25', colour: '#0b8f96' },
      { title: 'EMA99', colour: '#8a6d3b' },
    ],
    calculate: ofCloses((closes) => periods.map((length) => fadingMean(closes, length))),
  },
  {
    key: 'BOLL',
    name: 'Bollinger Bands',
    isMain: true,
    label: 'BOLL',
    digits: 'price',
    figures: [
      { title: 'UP', colour: '#3f8fd2' },
      { title: 'MID', colour: '#7a8494' },
      { title: 'DN', colour: '#3f8fd2' },
    ],
    calculate: ofCloses((closes) => bands(closes, 20, 2)),
  },
  { key: 'MA7', ...movingAverage },
  { key: 'MA25', ...movingAverage },
  { key: 'MA99', ...movingAverage },
  {
    key: 'SAR',
    name: 'Parabolic SAR',
    past: faded,
    isMain: true,
    digits: 'price',
    figures: [{ title: 'SAR', kind: 'dots' }],
    calculate: (candles) => [stopAndReverse(candles, 0.02, 0.2)],
  },
  {
    key: 'MACD',
    name: 'MACD',
    past: faded,
    digits: 'price',
    figures: [...titled('DIF', 'DEA'), { title: 'MACD', kind: 'bars' }],
    calculate: ofCloses((closes) => convergence(closes, 12, 26, 9)),
  },
  {
    key: 'RSI',
    name: 'Relative Strength Index',
    past: faded,
    digits: 2,
    figures: titled('RSI1', 'RSI2', 'RSI3'),
    calculate: ofCloses((closes) => [6, 12, 24].map((length) => strength(closes, length))),
  },
  {
    key: 'RVI',
    name: 'Relative Volatility Index',
    past: faded,
    digits: 2,
    figures: titled('RVI'),
    calculate: ofCloses((closes) => [relativeVolatility(closes, 10, 14)]),
  },
  {
    key: 'RVGI',
    name: 'Relative Vigor Index',
    digits: 2,
    figures: titled('RVGI', 'SIGNAL'),
    calculate: (candles) => relativeVigour(candles, 10),
  },
  {
    key: 'Volume',
    name: 'Volume',
    digits: 'short',
    figures: [...titled('MA5', 'MA10'), { title: 'VOLUME', kind: 'volume' }],
    calculate(candles) {
      const volumes = candles.map(({ volume }) => volume)
      return [mean(volumes, 5), mean(volumes, 10), volumes]
    },
  },
  {
    key: 'StochRSI',
    name: 'Stochastic RSI',
    past: faded,
    label: 'StochRSI',
    digits: 2,
    figures: titled('K', 'D'),
    calculate: ofCloses((closes) => stochasticStrength(closes, 14, 14, 3, 3)),
  },
  {
    key: 'OBV',
    name: 'On Balance Volume',
    digits: 'short',
    figures: titled('OBV', 'MAOBV'),
    calculate: (candles, first) => balanceVolume(candles, 30, first),
  },
  {
    key: 'TRIX',
    name: 'TRIX',
    past: faded,
    digits: 4,
    figures: titled('TRIX', 'MATRIX'),
    calculate: ofCloses((closes) => smoothedChange(closes, 12, 9)),
  },
  {
    key: 'EMV',
    name: 'Ease Of Movement',
    digits: 2,
    figures: titled('EMV'),
    calculate: (candles, first) => [easeOfMovement(candles, 14, first)],
  },
  {
    key: 'DMI',
    name: 'Directional Movement',
    past: faded,
    label: 'DMI',
    digits: 2,
    figures: titled('PDI', 'MDI', 'ADX', 'ADXR'),
    calculate: (candles) => directionalMovement(candles, 14, 6),
  },
  {
    key: 'CCI',
    name: 'Commodity Channel Index',
    digits: 2,
    figures: titled('CCI'),
    calculate: (candles) => [channelIndex(candles, 20)],
  },
  {
    key: 'ROC',
    name: 'Rate Of Change',
    digits: 2,
    figures: titled('ROC', 'MAROC'),
    calculate: ofCloses((closes) => rateOfChange(closes, 12, 6)),
  },
  {
    key: 'PPO',
    name: 'Price Oscillator',
    past: faded,
    digits: 2,
    figures: titled('PPO', 'SIGNAL'),
    calculate: ofCloses((closes) => priceOscillator(closes, 12, 26, 9)),
  },
  {
    key: 'PVT',
    name: 'Price Volume Trend',
    digits: 'short',
    figures: titled('PVT'),
    calculate: (candles, first) => [volumeTrend(candles, first)],
  },
]

export const studyOf = (key: string) => studies.find((study) => study.key === key)
