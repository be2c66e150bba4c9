import { stat } from 'node:fs/promises'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { openFutures } from './futures'
import { watchRequests } from './requests'
import { rowsAtRest, screenAt, toldAfter } from './webScreens'

const app = await startApp()

const panelOf = (page: Page) => page.locator('.orders-panel')
const cardOf = (page: Page, pair: string) => panelOf(page).locator('.position-card', { hasText: pair })
const sheetOf = (page: Page, name: string) => page.getByRole('dialog', { name })

/** Anna holds ETH and SOL, and has an order waiting. */
async function openPositions() {
  const page = await app.open()
  await openFutures(page)
  await cardOf(page, 'ETHUSDT').waitFor()
  await rowsAtRest(page)
  return page
}

async function closeHalf(page: Page) {
  await cardOf(page, 'ETHUSDT').getByRole('button', { name: 'Close', exact: true }).tap()
  const sheet = sheetOf(page, 'Close')
  await sheet.getByRole('button', { name: 'Market' }).tap()
  await sheet.getByRole('slider').press('PageUp')
  await sheet.getByRole('slider').press('PageUp')
  const half = Number(await sheet.getByLabel('Close size').first().inputValue())
  await sheet.getByRole('button', { name: 'Confirm' }).dblclick()
  await page.getByRole('button', { name: "Don't use" }).dblclick()
  return half
}

const sizeOf = async (page: Page, pair: string) => {
  const text = await cardOf(page, pair).locator('dl > div', { hasText: 'Size' }).locator('dd').innerText()
  return Number(text)
}

test('half of a position is closed once, however often somebody taps', async () => {
  const page = await openPositions()
  const requests = await watchRequests(page, '/swap/order/close')
  const before = await sizeOf(page, 'ETHUSDT')
  const half = await closeHalf(page)
  expect(half).toBe(Math.floor(before / 2))
  await expect.poll(() => sizeOf(page, 'ETHUSDT')).toBe(before - half)
  expect(requests.sent).toBe(1)
})

test('after a lost answer the sheet stays, says so and shows what is left', async () => {
  const page = await openPositions()
  const requests = await watchRequests(page, '/swap/order/close')
  requests.isLost = true
  const before = await sizeOf(page, 'ETHUSDT')
  const [, half] = await toldAfter(() => closeHalf(page), page.getByText("The exchange didn't answer"))
  await sheetOf(page, 'Close')
    .getByText(`${before - half} Cont`)
    .waitFor()
  expect(requests.sent).toBe(1)
})

test('a tap on the figures of an order shows all about it', async () => {
  const page = await openPositions()
  await panelOf(page).getByRole('tab', { name: 'Orders' }).tap()
  await panelOf(page)
    .locator('.order-row')
    .first()
    .tap({ position: { x: 30, y: 95 } })
  await screenAt(page, 'entrust')
})

test('targets of a position wait among the orders, and all of them can be cancelled', async () => {
  const page = await openPositions()
  await cardOf(page, 'SOLUSDT').getByRole('button', { name: 'TP/SL' }).tap()
  const sheet = sheetOf(page, 'TP/SL')
  const stopLoss = sheet.getByRole('group', { name: 'Stop loss' })
  await stopLoss.getByLabel('Trigger price').fill('1')
  await stopLoss.getByText('Must be above the entry price').waitFor()
  await stopLoss.getByLabel('Trigger price').fill('99999')
  await stopLoss.getByLabel('Close size').fill('5')
  await sheet.getByRole('button', { name: 'Confirm' }).tap()

  await panelOf(page).getByRole('tab', { name: 'Orders' }).tap()
  await panelOf(page).locator('.order-row', { hasText: 'Mark 99,999' }).waitFor()
  await panelOf(page).getByRole('button', { name: 'Cancel all' }).tap()
  await panelOf(page).getByRole('tab', { name: 'Orders (0)' }).waitFor()
})

test('a sheet on a position that is liquidated offers nothing more, and its end is explained', async () => {
  const page = await openPositions()
  await cardOf(page, 'SOLUSDT').getByRole('button', { name: 'Close', exact: true }).tap()
  app.exchange.faults.movePrice('SOL/USDT', 60, 1)
  await page.getByText('This position no longer exists').waitFor()
  await sheetOf(page, 'Close').getByRole('button', { name: 'Confirm' }).waitFor({ state: 'detached' })
  await page.getByRole('button', { name: 'Got it' }).tap()

  await panelOf(page).getByRole('button', { name: 'Records' }).tap()
  await page.getByRole('tab', { name: 'Closed positions' }).tap()
  await page.getByRole('button', { name: 'Liquidated' }).first().tap()
  await page.getByText('The mark price of SOLUSDT reached').waitFor()
})

test('the picture of a position shows as much as its owner wants, and can be saved', async () => {
  const page = await openPositions()
  await cardOf(page, 'ETHUSDT').getByRole('button', { name: 'Share' }).tap()
  await page.getByRole('button', { name: 'ROI only' }).tap()
  const sheet = sheetOf(page, 'Share')
  await sheet.getByText('ETH/USDT').waitFor()
  expect(await sheet.getByText('PnL').count()).toBe(0)
  const [download] = await Promise.all([
    page.waitForEvent('download'),
    sheet.getByRole('button', { name: 'Save picture' }).tap(),
  ])
  const { size } = await stat(await download.path())
  expect(size).toBeGreaterThan(10_000)
})
