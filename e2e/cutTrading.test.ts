/*
 * Checks that a trading request which the exchange has carried out, but whose answer never reached
 * the browser, takes effect a single time although it is sent twice. `openDesk` opens the futures
 * page through a cutter and returns helpers bound to that page. `cut` arms the cutter, performs
 * the taps and waits for the repeated request; `cutAndTold` also waits for the message to the
 * user. Within a test the steps build on each other, so their order matters.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { openFutures } from './futures'
import { rowsAtRest, toldAfter } from './webScreens'

const app = await startApp()

/** The futures tab on a line that can be cut. */
async function openDesk() {
  const cutter = await app.cutter()
  const page = await app.open({ port: cutter.port })
  await openFutures(page)
  const panel = page.locator('.orders-panel')
  const form = page.locator('.contract-form')
  await panel.locator('.position-card', { hasText: 'ETHUSDT' }).waitFor()

  /** The exchange does it, and then the line is gone. The browser sends it again by itself, which changes nothing. */
  async function cut(path: string, act: () => Promise<unknown>) {
    // The cutter looks at requests as they pass, so it has to be armed before the taps. Arming it
    // again replaces the previous text and starts a new count.
    const request = cutter.cutAfter(path)
    await act()
    // One is the request that was cut, two is the browser's own repeat. Continuing at one would
    // check the result before the repeat could do any harm.
    await expect.poll(() => request.sent).toBe(2)
  }
  return {
    page,
    panel,
    form,
    cut,
    /** The answer comes all the same, once the line is back. */
    cutAndTold: (path: string, said: string, act: () => Promise<unknown>) =>
      toldAfter(() => cut(path, act), page.getByText(said)),
    sheet: (name: string) => page.getByRole('dialog', { name }),
    async showTab(name: string) {
      await panel.getByRole('tab', { name }).tap()
      await rowsAtRest(page)
    },
  }
}

/**
 * Without `exact`, Playwright matches parts of names, and "Close" would also find "Close now".
 */
const tap = (where: Locator | Page, name: string) =>
  where.getByRole('button', { name, exact: true }).first().tap()

test('orders and settings whose connection breaks happen once', async () => {
  const { page, panel, form, sheet, cut, cutAndTold, showTab } = await openDesk()
  const orders = panel.locator('.order-row')
  await showTab('Orders')
  // `count()` doesn't wait for rows to appear, so it relies on `showTab` having let them settle.
  expect(await orders.count()).toBe(1)
  await cutAndTold('/swap/order/cancel', 'Order cancelled', () => tap(orders.first(), 'Cancel'))
  await expect.poll(() => orders.count()).toBe(0)

  // The outcome of the two settings is read from the form, whose buttons carry the current margin
  // mode and leverage as their names.
  await cut('/swap/order/switch-pattern', async () => {
    await tap(form, 'Isolated')
    await sheet('Margin mode').getByText('Cross', { exact: true }).first().tap()
    await tap(sheet('Margin mode'), 'Confirm')
  })
  await form.getByRole('button', { name: 'Cross', exact: true }).waitFor()
  await cut('/swap/order/modify-leverage', async () => {
    await tap(form, '20x')
    await sheet('Adjust leverage').getByRole('textbox').fill('33')
    await tap(sheet('Adjust leverage'), 'Confirm')
  })
  await form.getByRole('button', { name: '33x', exact: true }).waitFor()

  await form.getByLabel('Price').fill('1000')
  await form.getByLabel('Amount').fill('20')
  await cutAndTold('/swap/order/open', 'Order placed', async () => {
    await tap(form, 'Buy / Long')
    await tap(sheet('Check your order'), 'Confirm')
    await tap(page, "Don't use")
  })
  await panel.getByRole('tab', { name: 'Orders (1)' }).waitFor()
  // The row shows the leverage set above, so that change has reached the order too.
  await orders.filter({ hasText: '33x' }).waitFor()
})

test('changes of positions whose connection breaks happen once', async () => {
  const { page, panel, sheet, cutAndTold, showTab } = await openDesk()
  const card = (pair: string) => panel.locator('.position-card', { hasText: pair })
  const figure = async (pair: string, name: string) => {
    const text = await card(pair).locator('dl > div', { hasText: name }).first().locator('dd').innerText()
    // `parseFloat` stops at the first character that isn't part of a number. "1,234.5 USDT" would
    // give 1 with its comma, and gives 1234.5 without it; the unit is ignored.
    return parseFloat(text.replaceAll(',', ''))
  }
  const size = await figure('ETHUSDT', 'Size')
  const margin = await figure('ETHUSDT', 'Margin (')
  await rowsAtRest(page)

  await cutAndTold('/swap/order/ajust-principal', 'Margin adjusted', async () => {
    await card('ETHUSDT').getByRole('button', { name: 'Margin (' }).tap()
    await sheet('Adjust margin').getByLabel('Amount').first().fill('10')
    await tap(sheet('Adjust margin'), 'Confirm')
  })
  // Carried out twice, the change would be 20. The comparison allows a difference below 0.005.
  await expect.poll(() => figure('ETHUSDT', 'Margin (')).toBeCloseTo(margin + 10, 2)

  await cutAndTold('/swap/order/position-take-profit-stop-loss', 'Order placed', async () => {
    await tap(card('ETHUSDT'), 'TP/SL')
    const stopLoss = sheet('TP/SL').getByRole('group', { name: 'Stop loss' })
    await stopLoss.getByLabel('Trigger price').fill('1')
    await stopLoss.getByLabel('Close size').fill('5')
    await tap(sheet('TP/SL'), 'Confirm')
  })
  await panel.getByRole('tab', { name: 'Orders (2)' }).waitFor()

  await cutAndTold('/swap/order/close', 'Closed at market', async () => {
    await tap(card('ETHUSDT'), 'Close')
    await tap(sheet('Close'), 'Market')
    await sheet('Close').getByLabel('Close size').first().fill('7')
    await tap(sheet('Close'), 'Confirm')
    await tap(page, "Don't use")
  })
  // Closing 7 twice would leave `size - 14`.
  await expect.poll(() => figure('ETHUSDT', 'Size')).toBe(size - 7)

  await rowsAtRest(page)
  await cutAndTold('/swap/order/close-all', 'Closed at market', async () => {
    await tap(card('ETHUSDT'), 'Close now')
    await tap(page, 'Confirm')
    await tap(page, "Don't use")
  })
  await card('ETHUSDT').waitFor({ state: 'detached' })
  // The name holds the count, so this tap also proves that closing ETHUSDT has left the other
  // position alone.
  await showTab('Positions (1)')

  // Twice would be the old position again.
  await cutAndTold('/swap/order/backhand?', 'Position reversed', async () => {
    await tap(card('SOLUSDT'), 'Reverse')
    await tap(sheet('Reverse'), 'Confirm')
  })
  await card('SOLUSDT').getByText('Long').waitFor()
})
