import '@common/styles/tokens.css'
import './page.css'
import { expose, installPageScript, post, whenReady } from '@kit/page'
import { depthOf, priceRow } from './depth'
import { openDepthChart, type DepthChart } from './drawing'

/** The page that draws the depth of an order book for a native page. */

installPageScript()

const place = document.getElementById('chart') ?? document.body
const prices = document.getElementById('prices') ?? document.body
let chart: DepthChart | undefined

// A book that can't be read leaves the drawing as it is: the error is reported where it happens.
expose('drawDept', (bidText: string, askText: string, decimals: number) => {
  const [bids, asks] = [JSON.parse(bidText), JSON.parse(askText)]
  const depth = depthOf(bids, asks)
  chart ??= openDepthChart(place)
  chart.draw(depth, decimals)
  for (const [place, price] of priceRow(bids, asks, decimals).entries()) {
    const label = prices.children[place] ?? prices.appendChild(document.createElement('span'))
    label.textContent = price
  }
})

whenReady(() => post({ action: 'message' }))
