import { openChart, type CandleChart, type ChartStart, type ChartEvent } from './chart'
import { openDrawing, type Drawing } from './drawing'
import type { ChartStyles } from './styles'

/** The worker that draws the chart. The page calls its functions by name. */

const startCommands = {
  /** Prepares the drawing before the pair is known. */
  open(canvas: OffscreenCanvas, styles: ChartStyles): void {
    drawing = openDrawing(canvas, styles, (candle) => chart?.loadBefore(candle))
    Object.assign(commands, drawing)
  },
  begin(start: ChartStart): void {
    if (drawing) Object.assign(commands, (chart = openChart(drawing, start, emit)))
  },
}

export type ChartCommands = typeof startCommands & Drawing & CandleChart

const commands: Partial<ChartCommands> = { ...startCommands }
let drawing: Drawing | undefined
let chart: CandleChart | undefined
const emit = (event: ChartEvent | 'started') => postMessage(event)

addEventListener(
  'message',
  ({ data: [name, ...values] }: MessageEvent<[keyof ChartCommands, ...unknown[]]>) => {
    const command = commands[name]
    if (command) Reflect.apply(command, commands, values)
  },
)
emit('started')
