import { openChart, type CandleChart, type ChartStart, type News } from './chart'
import { openDrawing, type Drawing } from './drawing'
import type { Looks } from './looks'

/** Draws the chart for the page, which says by name what it wants. */

const opening = {
  /** Makes ready what can be ready before there is a pair. */
  open(canvas: OffscreenCanvas, looks: Looks): void {
    drawing = openDrawing(canvas, looks, (candle) => chart?.reach(candle))
    Object.assign(steps, drawing)
  },
  begin(start: ChartStart): void {
    if (drawing) Object.assign(steps, (chart = openChart(drawing, start, tell)))
  },
}

export type Steps = typeof opening & Drawing & CandleChart

const steps: Partial<Steps> = { ...opening }
let drawing: Drawing | undefined
let chart: CandleChart | undefined
const tell = (news: News | 'started') => postMessage(news)

addEventListener('message', ({ data: [name, ...values] }: MessageEvent<[keyof Steps, ...unknown[]]>) => {
  const step = steps[name]
  if (step) Reflect.apply(step, steps, values)
})
tell('started')
