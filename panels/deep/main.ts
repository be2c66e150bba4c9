import '@common/styles/tokens.css'
import './page.css'
import { expose, installPageScript, post, whenReady } from '@kit/page'
import { calculateDepth, priceLabels } from './depth'
import { openDepthChart, type DepthChart } from './drawing'

/** Draws the depth of an order book for a native page. */

installPageScript()

const container = document.getElementById('chart') ?? document.body
const prices = document.getElementById('prices') ?? document.body
let chart: DepthChart | undefined

// Invalid JSON throws, and the chart stays as it is.
expose('drawDept', (bidText: string, askText: string, decimals: number) => {
  const [bids, asks] = [JSON.parse(bidText), JSON.parse(askText)]
  const depth = calculateDepth(bids, asks)
  chart ??= openDepthChart(container)
  chart.draw(depth, decimals)
  for (const [index, price] of priceLabels(bids, asks, decimals).entries()) {
    const label = prices.children[index] ?? prices.appendChild(document.createElement('span'))
    label.textContent = price
  }
})

whenReady(() => post({ action: 'message' }))
