/*
 * Buys and sells coins through the exchange's own desk, partners and members, and pays by phone
 * number, as a logged-in user would. `openDesk` logs in and returns the page together with the
 * frame of the first screen; each later screen is a frame of its own that has to be waited for.
 * `faults` changes prices, delays requests and moves orders on from the exchange's side. Where a
 * connection has to break, the page is opened through a proxy, by passing its port.
 */
import type { Frame, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { loseResponse, watchRequests } from './requests'
import { waitUntilTappable, logIn, openRoute, waitForScreen, runAndWaitFor } from './webScreens'

const app = await startApp({ settings: { captcha: { script: '' } } })
const { faults } = app.exchange

/**
 * Without a port the page connects to the app directly. Tests that cut the connection pass the
 * port of their proxy, which must therefore be open before the page is.
 */
async function openDesk(route: string, port?: number): Promise<{ page: Page; desk: Frame }> {
  const page = await app.open({ port })
  await logIn(page, 'anna@example.com')
  return { page, desk: await openRoute(page, route) }
}

/**
 * Playwright accepts a file from memory, so the upload needs nothing on disk.
 */
const transferPicture = {
  name: 'transfer.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
    'base64',
  ),
}

test('buys from the exchange with an uploaded receipt when the response to the order is lost', async () => {
  const { page, desk } = await openDesk('fastTrade')
  const buy = desk.getByRole('button', { name: 'Buy USDT' })
  await desk.getByLabel('You pay').fill('20')
  // 20 is below the minimum of 100, so the tap brings up only the message, and the same form can
  // then be filled with 720.
  await runAndWaitFor(() => buy.tap(), desk.getByText('One purchase can be 100 to 50,000 CNY'))
  await desk.getByLabel('You pay').fill('720')
  await buy.tap()

  const draft = await waitForScreen(page, 'buyCoin')
  await draft.getByText('You pay 720 CNY').waitFor()
  // The prices change after the draft has been shown and before the order is placed. The record at
  // the end still has to read 720.
  faults.desks({ price: 1 })
  await loseResponse(page, '/otc/ctcOrder/buy')
  const placing = await watchRequests(page, '/otc/ctcOrder/buy')
  await draft.getByRole('button', { name: 'Place the order' }).tap()

  const order = await waitForScreen(page, 'fastTrade/detail')
  // The order exists although its response was lost. The app has to find it and open it without
  // sending a second purchase.
  expect(placing.sent).toBe(1)
  // The listener has to exist before the tap, because the event is not kept for a later one.
  const chosen = page.waitForEvent('filechooser')
  await order.locator('.receipt button').first().tap()
  await (await chosen).setFiles(transferPicture)
  const paid = order.getByRole('button', { name: 'I have paid' })
  // Playwright doesn't consider opacity when it decides whether a button can be tapped. Without
  // this wait the tap could land while the button is still dimmed.
  await expect.poll(() => paid.evaluate((button) => getComputedStyle(button).opacity)).toBe('1')
  await paid.tap()
  await order.getByText('The coins arrive within 30 minutes').waitFor()
  faults.deskOrder('next')
  await order.getByText('Completed').waitFor()

  await order.getByRole('button', { name: 'Back' }).tap()
  const orders = await waitForScreen(page, 'fastTrade/record')
  await orders.getByText('¥ 720.00').waitFor()
})

test('opens an order whose connection broke before the exchange acted, and reports it after leaving the form', async () => {
  const proxy = await app.openProxy()
  const { page, desk } = await openDesk('fastTrade', proxy.port)
  // Filling the form and placing the order are separate, so that a test can set up its delay or
  // cut between the two.
  async function draft() {
    await desk.getByLabel('You pay').fill('730')
    await desk.getByRole('button', { name: 'Buy USDT' }).tap()
    const form = await waitForScreen(page, 'buyCoin')
    return { form, place: () => form.getByRole('button', { name: 'Place the order' }).tap() }
  }
  const first = await draft()
  // The delay of 4000 ms is far longer than the 300 ms after which the proxy ends the connection,
  // so the exchange hasn't acted yet when the browser sends the request again.
  faults.path('/otc/ctcOrder/buy', { kind: 'late', by: 4000 }, 1)
  const cut = proxy.cutAfter('/otc/ctcOrder/buy')
  await first.place()
  const order = await waitForScreen(page, 'fastTrade/detail')
  expect(cut.sent).toBe(2)
  await order.getByRole('button', { name: 'Back' }).tap()

  const { form, place } = await draft()
  faults.path('/otc/ctcOrder/buy', { kind: 'late', by: 2000 }, 1)
  await place()
  // The form is left while the order is still held back for 2000 ms. The message is therefore
  // looked for on the page, not in the frame of the form.
  await runAndWaitFor(
    () => form.getByRole('button', { name: 'Back' }).tap(),
    page.getByText('Your order is placed'),
  )
})

