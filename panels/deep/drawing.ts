/*
 * Draws both sides of an order book as filled areas, with a price and an amount label that follow
 * the cursor. `draw` keeps the latest depth and price decimals in the closure, where the cursor
 * code reads them. The horizontal axis holds positions in the price list, not prices, so
 * neighbours are equally far apart whatever the gap between them. Touches are turned into cursor
 * moves, which lead to `showLabels`.
 */
import { numberFormat } from '@common/numbers'
import uPlot from 'uplot'
import 'uplot/dist/uPlot.min.css'
import { formatPrice, type Depth } from './depth'

/** The fill is pale, so that labels on it stay readable. */
const areaStyle = (colour: string) => ({
  stroke: colour,
  fill: `${colour}12`,
  width: 1.5,
  points: { show: false },
})
const formatShort = (amount: number) => numberFormat(amount, { average: true })

export interface DepthChart {
  draw(depth: Depth, decimals: number): void
}

export function openDepthChart(container: HTMLElement): DepthChart {
  let depth: Depth = { prices: [], bids: [], asks: [] }
  let priceScale = 0
  const size = () => ({ width: container.clientWidth, height: container.clientHeight })
  // At each position one side of the book is null, so the other gives the amount. Outside the data
  // it is 0.
  const amountAt = (index: number) => depth.bids[index] ?? depth.asks[index] ?? 0

  const plot = new uPlot(
    {
      ...size(),
      padding: [12, 0, 0, 0],
      legend: { show: false },
      scales: { x: { time: false }, y: { range: (_, _lowest, highest) => [0, highest * 1.05 || 1] } },
      axes: [
        { show: false },
        {
          side: 1,
          size: 0,
          gap: -6,
          align: 2,
          stroke: '#676e7b',
          font: '11px sans-serif',
          grid: { show: false },
          ticks: { show: false },
          values: (_, amounts) => amounts.map((amount) => (amount ? formatShort(amount) : '')),
        },
      ],
      series: [{}, areaStyle('#35b966'), areaStyle('#e54e6f')],
      cursor: {
        drag: { x: false, y: false },
        move: (chart, left, top) => {
          // A negative position means that the cursor is away, and must stay negative for the
          // labels to hide.
          if (left < 0) return [left, top]
          // Snaps to the nearest price and to the height of its amount, so the labels don't depend
          // on how high the finger is.
          const index = chart.posToIdx(left)
          return [chart.valToPos(index, 'x'), chart.valToPos(amountAt(index), 'y')]
        },
      },
      hooks: { setCursor: [showLabels] },
    },
    [[], [], []],
    container,
  )

  const labels = ['price', 'amount'].map((name) => {
    const element = document.createElement('output')
    element.className = name
    plot.over.append(element)
    return element
  })

  function showLabels({ cursor: { idx, left = -1, top = 0 } }: uPlot): void {
    const [price, amount] = labels
    if (!price || !amount) return
    price.hidden = amount.hidden = idx == null || left < 0
    if (idx == null) return
    price.textContent = formatPrice(depth.prices[idx], priceScale)
    amount.textContent = formatShort(amountAt(idx))
    // Measured after the text is set and the label shown, since both decide its width. With a
    // label of 60 pixels on a plot of 300, `left` stays between 30 and 270.
    const halfWidth = price.offsetWidth / 2
    price.style.left = `${Math.min(Math.max(left, halfWidth), plot.over.clientWidth - halfWidth)}px`
    amount.style.top = `${top}px`
  }

  const moveCursor = ({ touches: [touch] }: TouchEvent) => {
    // The height can be 0 because `move` replaces it.
    if (touch) plot.setCursor({ left: touch.clientX - container.getBoundingClientRect().left, top: 0 })
  }
  container.addEventListener('touchstart', moveCursor, { passive: true })
  container.addEventListener('touchmove', moveCursor, { passive: true })
  for (const end of ['touchend', 'touchcancel'] as const)
    container.addEventListener(end, () => plot.setCursor({ left: -10, top: -10 }))

  // A hidden container has width 0; the chart then keeps its last size.
  new ResizeObserver(() => container.clientWidth && plot.setSize(size())).observe(container)

  return {
    draw(next, decimals) {
      depth = next
      priceScale = decimals
      plot.setData([next.prices.map((_, index) => index), next.bids, next.asks])
    },
  }
}
