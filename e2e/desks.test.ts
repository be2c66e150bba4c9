import type { Frame, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { loseAnswer, watchRequests } from './requests'
import { isAtRest, logIn, openRoute, screenAt, toldAfter } from './webScreens'

const app = await startApp({ settings: { captcha: { script: '' } } })
const { faults } = app.exchange

async function enter(route: string, port?: number): Promise<{ page: Page; desk: Frame }> {
  const page = await app.open({ port })
  await logIn(page, 'anna@example.com')
  return { page, desk: await openRoute(page, route) }
}

const picture = {
  name: 'transfer.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
    'base64',
  ),
}

test('coins come from the exchange itself after a transfer, though the answer to the order is lost', async () => {
  const { page, desk } = await enter('fastTrade')
  const buy = desk.getByRole('button', { name: 'Buy USDT' })
  await desk.getByLabel('You pay').fill('20')
  await toldAfter(() => buy.tap(), desk.getByText('One purchase can be 100 to 50,000 CNY'))
  await desk.getByLabel('You pay').fill('720')
  await buy.tap()

  const draft = await screenAt(page, 'buyCoin')
  await draft.getByText('You pay 720 CNY').waitFor()
  faults.desks({ price: 1 })
  await loseAnswer(page, '/otc/ctcOrder/buy')
  const placing = await watchRequests(page, '/otc/ctcOrder/buy')
  await draft.getByRole('button', { name: 'Place the order' }).tap()

  const order = await screenAt(page, 'fastTrade/detail')
  expect(placing.sent).toBe(1)
  const chosen = page.waitForEvent('filechooser')
  await order.locator('.proof button').first().tap()
  await (await chosen).setFiles(picture)
  const paid = order.getByRole('button', { name: 'I have paid' })
  await expect.poll(() => paid.evaluate((button) => getComputedStyle(button).opacity)).toBe('1')
  await paid.tap()
  await order.getByText('The coins arrive within 30 minutes').waitFor()
  faults.deskOrder('next')
  await order.getByText('Completed').waitFor()

  await order.getByRole('button', { name: 'Back' }).tap()
  const orders = await screenAt(page, 'fastTrade/record')
  await orders.getByText('¥ 720.00').waitFor()
})

test('an order is found although the line was cut before the exchange acted, and told of where its form was left', async () => {
  const cutter = await app.cutter()
  const { page, desk } = await enter('fastTrade', cutter.port)
  async function draft() {
    await desk.getByLabel('You pay').fill('730')
    await desk.getByRole('button', { name: 'Buy USDT' }).tap()
    const form = await screenAt(page, 'buyCoin')
    return { form, place: () => form.getByRole('button', { name: 'Place the order' }).tap() }
  }
  const first = await draft()
  faults.path('/otc/ctcOrder/buy', { kind: 'late', by: 4000 }, 1)
  const cut = cutter.cutAfter('/otc/ctcOrder/buy')
  await first.place()
  const order = await screenAt(page, 'fastTrade/detail')
  expect(cut.sent).toBe(2)
  await order.getByRole('button', { name: 'Back' }).tap()

  const { form, place } = await draft()
  faults.path('/otc/ctcOrder/buy', { kind: 'late', by: 2000 }, 1)
  await place()
  await toldAfter(
    () => form.getByRole('button', { name: 'Back' }).tap(),
    page.getByText('Your order is placed'),
  )
})

test('a partner is paid on a page of its own, and the order knows it at once', async () => {
  const { page, desk } = await enter('otc')
  await desk.getByLabel('You receive').fill('0.01')
  await desk.getByRole('button', { name: 'USDT' }).first().tap()
  await desk.getByRole('button', { name: /^BTC/ }).tap()
  // What was typed stays, and makes another sum.
  await expect.poll(() => desk.getByLabel('You receive').inputValue()).toBe('0.01')
  await desk.getByRole('button', { name: 'Buy BTC' }).tap()
  await desk.getByRole('button', { name: 'Confirm' }).tap()
  await desk.getByRole('button', { name: 'Go to payment' }).tap()

  const cashier = page.frameLocator('iframe[src*="/cashier"]')
  const pay = cashier.getByRole('button', { name: 'Pay', exact: true })
  const leave = () => page.locator('.kit-page').last().getByRole('button').first().tap()
  await pay.waitFor()
  await isAtRest(page)
  await leave()
  // A buyer who hasn't paid finds the way back there in his order.
  const order = await screenAt(page, 'otc/detail')
  await order.getByRole('button', { name: 'Go to payment' }).tap()
  await pay.waitFor()
  await isAtRest(page)
  await pay.click()
  await cashier.getByText('You can go back to the app').waitFor()
  await leave()
  await order.getByText(/^Credited 0\.01\d* BTC$/).waitFor()
  await order.getByText('Settled amount').waitFor()
})