test('opens the payment page of a partner, and updates the order when the user returns', async () => {
  const { page, desk } = await openDesk('otc')
  await desk.getByLabel('You receive').fill('0.01')
  await desk.getByRole('button', { name: 'USDT' }).first().tap()
  await desk.getByRole('button', { name: /^BTC/ }).tap()
  // The typed amount stays when another coin is chosen.
  await expect.poll(() => desk.getByLabel('You receive').inputValue()).toBe('0.01')
  await desk.getByRole('button', { name: 'Buy BTC' }).tap()
  await desk.getByRole('button', { name: 'Confirm' }).tap()
  await desk.getByRole('button', { name: 'Go to payment' }).tap()

  // The cashier is an iframe inside a page of the app, so it is found by its address and not with
  // `waitForScreen`.
  const cashier = page.frameLocator('iframe[src*="/cashier"]')
  const pay = cashier.getByRole('button', { name: 'Pay', exact: true })
  // The last `.kit-page` is the one on top, and its first button leads back. The locator is built
  // anew on each call, so it fits whatever page is on top then.
  const leave = () => page.locator('.kit-page').last().getByRole('button').first().tap()
  await pay.waitFor()
  await waitUntilTappable(page)
  await leave()
  // An unpaid order leads back to the payment page.
  const order = await waitForScreen(page, 'otc/detail')
  await order.getByRole('button', { name: 'Go to payment' }).tap()
  await pay.waitFor()
  await waitUntilTappable(page)
  await pay.click()
  await cashier.getByText('You can go back to the app').waitFor()
  await leave()
  // Further decimals are allowed: 0.01 and 0.01000000 both match, 0.02 doesn't.
  await order.getByText(/^Credited 0\.01\d* BTC$/).waitFor()
  await order.getByText('Settled amount').waitFor()
})

test('ignores a slow second tap where the confirmation appears', async () => {
  const { page, desk } = await openDesk('otc')
  await desk.getByRole('tab', { name: 'Sell' }).tap()
  await desk.getByLabel('You sell').fill('50')
  const sell = desk.getByRole('button', { name: 'Sell USDT' })
  // A trial waits until the button could be tapped but doesn't tap it, so the box is measured when
  // the button is at rest.
  await sell.tap({ trial: true })
  const box = await sell.boundingBox()
  if (!box) throw new Error('there is nothing to tap')
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2]
  // Unlike `tap()` on a locator, a raw touch neither waits nor checks what it hits. The second one
  // can thus land on whatever has appeared at the same point.
  await page.touchscreen.tap(x, y)
  const confirm = desk.getByRole('dialog', { name: 'Sell USDT' }).getByRole('button', { name: 'Confirm' })
  await confirm.waitFor()
  await page.waitForTimeout(450)
  await page.touchscreen.tap(x, y)
  // This works only if the dialog is still open, which proves that the second touch has not
  // confirmed anything.
  await confirm.tap()
  await desk.getByRole('dialog', { name: 'Order placed' }).waitFor()
})

