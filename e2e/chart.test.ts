import { topics } from '@common/backend/markets'
import type { Page, WebSocket } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'

const app = await startApp()

async function openPair() {
  const page = await app.open()
  const lines: WebSocket[] = []
  page.on('websocket', (line) => lines.push(line))
  await page.getByRole('button', { name: 'Markets' }).tap()
  await page.getByText('BTC/USDT').filter({ visible: true }).first().tap()
  return {
    page,
    chart: () => page.frames().findLast((frame) => frame.url().includes('/indexView.html?')),
    /** Settles when the chart hears of the pair's latest candle. */
    nextCandle: () => Promise.any(lines.map((line) => line.waitForEvent('framereceived', isCandle))),
  }
}

const isCandle = ({ payload }: { payload: string | Buffer }) =>
  String(payload).includes(topics.spotCandles('BTC/USDT'))

/** Runs in the chart, which is drawn elsewhere: has a rising candle been drawn? */
function hasCandles(): boolean {
  const canvas = document.querySelector('canvas')
  const paper = new OffscreenCanvas(canvas?.width ?? 1, canvas?.height ?? 1).getContext('2d')
  if (canvas) paper?.drawImage(canvas, 0, 0)
  const dots = paper?.getImageData(0, 0, paper.canvas.width, paper.canvas.height).data ?? []
  for (let at = 0; at < dots.length; at += 4)
    if (dots[at] === 0x31 && dots[at + 1] === 0xbd && dots[at + 2] === 0x65) return true
  return false
}

/** Runs in the chart: the line of dates at its lower edge. */
function dates(): string {
  const canvas = document.querySelector('canvas')
  const line = document.createElement('canvas')
  line.height = 20
  if (canvas) line.getContext('2d')?.drawImage(canvas, 0, line.height - canvas.height)
  return line.toDataURL()
}

async function drag(page: Page, from: [x: number, y: number], to: [x: number, y: number]): Promise<void> {
  const devtools = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove', part: number) => {
    const [x, y] = [from[0] + (to[0] - from[0]) * part, from[1] + (to[1] - from[1]) * part]
    return devtools.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x, y }] })
  }
  await touch('touchStart', 0)
  for (let step = 1; step <= 10; step++) await touch('touchMove', step / 10)
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

test('the candles of a pair come even when the exchange fails at first', async () => {
  app.exchange.faults.path('/market/history', { kind: 'broken' })
  const { page, chart } = await openPair()
  await page.getByText("Couldn't load").waitFor()
  app.exchange.faults.clear()
  await expect.poll(() => chart()?.evaluate(hasCandles)).toBe(true)
  await page.getByText("Couldn't load").waitFor({ state: 'detached' })
})

test('a finger turns the chart back in time, or scrolls past it', async () => {
  const { page, chart } = await openPair()
  await expect.poll(() => chart()?.evaluate(hasCandles)).toBe(true)
  const before = await chart()?.evaluate(dates)
  // The page takes no touches until it has come to rest.
  const turned = async () => {
    await drag(page, [100, 400], [250, 410])
    return chart()?.evaluate(dates)
  }
  await expect.poll(turned).not.toBe(before)

  const bar = page.getByRole('button', { name: 'Indicators' })
  const top = async () => (await bar.boundingBox())?.y ?? 0
  const place = await top()
  await drag(page, [150, 450], [160, 300])
  await expect.poll(top).toBeLessThan(place - 50)
})

test('a chart that was out of sight shows the candles of the pair that was chosen meanwhile', async () => {
  const { page, chart, nextCandle } = await openPair()
  await expect.poll(() => chart()?.evaluate(hasCandles)).toBe(true)
  await page.getByRole('tab', { name: 'About' }).tap()
  await nextCandle() // while there is nothing to draw on
  await page.getByRole('button', { name: 'BTC/USDT' }).tap()
  await page.getByPlaceholder('Search coins').fill('eth')
  await page.getByRole('button', { name: /^ETH \/USDT/ }).tap()
  await page.getByRole('tab', { name: 'Price' }).tap()
  await expect.poll(() => chart()?.evaluate(hasCandles)).toBe(true)
})
