/** What the page lends the chart, which has no styles of its own: colours and the face of its texts. */
export interface Looks {
  ink: string
  soft: string
  faint: string
  faces: string
}

const green = '#31bd65'
const red = '#eb4b6d'

export interface Trend {
  up: string
  down: string
}

/** With theme 1 rising candles are green, with any other they are red. */
export const trendOf = (theme: number): Trend =>
  theme === 1 ? { up: green, down: red } : { up: red, down: green }

export const grid = '#f2f6fa'

/** Dark enough for the figures of the legend, and easily told apart. */
export const lineColours = ['#d98200', '#7d5bd0', '#2f6bea', '#c8417e', '#0b8f96']

/** Of all texts, and of a row of figures, in pixels. */
export const textSize = 10
export const row = 14
