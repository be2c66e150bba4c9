import { numberFormat } from '@common/numbers'
import { floatOperate } from '@common/numbers/arithmetic'
import type { BookRow } from '@common/records/markets'

export interface Book {
  bids: readonly BookRow[]
  asks: readonly BookRow[]
}

/** The shorter side ends in empty lines. */
export interface BookLine {
  buyPrice?: string
  buyAmount?: number
  /** Length of the bar, in percent of half a line. */
  buyPercent: number
  sellPrice?: string
  sellAmount?: number
  sellPercent: number
}

/** Returns the price steps for grouping orders, smallest first. */
export const dotColumns = (priceScale: number): string[] =>
  Array.from({ length: 5 }, (_, index) => {
    const decimals = priceScale - index
    return decimals > 0 ? `0.${'1'.padStart(decimals, '0')}` : `1${'0'.repeat(-decimals)}`
  })

/** Rounds a price down to its step. */
export function formatDot(price: number, priceStep: string): string {
  const step = Number(priceStep)
  return step > 0.1
    ? numberFormat(Math.trunc(price / step) * step)
    : numberFormat(price, { decimals: priceStep.length - 2, trimMantissa: false })
}

export interface Group {
  price: string
  amount: number
}

/** Groups one side in steps of `priceStep`, best price first: ascending (1) or descending (-1). */
export function remakeList(list: readonly BookRow[], priceStep: string, direction: 1 | -1): Group[] {
  const groups = new Map<string, Group>()
  for (const row of list.toSorted((a, b) => direction * (a.price - b.price))) {
    const step = formatDot(row.price, priceStep)
    const amount = Number(row.amount)
    const group = groups.get(step)
    if (group) group.amount = floatOperate('add', group.amount, amount) ?? amount
    else groups.set(step, { price: step, amount })
  }
  return [...groups.values()]
}

const total = (side: Group[]) => side.reduce((sum, { amount }) => sum + amount, 0)

/** Groups the order book in steps of `priceStep`. The number of lines stays the same, so that nothing below it moves. */
export function deepData({ bids, asks }: Book, priceStep: string): BookLine[] {
  const buy = remakeList(bids, priceStep, -1)
  const sell = remakeList(asks, priceStep, 1)
  const maxTotal = Math.max(total(buy), total(sell))
  const percent = (amount = 0) => (maxTotal ? (100 * amount) / maxTotal : 0)
  return Array.from({ length: Math.max(bids.length, asks.length) }, (_, index) => ({
    buyPrice: buy[index]?.price,
    buyAmount: buy[index]?.amount,
    buyPercent: percent(buy[index]?.amount),
    sellPrice: sell[index]?.price,
    sellAmount: sell[index]?.amount,
    sellPercent: percent(sell[index]?.amount),
  }))
}

/** Formats amounts of books and trades: spot pairs keep their own decimals, others get as many as fit. */
export function formatAmount(amount: number, coinScale: number, type?: string): string {
  if (amount >= 1000) return numberFormat(amount, { average: true, trimMantissa: false })
  if (type === 'spot') return numberFormat(amount, { decimals: coinScale, trimMantissa: false })
  return numberFormat(amount, { decimals: amount < 10 ? 5 : 3 })
}

/** In 750ths of the screen width, as in the styles of `BookLines`. */
const size = { line: 62, side: 350 }

export function createDrawing(
  lines: readonly BookLine[],
  { type, coinScale }: { type?: string; coinScale: number },
) {
  const joinColumn = (formatLine: (line: BookLine) => string | undefined) =>
    lines.map((line) => formatLine(line) ?? '--').join('\n')
  const amountText = (amount?: number) =>
    amount === undefined ? undefined : formatAmount(amount, coinScale, type)
  const [width, height] = [2 * size.side, lines.length * size.line]
  /** Invisible dots that keep the bounds of the drawing constant: changing bounds cost browsers a new layer layout. */
  const corners = `M${-size.side} 0h0M${size.side} ${height}h0`
  /** From the centre to the left (-1) or to the right (1). */
  const bars = (direction: 1 | -1, percentOf: (line: BookLine) => number) =>
    lines.reduce((path, line, index) => {
      const length = (direction * size.side * percentOf(line)) / 100
      return `${path}M0 ${(index + 0.5) * size.line}h${length.toFixed(1)}`
    }, corners)
  return {
    viewBox: `${-size.side} 0 ${width} ${height}`,
    aspectRatio: `${width} / ${height}`,
    bidBars: bars(-1, ({ buyPercent }) => buyPercent),
    askBars: bars(1, ({ sellPercent }) => sellPercent),
    bidAmounts: joinColumn(({ buyAmount }) => amountText(buyAmount)),
    bidPrices: joinColumn(({ buyPrice }) => buyPrice),
    askPrices: joinColumn(({ sellPrice }) => sellPrice),
    askAmounts: joinColumn(({ sellAmount }) => amountText(sellAmount)),
  }
}
