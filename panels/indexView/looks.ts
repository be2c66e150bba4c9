import type { DeepPartial, Styles } from 'klinecharts'

export const candlePane = 'candle_pane'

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

/** On a canvas there is no way to ask for digits of one width, but the first of these faces have no others. */
export const faces = () => `'Helvetica Neue', Roboto, Arial, ${token('--font')}`

/** The figures above the drawing, in pixels. */
export const legendLooks = { size: 10, offsetLeft: 6, marginRight: 5 }

export function chartLooks(): DeepPartial<Styles> {
  const soft = token('--ink-soft')
  const dark = token('--ink')
  const family = faces()
  const { size, offsetLeft, marginRight } = legendLooks
  const text = { family, size, weight: 'normal' }

  const legend = { ...text, color: soft, marginLeft: 0, marginRight, marginTop: 2, marginBottom: 2 }
  const tooltip = { offsetLeft, offsetTop: 4, offsetRight: 0, offsetBottom: 0 }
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
      tooltip: { ...tooltip, title: { show: false }, legend },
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
