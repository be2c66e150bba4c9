import type { CandleTooltipLegendsCustomCallback, DeepPartial, Styles } from 'klinecharts'

const green = '#31bd65'
const red = '#eb4b6d'
const grid = '#f2f6fa'
const scale = '#aaa'

/** Dark enough for the figures of the legend, and easily told apart. */
const lines = ['#d98200', '#7d5bd0', '#2f6bea', '#c8417e', '#0b8f96']

const token = (name: string) => getComputedStyle(document.documentElement).getPropertyValue(name).trim()

/** With theme 1 rising candles are green, with any other they are red. */
export function candleColours(theme: number): DeepPartial<Styles> {
  const [up, down] = theme === 1 ? [green, red] : [red, green]
  const bar = {
    upColor: up,
    upBorderColor: up,
    upWickColor: up,
    downColor: down,
    downBorderColor: down,
    downWickColor: down,
    noChangeColor: up,
    noChangeBorderColor: up,
    noChangeWickColor: up,
  }
  return {
    candle: { bar, priceMark: { last: { upColor: up, downColor: down, noChangeColor: up } } },
  }
}

export function chartLooks(): DeepPartial<Styles> {
  const soft = token('--ink-soft')
  const dark = token('--ink')
  // On a canvas there is no way to ask for digits of one width, but the first of these faces have no others.
  const family = `'Helvetica Neue', Roboto, Arial, ${token('--font')}`
  const text = { family, size: 10, weight: 'normal' }

  const legend = { ...text, color: soft, marginLeft: 0, marginRight: 5, marginTop: 2, marginBottom: 2 }
  const tooltip = { offsetLeft: 6, offsetTop: 4, offsetRight: 0, offsetBottom: 0 }
  const tickText = { ...text, color: scale, marginStart: 3, marginEnd: 4 }
  const axis = { axisLine: { show: false }, tickLine: { show: false }, tickText }
  const gridLine = { color: grid, style: 'solid' } as const
  const cross = {
    line: { color: soft, dashedValue: [3, 3] },
    text: { ...text, backgroundColor: dark, borderColor: dark },
  }
  const extreme = { color: soft, textFamily: family }
  const bars = { upColor: green, downColor: red, noChangeColor: green }

  return {
    grid: { horizontal: gridLine, vertical: gridLine },
    candle: {
      priceMark: {
        high: extreme,
        low: extreme,
        last: { line: { dashedValue: [3, 3] }, text: { ...text, paddingLeft: 3, paddingRight: 3 } },
      },
      tooltip: { ...tooltip, title: { show: false }, legend: { ...legend, template: candleLegend } },
    },
    indicator: {
      bars: [bars],
      circles: [bars],
      lines: lines.map((color) => ({ color })),
      tooltip: {
        ...tooltip,
        title: { ...legend, showParams: false },
        legend: { ...legend, defaultValue: '–' },
      },
    },
    xAxis: axis,
    yAxis: axis,
    separator: { color: grid, activeBackgroundColor: 'transparent' },
    crosshair: { horizontal: cross, vertical: cross },
  }
}

/** Open, high, low and close, where people don't know them by the English letters. */
const letters: Record<string, string> = {
  zh: '开高低收',
  'zh-TW': '開高低收',
  'ja-JP': '始高安終',
  'ko-KR': '시고저종',
}

/** The prices of one candle and its change in percent, in one row and the page's language. */
const candleLegend: CandleTooltipLegendsCustomCallback = ({ prev, current }, { priceMark }) => {
  const [open, high, low, close] = letters[document.documentElement.lang] ?? 'OHLC'
  const change = prev && current ? Math.round(1e4 * (current.close / prev.close - 1)) / 100 || 0 : 0
  return [
    { title: `${open}\u2009`, value: '{open}' },
    { title: `${high}\u2009`, value: '{high}' },
    { title: `${low}\u2009`, value: '{low}' },
    { title: `${close}\u2009`, value: '{close}' },
    {
      title: '',
      value: {
        text: `${change < 0 ? '' : '+'}${change.toFixed(2)}%`,
        color: change < 0 ? priceMark.last.downColor : priceMark.last.upColor,
      },
    },
  ]
}