test('a slow second tap on what leads to an order doesn’t place it', async () => {
  const { page, desk } = await enter('otc')
  await desk.getByRole('tab', { name: 'Sell' }).tap()
  await desk.getByLabel('You sell').fill('50')
  const sell = desk.getByRole('button', { name: 'Sell USDT' })
  await sell.tap({ trial: true })
  const place = await sell.boundingBox()
  if (!place) throw new Error('there is nothing to tap')
  const [x, y] = [place.x + place.width / 2, place.y + place.height / 2]
  await page.touchscreen.tap(x, y)
  const confirm = desk.getByRole('dialog', { name: 'Sell USDT' }).getByRole('button', { name: 'Confirm' })
  await confirm.waitFor()
  await page.waitForTimeout(450)
  await page.touchscreen.tap(x, y)
  await confirm.tap()
  await desk.getByRole('dialog', { name: 'Order placed' }).waitFor()
})

test('who sells to the exchange has his coins held until he says that the money is there', async () => {
  const { page, desk } = await enter('fastTrade')
  await desk.getByRole('tab', { name: 'Sell' }).tap()
  await desk.getByLabel('You sell').fill('50')
  await desk.getByRole('button', { name: 'Sell USDT' }).tap()
  const draft = await screenAt(page, 'buyCoin')
  await draft.getByText('Harbour Bank').waitFor()
  await draft.getByRole('button', { name: 'Place the order' }).tap()

  const order = await screenAt(page, 'fastTrade/detail')
  await order.getByText('You are paid within').waitFor()
  faults.deskOrder('next')
  await order.getByText('Confirm within').waitFor()
  await order.getByRole('button', { name: "I've got the money" }).tap()
  await order.getByRole('button', { name: 'Yes, it is there' }).tap()
  await order.getByText('Sold 50 USDT').waitFor()
  await order.getByRole('button', { name: 'Back' }).tap()
  const orders = await screenAt(page, 'fastTrade/record')
  await orders.getByText('50 USDT', { exact: true }).waitFor()
})

test('coins at the best price of all end in an order with a partner or a member', async () => {
  // No merchant sells for less than the partners.
  faults.desks({ price: -5 })
  const { page, desk: fast } = await enter('fast-coin-buying')
  for (const key of ['1', '5', '0']) await fast.getByRole('button', { name: key, exact: true }).tap()
  await fast.getByRole('button', { name: 'Choose how to pay' }).tap()
  const ways = await screenAt(page, 'fast-coin-buying/paymentMethod')
  await ways.getByRole('button', { name: /^Bank card/ }).tap()
  await ways.getByText('6222****0001').waitFor()
  await ways.getByRole('button', { name: 'Next' }).tap()
  const purchase = await screenAt(page, 'fast-coin-buying/purchaseDetail')
  const named = purchase.locator('header strong', { hasText: /^\d/ })
  await named.waitFor()
  const [coins = ''] = (await named.innerText()).split(' ')
  await purchase.getByRole('button', { name: 'Buy USDT' }).tap()
  const order = await screenAt(page, 'otc/detail')
  await order.getByRole('button', { name: 'Go to payment' }).waitFor()
  // What was named is what comes.
  await order.getByText(coins).waitFor()
  await order.getByRole('button', { name: 'Back' }).tap()

  await ways.getByRole('button', { name: /^Alipay/ }).tap()
  await ways.getByRole('button', { name: 'Next' }).tap()
  await (
    await screenAt(page, 'fast-coin-buying/purchaseDetail')
  )
    .getByRole('button', { name: 'Buy USDT' })
    .tap()
  const trade = await screenAt(page, 'c2c/business')
  await trade.getByText('¥ 150.00').first().waitFor()
})

test('a payment by phone number leaves once, though its connection breaks', async () => {
  const cutter = await app.cutter()
  faults.fixedCodes(true)
  const { desk: form } = await enter('speedExchange', cutter.port)
  await form.getByText('Available 6,000 DIVE').waitFor()
  await form.getByPlaceholder('phone number').fill('13900000000')
  await form.getByLabel('Enter an amount').fill('12.5')
  await form.getByRole('button', { name: 'Willow Money' }).tap()
  await form.getByRole('button', { name: 'Pay', exact: true }).tap()
  const sheet = form.getByRole('dialog')
  for (const place of ['Enter the email code', 'Enter the SMS code']) {
    const field = sheet.locator('.proof-field', { has: form.getByPlaceholder(place) })
    await field.getByRole('button', { name: 'Get code' }).tap()
    await field.getByPlaceholder(place).fill('123456')
  }
  const payment = cutter.cutAfter('/uc/pay/merchant-transfer')
  await toldAfter(
    () => sheet.getByRole('button', { name: 'Submit' }).tap(),
    form.getByText('Paid', { exact: true }),
  )
  await form.getByText('Available 5,987.5 DIVE').waitFor()
  expect(payment.sent).toBe(2)
})
