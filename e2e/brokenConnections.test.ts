/*
 * Checks that a futures action takes effect once even though its request reaches the exchange
 * twice. openFuturesOverProxy connects a page through a proxy of its own and returns helpers bound
 * to that page and proxy. An action passed to cut has its connection broken after the exchange has
 * acted, and the test goes on only when the repeated request has been seen. The tests then compare
 * counters, amounts and labels with the values that a single execution gives. Steps build on each
 * other within a test, so their order matters.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { waitForStillRows, runAndWaitFor, openFutures } from './webScreens'

const app = await startApp()

async function openFuturesOverProxy() {
  const proxy = await app.openProxy()
  const page = await app.open({ port: proxy.port })
  await openFutures(page)
  const panel = page.locator('.orders-panel')
  const form = page.locator('.contract-form')
  await panel.locator('.position-card', { hasText: 'ETHUSDT' }).waitFor()

  /** Cuts the connection after the exchange has acted. The browser then repeats the request by itself. */
  async function cut(path: string, action: () => Promise<unknown>) {
    // The proxy is armed before the action runs, because the first request to this path is the one
    // to cut. The count then goes from 1, the original, to 2, the repeat. If the browser gave up
    // after the cut, it would stay at 1 and the poll would fail.
    const request = proxy.cutAfter(path)
    await action()
    await expect.poll(() => request.sent).toBe(2)
  }
  return {
    page,
    panel,
    form,
    cut,
    /** The app shows the result after reconnecting. */
    cutAndWaitFor: (path: string, toast: string, action: () => Promise<unknown>) =>
      runAndWaitFor(() => cut(path, action), page.getByText(toast)),
    sheet: (name: string) => page.getByRole('dialog', { name }),
    async showTab(name: string) {
      await panel.getByRole('tab', { name }).tap()
      await waitForStillRows(page)
    },
  }
}

/**
 * The exact name matters on a position card, where "Close" would otherwise also match "Close now".
 * If several buttons still match, the first is tapped.
 */
const tap = (scope: Locator | Page, name: string) =>
  scope.getByRole('button', { name, exact: true }).first().tap()

test('places and cancels orders and changes settings once when the connection breaks', async () => {
  const { page, panel, form, sheet, cut, cutAndWaitFor, showTab } = await openFuturesOverProxy()
  const orders = panel.locator('.order-row')
  await showTab('Orders')
  expect(await orders.count()).toBe(1)
  await cutAndWaitFor('/swap/order/cancel', 'Order cancelled', () => tap(orders.first(), 'Cancel'))
  await expect.poll(() => orders.count()).toBe(0)

  await cut('/swap/order/switch-pattern', async () => {
    await tap(form, 'Isolated')
    await sheet('Margin mode').getByText('Cross', { exact: true }).first().tap()
    await tap(sheet('Margin mode'), 'Confirm')
  })
  // No toast is awaited for the two settings, so the renamed button in the form is the sign that
  // the change has arrived. The leverage is changed only after that.
  await form.getByRole('button', { name: 'Cross', exact: true }).waitFor()
  await cut('/swap/order/modify-leverage', async () => {
    await tap(form, '20x')
    await sheet('Adjust leverage').getByRole('textbox').fill('33')
    await tap(sheet('Adjust leverage'), 'Confirm')
  })
  await form.getByRole('button', { name: '33x', exact: true }).waitFor()

  await form.getByLabel('Price').fill('1000')
  await form.getByLabel('Amount').fill('20')
  await cutAndWaitFor('/swap/order/open', 'Order placed', async () => {
    await tap(form, 'Buy / Long')
    await tap(sheet('Check your order'), 'Confirm')
    await tap(page, "Don't use")
  })
  // The list was empty after the cancellation, so one order gives "Orders (1)", while an order
  // placed twice would give "Orders (2)". The row with 33x also shows that the order uses the new
  // leverage.
  await panel.getByRole('tab', { name: 'Orders (1)' }).waitFor()
  await orders.filter({ hasText: '33x' }).waitFor()
})

test('changes positions once when the connection breaks', async () => {
  const { page, panel, sheet, cutAndWaitFor, showTab } = await openFuturesOverProxy()
  const card = (pair: string) => panel.locator('.position-card', { hasText: pair })
  // Takes the first row of the card's list that contains the label. Thousands separators have to
  // go before parsing, since parseFloat stops at a comma: "1,234.5 USDT" would give 1 instead of
  // 1234.5. Text after the number is ignored.
  const readAmount = async (pair: string, name: string) => {
    const text = await card(pair).locator('dl > div', { hasText: name }).first().locator('dd').innerText()
    return parseFloat(text.replaceAll(',', ''))
  }
  // Both amounts are read before anything changes, as the later checks are relative to them.
  const size = await readAmount('ETHUSDT', 'Size')
  const margin = await readAmount('ETHUSDT', 'Margin (')
  await waitForStillRows(page)

  await cutAndWaitFor('/swap/order/ajust-principal', 'Margin adjusted', async () => {
    await card('ETHUSDT').getByRole('button', { name: 'Margin (' }).tap()
    await sheet('Adjust margin').getByLabel('Amount').first().fill('10')
    await tap(sheet('Adjust margin'), 'Confirm')
  })
  // Two digits of precision allow a difference below 0.005. With a margin of 50 the result must be
  // about 60; a repeated adjustment would give 70.
  await expect.poll(() => readAmount('ETHUSDT', 'Margin (')).toBeCloseTo(margin + 10, 2)

  await cutAndWaitFor('/swap/order/position-take-profit-stop-loss', 'Order placed', async () => {
    await tap(card('ETHUSDT'), 'TP/SL')
    const stopLoss = sheet('TP/SL').getByRole('group', { name: 'Stop loss' })
    await stopLoss.getByLabel('Trigger price').fill('1')
    await stopLoss.getByLabel('Close size').fill('5')
    await tap(sheet('TP/SL'), 'Confirm')
  })
  await panel.getByRole('tab', { name: 'Orders (2)' }).waitFor()

  await cutAndWaitFor('/swap/order/close', 'Closed at market', async () => {
    await tap(card('ETHUSDT'), 'Close')
    await tap(sheet('Close'), 'Market')
    await sheet('Close').getByLabel('Close size').first().fill('7')
    await tap(sheet('Close'), 'Confirm')
    await tap(page, "Don't use")
  })
  // Closing 7 twice would leave the size at 14 less. The partial close also has to leave the
  // position open, because the next step needs its card.
  await expect.poll(() => readAmount('ETHUSDT', 'Size')).toBe(size - 7)

  await waitForStillRows(page)
  await cutAndWaitFor('/swap/order/close-all', 'Closed at market', async () => {
    await tap(card('ETHUSDT'), 'Close now')
    await tap(page, 'Confirm')
    await tap(page, "Don't use")
  })
  // "Close now" on one card must remove that position and no other: one remains in the tab's
  // counter, and the SOLUSDT card is needed for the reversal.
  await card('ETHUSDT').waitFor({ state: 'detached' })
  await showTab('Positions (1)')

  // Reversing twice would restore the old position.
  await cutAndWaitFor('/swap/order/backhand?', 'Position reversed', async () => {
    await tap(card('SOLUSDT'), 'Reverse')
    await tap(sheet('Reverse'), 'Confirm')
  })
  await card('SOLUSDT').getByText('Long').waitFor()
})
