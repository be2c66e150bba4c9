/*
 * Works on the futures positions of a logged-in member: closing a part, stop orders, liquidation
 * and the shared picture. Tests start from openPositions, which returns once the rows stand still,
 * and find cards and sheets by their visible text or name. Sizes are read from the card before and
 * after an action, while a request counter shows whether a double tap sent one order or two. All
 * tests use the same app, whose exchange can be told to move a price.
 */
import { stat } from 'node:fs/promises'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { watchRequests } from './requests'
import { waitForStillRows, waitForScreen, runAndWaitFor, openFutures } from './webScreens'

const app = await startApp()

const ordersPanel = (page: Page) => page.locator('.orders-panel')
const positionCard = (page: Page, pair: string) =>
  ordersPanel(page).locator('.position-card', { hasText: pair })
const sheetNamed = (page: Page, name: string) => page.getByRole('dialog', { name })

/** Opens the futures tab of Anna, who has positions in ETH and SOL and an open order. */
async function openPositions() {
  const page = await app.open()
  await openFutures(page)
  await positionCard(page, 'ETHUSDT').waitFor()
  await waitForStillRows(page)
  return page
}

/**
 * Taps twice on both the confirmation and the question after it, so callers can check that one
 * request was sent. Returns the size that the sheet offered, which is read before confirming.
 */
async function closeHalf(page: Page) {
  await positionCard(page, 'ETHUSDT').getByRole('button', { name: 'Close', exact: true }).tap()
  const sheet = sheetNamed(page, 'Close')
  await sheet.getByRole('button', { name: 'Market' }).tap()
  // Two presses bring the slider to half. The size is rounded down to whole contracts: 7 would
  // give 3.
  await sheet.getByRole('slider').press('PageUp')
  await sheet.getByRole('slider').press('PageUp')
  const half = Number(await sheet.getByLabel('Close size').first().inputValue())
  await sheet.getByRole('button', { name: 'Confirm' }).dblclick()
  await page.getByRole('button', { name: "Don't use" }).dblclick()
  return half
}

/**
 * The text must be a bare number; a unit or a thousands comma would turn the result into NaN.
 */
const readSize = async (page: Page, pair: string) => {
  const text = await positionCard(page, pair)
    .locator('dl > div', { hasText: 'Size' })
    .locator('dd')
    .innerText()
  return Number(text)
}

test('closes half of a position once when tapped twice', async () => {
  const page = await openPositions()
  const requests = await watchRequests(page, '/swap/order/close')
  const before = await readSize(page, 'ETHUSDT')
  const half = await closeHalf(page)
  expect(half).toBe(Math.floor(before / 2))
  // Polled because the card changes some time after the request. From 7 with 3 closed, 4 remain.
  await expect.poll(() => readSize(page, 'ETHUSDT')).toBe(before - half)
  expect(requests.sent).toBe(1)
})

test('keeps the sheet open after a lost response, and shows the remaining size', async () => {
  const page = await openPositions()
  const requests = await watchRequests(page, '/swap/order/close')
  // Has to be set before the sheet is confirmed, or the response would still arrive.
  requests.isLost = true
  const before = await readSize(page, 'ETHUSDT')
  // The second element is the result of closeHalf; the wait for the error text runs along with it.
  const [, half] = await runAndWaitFor(() => closeHalf(page), page.getByText("The exchange didn't answer"))
  // The exchange did carry out the order although its answer was lost, so the sheet must show the
  // reduced size. The count of 1 below proves that the app didn't send the order again by itself.
  await sheetNamed(page, 'Close')
    .getByText(`${before - half} Cont`)
    .waitFor()
  expect(requests.sent).toBe(1)
})

test('opens the details of an order by a tap on it', async () => {
  const page = await openPositions()
  await ordersPanel(page).getByRole('tab', { name: 'Orders' }).tap()
  await ordersPanel(page)
    .locator('.order-row')
    .first()
    .tap({ position: { x: 30, y: 95 } }) // on its values, beside its buttons
  await waitForScreen(page, 'entrust')
})

test('lists TP/SL orders of a position among the open orders, and cancels all of them', async () => {
  const page = await openPositions()
  await positionCard(page, 'SOLUSDT').getByRole('button', { name: 'TP/SL' }).tap()
  const sheet = sheetNamed(page, 'TP/SL')
  const stopLoss = sheet.getByRole('group', { name: 'Stop loss' })
  // The stop loss must lie above the entry price here, as for a short position: 1 is refused and
  // 99999 is accepted.
  await stopLoss.getByLabel('Trigger price').fill('1')
  await stopLoss.getByText('Must be above the entry price').waitFor()
  await stopLoss.getByLabel('Trigger price').fill('99999')
  await stopLoss.getByLabel('Close size').fill('5')
  await sheet.getByRole('button', { name: 'Confirm' }).tap()

  await ordersPanel(page).getByRole('tab', { name: 'Orders' }).tap()
  await ordersPanel(page).locator('.order-row', { hasText: 'Mark 99,999' }).waitFor()
  await ordersPanel(page).getByRole('button', { name: 'Cancel all' }).tap()
  // The count in the tab's name must fall to 0, so the new stop order has to go along with those
  // that were open before.
  await ordersPanel(page).getByRole('tab', { name: 'Orders (0)' }).waitFor()
})

test('disables the sheet of a position that is liquidated, and explains the liquidation', async () => {
  const page = await openPositions()
  await positionCard(page, 'SOLUSDT').getByRole('button', { name: 'Close', exact: true }).tap()
  // The price moves while the sheet is open, so the position vanishes under a sheet that could
  // still be confirmed.
  app.exchange.faults.movePrice('SOL/USDT', 60, 1)
  await page.getByText('This position no longer exists').waitFor()
  await sheetNamed(page, 'Close').getByRole('button', { name: 'Confirm' }).waitFor({ state: 'detached' })
  await page.getByRole('button', { name: 'Got it' }).tap()

  await ordersPanel(page).getByRole('button', { name: 'Records' }).tap()
  await page.getByRole('tab', { name: 'Closed positions' }).tap()
  await page.getByRole('button', { name: 'Liquidated' }).first().tap()
  await page.getByText('The mark price of SOLUSDT reached').waitFor()
})

test('saves a picture of a position with only the chosen details', async () => {
  const page = await openPositions()
  await positionCard(page, 'ETHUSDT').getByRole('button', { name: 'Share' }).tap()
  await page.getByRole('button', { name: 'ROI only' }).tap()
  const sheet = sheetNamed(page, 'Share')
  // count() below doesn't wait. Without this line it could find no PnL simply because the sheet
  // isn't drawn yet.
  await sheet.getByText('ETH/USDT').waitFor()
  expect(await sheet.getByText('PnL').count()).toBe(0)
  // Listens before the tap, since a download that starts earlier than the listener would be
  // missed.
  const [download] = await Promise.all([
    page.waitForEvent('download'),
    sheet.getByRole('button', { name: 'Save picture' }).tap(),
  ])
  const { size } = await stat(await download.path())
  // Rules out an empty or nearly empty picture; its content isn't compared.
  expect(size).toBeGreaterThan(10_000)
})
