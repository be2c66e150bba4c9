import type { Frame, Page, Worker } from 'playwright-core'
import { swipe } from './swipe'
import type { Bench, Phone } from './context'

/** The candles of a pair: how soon they appear, how soon another interval is drawn, how smoothly they move. */
export default {
  name: 'chart',
  async run({ address, openPhone, report }) {
    const opened: number[] = []
    const chosen: number[] = []
    const moved: number[] = []
    for (let round = 0; round < 3; round++) {
      const device = await openPhone()
      const { page } = device
      await page.addInitScript(reportCandles)
      await page.goto(address)
      await page.locator('.kit-tab-item').nth(1).tap()
      const pairs = page.getByText('/USDT').filter({ visible: true })
      await pairs.first().waitFor()

      for (const row of [0, 1, 2]) {
        await page.waitForTimeout(6000) // the user reads the list
        const drawn = page.evaluate(measureNextTapToCandles)
        await pairs.nth(row).tap()
        opened.push(await drawn)
        await page.waitForTimeout(1000)
        if (row < 2) await page.getByRole('button', { name: 'Back' }).tap()
      }
      for (const interval of ['15m', '4H', '1D', '1m']) {
        const drawn = page.evaluate(waitForCandles)
        await page.getByRole('button', { name: interval, exact: true }).tap()
        chosen.push((await drawn) - (await findChartWorker(page).evaluate(lastResponseTime)))
        await page.waitForTimeout(500)
      }
      await addIndicators(page)
      await loadCandles(page, 5000)
      await findChartWorker(page).evaluate(slowDown, 4)
      for (let time = 0; time < 4; time++) moved.push(await measurePanning(device))
      await device.close()
    }
    report('chart: from the tap on a pair to its candles', opened, 'ms', { atMost: 180 })
    report('chart: from the response to other candles', chosen, 'ms', { atMost: 35 })
    report('chart: one frame while 5,000 candles move', moved, 'ms', { atMost: 18 })
  },
} satisfies Bench

const findChart = (page: Page): Frame => {
  const chart = page.frames().findLast((frame) => frame.url().includes('/indexView.html?'))
  if (!chart) throw new Error('there is no chart')
  return chart
}

function findChartWorker(page: Page): Worker {
  const worker = page.workers().findLast((worker) => worker.url().includes('/worker-'))
  if (!worker) throw new Error('there is no chart')
  return worker
}

async function addIndicators(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Indicators' }).tap()
  const sheet = page.getByRole('dialog')
  for (const indicator of ['MA', 'EMA', 'BOLL', 'MACD', 'RSI'])
    await sheet.getByRole('button', { name: indicator, exact: true }).tap()
  await sheet.getByRole('button', { name: 'Confirm' }).tap()
  await sheet.waitFor({ state: 'detached' })
}

async function loadCandles(page: Page, count: number): Promise<void> {
  await page.mouse.move(150, 400)
  const worker = findChartWorker(page)
  const candlesPerResponse = 300
  const responses = (await worker.evaluate(countResponses)) + count / candlesPerResponse
  while ((await worker.evaluate(countResponses)) < responses) await page.mouse.wheel(-1000, 0)
  // A mouse left over the chart would keep a candle selected.
  await page.mouse.move(0, 0)
}

/** Moves the candles to and fro for a second. Resolves with the frame time of the page or of the chart, whichever is longer. */
async function measurePanning({ page, devtools }: Phone): Promise<number> {
  const frames = Promise.all([
    findChart(page).evaluate(measureFrame),
    findChartWorker(page).evaluate(measureFrame),
  ])
  const [left, right] = [
    { x: 60, y: 400 },
    { x: 260, y: 400 },
  ]
  await swipe({ devtools }, left, right, 400)
  await swipe({ devtools }, right, left, 400)
  return Math.max(...(await frames))
}

// All that follows runs in the app. Each of its frames has a time origin of its own, so times are since the epoch.

interface ReportingWindow {
  candlesDrawn?(time: number): void
}

/** Runs in every page before its scripts: calls `candlesDrawn` of the app when the chart shows candles. */
function reportCandles(): void {
  if (!location.pathname.endsWith('/indexView.html')) return
  addEventListener('DOMContentLoaded', () => {
    const chart = document.getElementById('chart')
    if (!chart) return
    const observer = new MutationObserver(() => {
      if (chart.dataset.waiting) return
      requestAnimationFrame(() => {
        // Messages are handled after the frame has been painted.
        const { port1, port2 } = new MessageChannel()
        port1.onmessage = () =>
          (parent as ReportingWindow).candlesDrawn?.(performance.timeOrigin + performance.now())
        port2.postMessage(undefined)
      })
    })
    observer.observe(chart, { attributeFilter: ['data-waiting'] })
  })
}

function waitForCandles(): Promise<number> {
  return new Promise((resolve) => ((window as ReportingWindow).candlesDrawn = resolve))
}

function measureNextTapToCandles(): Promise<number> {
  return new Promise((resolve) =>
    addEventListener(
      'click',
      ({ timeStamp }) =>
        ((window as ReportingWindow).candlesDrawn = (time) =>
          resolve(time - performance.timeOrigin - timeStamp)),
      { capture: true, once: true },
    ),
  )
}

function lastResponseTime(): number {
  const response = performance.getEntriesByType('resource').findLast(({ name }) => name.endsWith('/relay'))
  return performance.timeOrigin + ((response as PerformanceResourceTiming | undefined)?.responseEnd ?? NaN)
}

function countResponses(): number {
  return performance.getEntriesByType('resource').filter(({ name }) => name.endsWith('/relay')).length
}

/**
 * Slows down the chart's worker by waiting after each drawing: the browser's CPU throttling reaches only pages.
 */
function slowDown(times: number): void {
  const nextFrame = requestAnimationFrame
  globalThis.requestAnimationFrame = (draw) =>
    nextFrame((now) => {
      const start = performance.now()
      draw(now)
      const end = start + times * (performance.now() - start)
      while (performance.now() < end);
    })
}

async function measureFrame(): Promise<number> {
  const nextFrame = () => new Promise<number>((resolve) => requestAnimationFrame(resolve))
  const start = await nextFrame()
  let frames = 0
  let now = start
  for (; now < start + 1000; frames++) now = await nextFrame()
  return (now - start) / frames
}
