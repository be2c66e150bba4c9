/** All distances are in pixels. */
export interface View {
  /** From one candle to the next. */
  step: number
  /** How far the newest candle is beyond the right edge; negative if there is space behind it. */
  offset: number
}

export interface PlotArea {
  width: number
  candleCount: number
}

const rightMargin = 24
export const initialView: View = { step: 7, offset: -rightMargin }

const minStep = 1
const maxStep = 50
const minVisibleCandles = 2

export const moveView = ({ step, offset }: View, distance: number, area: PlotArea): View =>
  limitView({ step, offset: offset + distance }, area)

/** Changes the width of the candles by a factor. The position `x` stays where it is. */
export function zoomView({ step, offset }: View, factor: number, x: number, area: PlotArea): View {
  const newStep = Math.min(Math.max(step * factor, minStep), maxStep)
  const distance = area.width + offset - x
  return limitView({ step: newStep, offset: offset + distance * (newStep / step - 1) }, area)
}

function limitView({ step, offset }: View, { width, candleCount }: PlotArea): View {
  const oldest = Math.max(candleCount - minVisibleCandles, 0) * step
  const newest = Math.min(minVisibleCandles, candleCount) * step - width
  return { step, offset: Math.max(Math.min(offset, oldest), newest) }
}

/** Keeps older candles in place when new ones are added. */
export const addCandles = ({ step, offset }: View, added: number): View => ({
  step,
  offset: offset > 0 ? offset + added * step : offset,
})

/** Returns the middle of a candle. */
export const candleX = (candle: number, { step, offset }: View, { width, candleCount }: PlotArea): number =>
  width + offset - (candleCount - candle - 0.5) * step

export function candleAt(x: number, { step, offset }: View, { width, candleCount }: PlotArea): number {
  const candle = candleCount - Math.ceil((width + offset - x) / step)
  return Math.max(Math.min(candle, candleCount - 1), 0)
}

export const visibleCandles = (view: View, area: PlotArea): [first: number, end: number] => [
  candleAt(0, view, area),
  Math.min(area.candleCount - Math.floor(view.offset / view.step), area.candleCount),
]
