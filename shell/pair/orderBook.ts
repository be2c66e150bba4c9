import { numberFormat } from '@common/numbers'
import { floatOperate } from '@common/numbers/arithmetic'
import type { BookRow } from '@common/records/markets'

/** Both sides as the exchange sends them. */
export interface Book {
  bids: readonly BookRow[]
  asks: readonly BookRow[]
}

/** A line of the order book: a bid on the left, an ask on the right. Where a side ends there is nothing. */
export interface BookLine {
  buyPrice?: string
  buyAmount?: number
  /** How long the bar behind the bid is, in percent of its half of the line. */
  buyPercent: number
  sellPrice?: string
  sellAmount?: number
  sellPercent: number
}

/** The steps to which prices can be put together, the finest first. */
export const dotColumns = (priceScale: number): string[] =>
  Array.from({ length: 5 }, (_, place) => {
    const decimals = priceScale - place
    return decimals > 0 ? `0.${'1'.padStart(decimals, '0')}` : `1${'0'.repeat(-decimals)}`
  })

/** The step in which a price lies. Both sides are cut downwards. */
export function formatDot(price: number, dot: string): string {
  const step = Number(dot)
  return step > 0.1
    ? numberFormat(Math.trunc(price / step) * step)
    : numberFormat(price, { decimals: dot.length - 2, trimMantissa: false })
}

export interface Group {
  price: string
  amount: number
}

/** One side in steps of `dot`, the best price first: rising (1) or falling (-1). */
export function remakeList(list: readonly BookRow[], dot: string, way: 1 | -1): Group[] {
  const groups = new Map<string, Group>()
  for (const row of list.toSorted((a, b) => way * (a.price - b.price))) {
    const step = formatDot(row.price, dot)
    const amount = Number(row.amount)
    const group = groups.get(step)
    if (group) group.amount = floatOperate('add', group.amount, amount) ?? amount
    else groups.set(step, { price: step, amount })
  }
  return [...groups.values()]
}

const total = (side: Group[]) => side.reduce((sum, { amount }) => sum + amount, 0)

/**
 * The order book in steps of `dot`. It stays as long as the longer side was before, so that a coarse step doesn't pull
 * up what lies below.
 */
export function deepData({ bids, asks }: Book, dot: string): BookLine[] {
  const buy = remakeList(bids, dot, -1)
  const sell = remakeList(asks, dot, 1)
  const whole = Math.max(total(buy), total(sell))
  const percent = (amount = 0) => (whole ? (100 * amount) / whole : 0)
  return Array.from({ length: Math.max(bids.length, asks.length) }, (_, place) => ({
    buyPrice: buy[place]?.price,
    buyAmount: buy[place]?.amount,
    buyPercent: percent(buy[place]?.amount),
    sellPrice: sell[place]?.price,
    sellAmount: sell[place]?.amount,
    sellPercent: percent(sell[place]?.amount),
  }))
}

/** Amounts in books and among trades: spot pairs keep their own decimals, all others as many as fit. */
export function formatAmount(amount: number, coinScale: number, type?: string): string {
  if (amount >= 1000) return numberFormat(amount, { average: true, trimMantissa: false })
  if (type === 'spot') return numberFormat(amount, { decimals: coinScale, trimMantissa: false })
  return numberFormat(amount, { decimals: amount < 10 ? 5 : 3 })
}

/** In 750ths of the screen's width, as in the styles of `BookLines`. */
const size = { line: 62, side: 350 }

/** Lines as they are drawn: the text of each column, and each side's bars, which an SVG path strokes. */
export function drawingOf(
  lines: readonly BookLine[],
  { type, coinScale }: { type?: string; coinScale: number },
) {
  const column = (textOf: (line: BookLine) => string | undefined) =>
    lines.map((line) => textOf(line) ?? '--').join('\n')
  const amountText = (amount?: number) =>
    amount === undefined ? undefined : formatAmount(amount, coinScale, type)
  const [width, height] = [2 * size.side, lines.length * size.line]
  /** Dots without a size: a drawing whose edges move makes the browser look through all its layers. */
  const corners = `M${-size.side} 0h0M${size.side} ${height}h0`
  /** From the middle to the left (-1) or to the right (1). */
  const bars = (way: 1 | -1, percentOf: (line: BookLine) => number) =>
    lines.reduce((path, line, place) => {
      const length = (way * size.side * percentOf(line)) / 100
      return `${path}M0 ${(place + 0.5) * size.line}h${length.toFixed(1)}`
    }, corners)
  return {
    area: `${-size.side} 0 ${width} ${height}`,
    shape: `${width} / ${height}`,
    bidBars: bars(-1, ({ buyPercent }) => buyPercent),
    askBars: bars(1, ({ sellPercent }) => sellPercent),
    bidAmounts: column(({ buyAmount }) => amountText(buyAmount)),
    bidPrices: column(({ buyPrice }) => buyPrice),
    askPrices: column(({ sellPrice }) => sellPrice),
    askAmounts: column(({ sellAmount }) => amountText(sellAmount)),
  }
}
