import type { Frame, Page, Worker } from 'playwright-core'
import { swipe } from './finger'
import type { Bench, Phone } from './stand'

/** The candles of a pair: how soon they are there, how soon they follow a choice, how smoothly they move. */
export default {
  name: 'chart',
  async run({ address, phone, figure }) {
    const opened: number[] = []
    const chosen: number[] = []
    const moved: number[] = []
    for (let round = 0; round < 3; round++) {
      const device = await phone()
      const { page } = device
      await page.addInitScript(reportCandles)
      await page.goto(address)
      await page.locator('.kit-tab-item').nth(1).tap()
      const pairs = page.getByText('/USDT').filter({ visible: true })
      await pairs.first().waitFor()

      for (const row of [0, 1, 2]) {
        await page.waitForTimeout(6000) // the user reads the list
        const drawn = page.evaluate(fromTapToCandles)
        await pairs.nth(row).tap()
        opened.push(await drawn)
        await page.waitForTimeout(1000)
        if (row < 2) await page.getByRole('button', { name: 'Back' }).tap()
      }
      for (const interval of ['15m', '4H', '1D', '1m']) {
        const drawn = page.evaluate(nextCandles)
        await page.getByRole('button', { name: interval, exact: true }).tap()
        chosen.push((await drawn) - (await threadOf(page).evaluate(lastAnswer)))
        await page.waitForTimeout(500)
      }
      await addStudies(page)
      await fetchCandles(page, 5000)
      await threadOf(page).evaluate(slowDown, 4)
      for (let time = 0; time < 4; time++) moved.push(await pan(device))
      await device.close()
    }
    figure('chart: from the tap on a pair to its candles', opened, 'ms', { atMost: 180 })
    figure('chart: from the answer to other candles', chosen, 'ms', { atMost: 35 })
    figure('chart: one frame while 5,000 candles move', moved, 'ms', { atMost: 18 })
  },
} satisfies Bench

const chartOf = (page: Page): Frame => {
  const chart = page.frames().findLast((frame) => frame.url().includes('/indexView.html?'))
  if (!chart) throw new Error('there is no chart')
  return chart
}

/** The thread on which the candles are drawn. */
function threadOf(page: Page): Worker {
  const thread = page.workers().findLast((worker) => worker.url().includes('/thread-'))
  if (!thread) throw new Error('there is no chart')
  return thread
}

async function addStudies(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Indicators' }).tap()
  const sheet = page.getByRole('dialog')
  for (const study of ['MA', 'EMA', 'BOLL', 'MACD', 'RSI'])
    await sheet.getByRole('button', { name: study, exact: true }).tap()
  await sheet.getByRole('button', { name: 'Confirm' }).tap()
  await sheet.waitFor({ state: 'detached' })
}

/** Turns back in time until so many candles are there. */
async function fetchCandles(page: Page, count: number): Promise<void> {
  await page.mouse.move(150, 400)
  const thread = threadOf(page)
  // So many come with each answer.
  const wanted = (await thread.evaluate(countAnswers)) + count / 300
  while ((await thread.evaluate(countAnswers)) < wanted) await page.mouse.wheel(-1000, 0)
  // A finger that moves the chart doesn't point at a candle, as a mouse does.
  await page.mouse.move(0, 0)
}

/** Moves the candles to and fro for a second and tells how long a frame took, of the page or of the chart. */
async function pan({ page, devtools }: Phone): Promise<number> {
  const frames = Promise.all([chartOf(page).evaluate(timeOfFrame), threadOf(page).evaluate(timeOfFrame)])
  const [left, right] = [
    { x: 60, y: 400 },
    { x: 260, y: 400 },
  ]
  await swipe({ devtools }, left, right, 400)
  await swipe({ devtools }, right, left, 400)
  return Math.max(...(await frames))
}

// All that follows runs in the app. Its frames have clocks of their own, so times are counted from 1970.

interface Reporting {
  candlesDrawn?(time: number): void
}

/** Runs in every page before all else: the chart tells the app when candles are to be seen. */
function reportCandles(): void {
  if (!location.pathname.endsWith('/indexView.html')) return
  addEventListener('DOMContentLoaded', () => {
    const chart = document.getElementById('chart')
    if (!chart) return
    const observer = new MutationObserver(() => {
      if (chart.dataset.waiting) return
      requestAnimationFrame(() => {
        // The message comes after the frame has been painted.
        const { port1, port2 } = new MessageChannel()
        port1.onmessage = () =>
          (parent as Reporting).candlesDrawn?.(performance.timeOrigin + performance.now())
        port2.postMessage(undefined)
      })
    })
    observer.observe(chart, { attributeFilter: ['data-waiting'] })
  })
}

function nextCandles(): Promise<number> {
  return new Promise((resolve) => ((window as Reporting).candlesDrawn = resolve))
}

function fromTapToCandles(): Promise<number> {
  return new Promise((resolve) =>
    addEventListener(
      'click',
      ({ timeStamp }) =>
        ((window as Reporting).candlesDrawn = (time) => resolve(time - performance.timeOrigin - timeStamp)),
      { capture: true, once: true },
    ),
  )
}

function lastAnswer(): number {
  const answer = performance.getEntriesByType('resource').findLast(({ name }) => name.endsWith('/relay'))
  return performance.timeOrigin + ((answer as PerformanceResourceTiming | undefined)?.responseEnd ?? NaN)
}

function countAnswers(): number {
  return performance.getEntriesByType('resource').filter(({ name }) => name.endsWith('/relay')).length
}

/**
 * Only pages can be slowed down from outside. The chart's thread waits by itself after each drawing, until that has
 * taken so many times as long.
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

async function timeOfFrame(): Promise<number> {
  const nextFrame = () => new Promise<number>((resolve) => requestAnimationFrame(resolve))
  const start = await nextFrame()
  let frames = 0
  let now = start
  for (; now < start + 1000; frames++) now = await nextFrame()
  return (now - start) / frames
}
