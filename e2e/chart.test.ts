/*
 * Tests the price chart by reading pixels, as its candles exist only on a canvas inside a frame.
 * openPair opens a pair and returns functions that find the current chart frame and wait for the
 * next candle from the exchange. hasCandles and dates are evaluated inside that frame, so they can
 * use nothing from this module. Drawing takes time, so the tests poll these readers until the
 * picture fits.
 */
import { topics } from '@common/backend/markets'
import type { Page, WebSocket } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'

const app = await startApp()

async function openPair() {
  const page = await app.open()
  const sockets: WebSocket[] = []
  // Only sockets opened after this line are collected, so the listener is added before the taps
  // that open the pair.
  page.on('websocket', (socket) => sockets.push(socket))
  await page.getByRole('button', { name: 'Markets' }).tap()
  await page.getByText('BTC/USDT').filter({ visible: true }).first().tap()
  return {
    page,
    // Looked up on each call, because the frame may not exist yet. In that case the result is
    // undefined and the callers' polls try again.
    chart: () => page.frames().findLast((frame) => frame.url().includes('/indexView.html?')),
    // The first socket to bring a candle wins. A socket that closes while waiting fails alone; the
    // whole wait fails only if all of them do.
    nextCandle: () => Promise.any(sockets.map((socket) => socket.waitForEvent('framereceived', isCandle))),
  }
}

const isCandle = ({ payload }: { payload: string | Buffer }) =>
  String(payload).includes(topics.spotCandles('BTC/USDT'))

/** Runs in the chart, whose canvas is drawn by a worker: does it show a rising candle? */
function hasCandles(): boolean {
  const canvas = document.querySelector('canvas')
  // A canvas handed to a worker gives out no context of its own, so its picture is copied to a
  // second one for reading. Without a canvas, a blank copy of one pixel is read and the result is
  // false.
  const context = new OffscreenCanvas(canvas?.width ?? 1, canvas?.height ?? 1).getContext('2d')
  if (canvas) context?.drawImage(canvas, 0, 0)
  const pixels = context?.getImageData(0, 0, context.canvas.width, context.canvas.height).data ?? []
  // Each pixel takes four bytes: red, green, blue and opacity. One pixel of exactly this green is
  // enough.
  for (let at = 0; at < pixels.length; at += 4)
    if (pixels[at] === 0x31 && pixels[at + 1] === 0xbd && pixels[at + 2] === 0x65) return true
  return false
}

/** Runs in the chart: returns the dates at its lower edge as a picture. */
function dates(): string {
  const canvas = document.querySelector('canvas')
  const strip = document.createElement('canvas')
  strip.height = 20
  // The negative offset leaves just the bottom of the chart on the strip: for a canvas 400 high,
  // drawing starts at -380, and rows 380 to 399 remain.
  if (canvas) strip.getContext('2d')?.drawImage(canvas, 0, strip.height - canvas.height)
  return strip.toDataURL()
}

async function drag(page: Page, from: [x: number, y: number], to: [x: number, y: number]): Promise<void> {
  const devtools = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove', part: number) => {
    // Moves in ten equal parts. From [100, 400] to [250, 410], the fifth step is at [175, 405].
    const [x, y] = [from[0] + (to[0] - from[0]) * part, from[1] + (to[1] - from[1]) * part]
    return devtools.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x, y }] })
  }
  await touch('touchStart', 0)
  for (let step = 1; step <= 10; step++) await touch('touchMove', step / 10)
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

test('loads the candles of a pair after the exchange has failed at first', async () => {
  app.exchange.faults.path('/market/history', { kind: 'broken' })
  const { page, chart } = await openPair()
  await page.getByText("Couldn't load").waitFor()
  app.exchange.faults.clear()
  await expect.poll(() => chart()?.evaluate(hasCandles)).toBe(true)
  await page.getByText("Couldn't load").waitFor({ state: 'detached' })
})

test('moves the chart back in time when dragged sideways, and scrolls the page when dragged up', async () => {
  const { page, chart } = await openPair()
  await expect.poll(() => chart()?.evaluate(hasCandles)).toBe(true)
  const initialDates = await chart()?.evaluate(dates)
  // Repeated, because the page accepts no touches while it opens.
  const dragAndRead = async () => {
    await drag(page, [100, 400], [250, 410])
    return chart()?.evaluate(dates)
  }
  await expect.poll(dragAndRead).not.toBe(initialDates)

  const bar = page.getByRole('button', { name: 'Indicators' })
  const top = async () => (await bar.boundingBox())?.y ?? 0
  const initialTop = await top()
  // This drag goes up by 150 and sideways by only 10, so it must count as scrolling. The bar has
  // to rise by more than 50, which rules out a small shift of the layout.
  await drag(page, [150, 450], [160, 300])
  await expect.poll(top).toBeLessThan(initialTop - 50)
})

test('shows the candles of a pair that was chosen while the chart was hidden', async () => {
  const { page, chart, nextCandle } = await openPair()
  await expect.poll(() => chart()?.evaluate(hasCandles)).toBe(true)
  await page.getByRole('tab', { name: 'About' }).tap()
  await nextCandle() // arrives while the chart is hidden
  await page.getByRole('button', { name: 'BTC/USDT' }).tap()
  await page.getByPlaceholder('Search coins').fill('eth')
  await page.getByRole('button', { name: /^ETH \/USDT/ }).tap()
  await page.getByRole('tab', { name: 'Price' }).tap()
  await expect.poll(() => chart()?.evaluate(hasCandles)).toBe(true)
})
