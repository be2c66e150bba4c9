/** Colours and font that the page reads from its CSS, which a worker can't. */
export interface ChartStyles {
  ink: string
  soft: string
  faint: string
  fontFamily: string
}

const green = '#31bd65'
const red = '#eb4b6d'

export interface TrendColours {
  up: string
  down: string
}

/** Returns green for rising candles with theme 1, red with any other. */
export const trendColours = (theme: number): TrendColours =>
  theme === 1 ? { up: green, down: red } : { up: red, down: green }

export const gridColour = '#f2f6fa'

/** Dark enough for the texts of the legend, and easy to distinguish. */
export const lineColours = ['#d98200', '#7d5bd0', '#2f6bea', '#c8417e', '#0b8f96']

export const textSizePx = 10
export const rowHeight = 14
