import { numberFormat } from '@common/numbers'
import uPlot from 'uplot'
import 'uplot/dist/uPlot.min.css'
import { priceText, type Depth } from './depth'

/** So pale that the labels below the areas can be read. */
const area = (colour: string) => ({
  stroke: colour,
  fill: `${colour}12`,
  width: 1.5,
  points: { show: false },
})
const short = (amount: number) => numberFormat(amount, { average: true })

export interface DepthChart {
  draw(depth: Depth, decimals: number): void
}

/** Two areas that meet in the middle. A finger on them reads a price and what waits up to it. */
export function openDepthChart(place: HTMLElement): DepthChart {
  let depth: Depth = { prices: [], bids: [], asks: [] }
  let priceScale = 0
  const size = () => ({ width: place.clientWidth, height: place.clientHeight })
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
          stroke: '#999',
          font: '11px sans-serif',
          grid: { show: false },
          ticks: { show: false },
          values: (_, amounts) => amounts.map((amount) => (amount ? short(amount) : '')),
        },
      ],
      series: [{}, area('#35b966'), area('#e54e6f')],
      cursor: {
        drag: { x: false, y: false },
        // The cross stands on the line.
        move: (chart, left, top) => {
          if (left < 0) return [left, top]
          const index = chart.posToIdx(left)
          return [chart.valToPos(index, 'x'), chart.valToPos(amountAt(index), 'y')]
        },
      },
      hooks: { setCursor: [label] },
    },
    [[], [], []],
    place,
  )

  const labels = ['price', 'amount'].map((name) => {
    const element = document.createElement('output')
    element.className = name
    plot.over.append(element)
    return element
  })

  function label({ cursor: { idx, left = -1, top = 0 } }: uPlot): void {
    const [price, amount] = labels
    if (!price || !amount) return
    price.hidden = amount.hidden = idx == null || left < 0
    if (idx == null) return
    price.textContent = priceText(depth.prices[idx], priceScale)
    amount.textContent = short(amountAt(idx))
    const half = price.offsetWidth / 2
    price.style.left = `${Math.min(Math.max(left, half), plot.over.clientWidth - half)}px`
    amount.style.top = `${top}px`
  }

  const follow = ({ touches: [finger] }: TouchEvent) => {
    if (finger) plot.setCursor({ left: finger.clientX - place.getBoundingClientRect().left, top: 0 })
  }
  place.addEventListener('touchstart', follow, { passive: true })
  place.addEventListener('touchmove', follow, { passive: true })
  for (const end of ['touchend', 'touchcancel'] as const)
    place.addEventListener(end, () => plot.setCursor({ left: -10, top: -10 }))

  new ResizeObserver(() => place.clientWidth && plot.setSize(size())).observe(place)

  return {
    draw(next, decimals) {
      depth = next
      priceScale = decimals
      plot.setData([next.prices.map((_, index) => index), next.bids, next.asks])
    },
  }
}
