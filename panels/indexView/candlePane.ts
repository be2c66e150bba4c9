import type { Candle } from './candles'
import { priceText } from './figures'
import type { Trend } from './looks'
import { heightOf, type Scale } from './scale'
import type { Sheet } from './sheet'

export const colourOfCandle = ({ open, close }: Candle, { up, down }: Trend) => (close < open ? down : up)

/** Of a candle or a bar; the rest is a gap. */
export const bodyWidth = (step: number) => step * 0.72

export function drawCandles({ pen, candles, first, end, view, placeOf, trend }: Sheet, scale: Scale): void {
  const width = bodyWidth(view.step)
  const wick = Math.min(width, 1)
  for (let at = first; at < end; at++) {
    const candle = candles[at]
    if (!candle) continue
    const { open, high, low, close } = candle
    const colour = colourOfCandle(candle, trend)
    const x = placeOf(at)
    const top = heightOf(high, scale)
    pen.box(colour, x - wick / 2, top, wick, heightOf(low, scale) - top)
    const head = heightOf(Math.max(open, close), scale)
    const foot = heightOf(Math.min(open, close), scale)
    pen.box(colour, x - width / 2, head, width, Math.max(foot - head, 1))
  }
}

/** Names the highest and the lowest price on show, each beside a little hook. */
export function markExtremes(sheet: Sheet, scale: Scale): void {
  const { candles, first, end } = sheet
  const shown = candles.slice(first, end)
  const high = Math.max(...shown.map((candle) => candle.high))
  const low = Math.min(...shown.map((candle) => candle.low))
  mark(sheet, first + shown.findIndex((candle) => candle.high === high), high, -1, scale)
  mark(sheet, first + shown.findIndex((candle) => candle.low === low), low, 1, scale)
}

function mark(
  { pen, width, placeOf, decimals, looks: { soft } }: Sheet,
  candle: number,
  price: number,
  direction: 1 | -1,
  scale: Scale,
): void {
  const x = placeOf(candle)
  const from = heightOf(price, scale) + 2 * direction
  const y = from + 6 * direction
  const side = x > width / 2 ? -1 : 1
  const hook = [x, x, x + 8 * side]
  pen.line(soft, hook, [from, y, y])
  const text = priceText(price, decimals)
  pen.text(soft, text, side > 0 ? x + 11 : x - 11 - pen.widthOf(text), y)
}