test('sells coins to the exchange, which are released when the user confirms the payment', async () => {
  const { page, desk } = await openDesk('fastTrade')
  await desk.getByRole('tab', { name: 'Sell' }).tap()
  await desk.getByLabel('You sell').fill('50')
  await desk.getByRole('button', { name: 'Sell USDT' }).tap()
  const draft = await waitForScreen(page, 'buyCoin')
  await draft.getByText('Harbour Bank').waitFor()
  await draft.getByRole('button', { name: 'Place the order' }).tap()

  const order = await waitForScreen(page, 'fastTrade/detail')
  await order.getByText('You are paid within').waitFor()
  // Stands for the exchange having paid: the order moves from waiting for the money to waiting for
  // the user's confirmation.
  faults.deskOrder('next')
  await order.getByText('Confirm within').waitFor()
  await order.getByRole('button', { name: "I've got the money" }).tap()
  await order.getByRole('button', { name: 'Yes, it is there' }).tap()
  await order.getByText('Sold 50 USDT').waitFor()
  await order.getByRole('button', { name: 'Back' }).tap()
  const orders = await waitForScreen(page, 'fastTrade/record')
  await orders.getByText('50 USDT', { exact: true }).waitFor()
})

test('buys at the best price, from a partner or a member depending on the payment type', async () => {
  // No merchant sells for less than the partners.
  faults.desks({ price: -5 })
  const { page, desk: fast } = await openDesk('fast-coin-buying')
  // The amount is entered on a keypad, key by key, and makes 150. The member's trade at the end
  // shows the same amount.
  for (const key of ['1', '5', '0']) await fast.getByRole('button', { name: key, exact: true }).tap()
  await fast.getByRole('button', { name: 'Choose how to pay' }).tap()
  const payTypes = await waitForScreen(page, 'fast-coin-buying/paymentMethod')
  await payTypes.getByRole('button', { name: /^Bank card/ }).tap()
  await payTypes.getByText('6222****0001').waitFor()
  await payTypes.getByRole('button', { name: 'Next' }).tap()
  const purchase = await waitForScreen(page, 'fast-coin-buying/purchaseDetail')
  // Only a figure that starts with a digit counts, so the wait lasts until the offer is there.
  // "20.83 USDT" would then give "20.83" to compare with the order.
  const offered = purchase.locator('header strong', { hasText: /^\d/ })
  await offered.waitFor()
  const [coins = ''] = (await offered.innerText()).split(' ')
  await purchase.getByRole('button', { name: 'Buy USDT' }).tap()
  const order = await waitForScreen(page, 'otc/detail')
  await order.getByRole('button', { name: 'Go to payment' }).waitFor()
  // The order has the offered amount.
  await order.getByText(coins).waitFor()
  await order.getByRole('button', { name: 'Back' }).tap()

  // Going back from the order uncovers the screen with the payment types again, so its frame can
  // still be used.
  await payTypes.getByRole('button', { name: /^Alipay/ }).tap()
  await payTypes.getByRole('button', { name: 'Next' }).tap()
  await (
    await waitForScreen(page, 'fast-coin-buying/purchaseDetail')
  )
    .getByRole('button', { name: 'Buy USDT' })
    .tap()
  const trade = await waitForScreen(page, 'c2c/business')
  await trade.getByText('¥ 150.00').first().waitFor()
})

test('pays by phone number once when the connection breaks', async () => {
  const proxy = await app.openProxy()
  faults.fixedCodes(true)
  const { desk: form } = await openDesk('speedExchange', proxy.port)
  await form.getByText('Available 6,000 DIVE').waitFor()
  await form.getByPlaceholder('phone number').fill('13900000000')
  await form.getByLabel('Enter an amount').fill('12.5')
  await form.getByRole('button', { name: 'Willow Money' }).tap()
  await form.getByRole('button', { name: 'Pay', exact: true }).tap()
  const sheet = form.getByRole('dialog')
  for (const label of ['Enter the email code', 'Enter the SMS code']) {
    // Both fields have a button with the same name. Selecting the field by its placeholder makes
    // sure that each code is requested and typed in the same one.
    const field = sheet.locator('.channel-code-field', { has: form.getByPlaceholder(label) })
    await field.getByRole('button', { name: 'Get code' }).tap()
    await field.getByPlaceholder(label).fill('123456')
  }
  const payment = proxy.cutAfter('/uc/pay/merchant-transfer')
  await runAndWaitFor(
    () => sheet.getByRole('button', { name: 'Submit' }).tap(),
    form.getByText('Paid', { exact: true }),
  )
  // 6,000 − 12.5 = 5,987.5. A second payment would leave 5,975, even though the request below was
  // sent twice.
  await form.getByText('Available 5,987.5 DIVE').waitFor()
  expect(payment.sent).toBe(2)
})
