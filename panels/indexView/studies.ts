import { registerIndicator, type IndicatorCreate, type KLineData } from 'klinecharts'
import {
  easeOfMovement,
  priceOscillator,
  relativeVigour,
  relativeVolatility,
  stochasticStrength,
} from './formulas'

/** A study as native pages name it, and what the chart draws for it. */
export interface Study {
  key: string
  name: string
  indicator: IndicatorCreate
  /** On the candles themselves, not below them. */
  isMain?: boolean
}

const own = <Settings extends number[]>(
  name: string,
  calcParams: Settings,
  titles: Record<string, string>,
  calculate: (candles: KLineData[], settings: Settings) => object[],
) =>
  registerIndicator({
    name,
    calcParams,
    precision: 2,
    figures: Object.entries(titles).map(([key, title]) => ({ key, title: `${title}: `, type: 'line' })),
    calc: (candles, { calcParams: settings }) => calculate(candles, settings as Settings),
  })

own('RVI', [10, 14], { rvi: 'RVI' }, relativeVolatility)
own('RVGI', [10], { rvgi: 'RVGI', signal: 'SIGNAL' }, relativeVigour)
own('StochRSI', [14, 14, 3, 3], { k: 'K', d: 'D' }, stochasticStrength)
own('EMV', [14], { emv: 'EMV' }, easeOfMovement)
own('PPO', [12, 26, 9], { ppo: 'PPO', signal: 'SIGNAL' }, priceOscillator)

/** The periods that traders of crypto look at. */
const periods = [7, 25, 99]
const inColours = (...colours: string[]) => ({ lines: colours.map((color) => ({ color })) })
const large = { shouldFormatBigNumber: true, precision: 2 }

const movingAverage: Omit<Study, 'key'> = {
  name: 'Moving Average',
  indicator: { name: 'MA', calcParams: periods },
  isMain: true,
}

const studies: readonly Study[] = [
  { key: 'MA', ...movingAverage },
  {
    key: 'EMA',
    name: 'Moving Average Exponential',
    indicator: { name: 'EMA', calcParams: periods, styles: inColours('#c8417e', '#0b8f96', '#8a6d3b') },
    isMain: true,
  },
  {
    key: 'BOLL',
    name: 'Bollinger Bands',
    indicator: { name: 'BOLL', shortName: 'BOLL', styles: inColours('#3f8fd2', '#7a8494', '#3f8fd2') },
    isMain: true,
  },
  { key: 'MA7', ...movingAverage },
  { key: 'MA25', ...movingAverage },
  { key: 'MA99', ...movingAverage },
  { key: 'SAR', name: 'Parabolic SAR', indicator: { name: 'SAR' }, isMain: true },
  { key: 'MACD', name: 'MACD', indicator: { name: 'MACD' } },
  { key: 'RSI', name: 'Relative Strength Index', indicator: { name: 'RSI', precision: 2 } },
  { key: 'RVI', name: 'Relative Volatility Index', indicator: { name: 'RVI' } },
  { key: 'RVGI', name: 'Relative Vigor Index', indicator: { name: 'RVGI' } },
  { key: 'Volume', name: 'Volume', indicator: { name: 'VOL', calcParams: [5, 10] } },
  { key: 'StochRSI', name: 'Stochastic RSI', indicator: { name: 'StochRSI', shortName: 'StochRSI' } },
  { key: 'OBV', name: 'On Balance Volume', indicator: { name: 'OBV', ...large } },
  { key: 'TRIX', name: 'TRIX', indicator: { name: 'TRIX' } },
  { key: 'EMV', name: 'Ease Of Movement', indicator: { name: 'EMV' } },
  { key: 'DMI', name: 'Directional Movement', indicator: { name: 'DMI', shortName: 'DMI', precision: 2 } },
  { key: 'CCI', name: 'Commodity Channel Index', indicator: { name: 'CCI', precision: 2 } },
  { key: 'ROC', name: 'Rate Of Change', indicator: { name: 'ROC', precision: 2 } },
  { key: 'PPO', name: 'Price Oscillator', indicator: { name: 'PPO' } },
  { key: 'PVT', name: 'Price Volume Trend', indicator: { name: 'PVT', ...large } },
]

export const studyOf = (key: string) => studies.find((study) => study.key === key)

/** What a study on the chart is called. */
export const nameOf = (indicator: string) =>
  studies.find((study) => study.indicator.name === indicator)?.name ?? indicator
