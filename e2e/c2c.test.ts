import type { Frame, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { loseAnswer } from './requests'
import { logIn, screenAt, tapShortcut, tapBanner } from './webScreens'

const app = await startApp({ settings: { captcha: { script: '' } } })
const { faults } = app.exchange

/** The market between members, on a phone of its own. */
async function enterMarket(mail: string): Promise<{ page: Page; market: Frame }> {
  const page = await app.open()
  await logIn(page, mail)
  await tapShortcut(page, 'p2p')
  return { page, market: await screenAt(page, 'c2c') }
}

test('somebody chooses an ad, pays the seller and receives his coins', async () => {
  const { page, market } = await enterMarket('anna@example.com')
  await market.locator('.offer', { hasText: 'Lantern Trade' }).tap()
  const form = await screenAt(page, 'c2c/plance')
  const buy = form.getByRole('button', { name: 'Buy USDT' })
  await form.getByLabel('You pay').fill('20')
  await buy.tap()
  await form.getByText('At least ¥ 1,000.00 per order').waitFor()

  // The answer gets lost, and the order is there all the same: it is found, and not placed again.
  await loseAnswer(page, '/otc/ctc-buy-order/add')
  await form.getByLabel('You pay').fill('2345')
  await buy.tap()
  const order = await screenAt(page, 'c2c/business')
  await order.getByText('¥ 2,345.00').first().waitFor()
  await order.getByRole('button', { name: 'I have paid' }).tap()
  await order.getByRole('button', { name: 'Tell the seller' }).tap()
  await order.getByText('Waiting for the seller to release').waitFor()
  faults.otherSide('acts')
  await order.getByText('Completed').waitFor()

  for (const above of [order, form]) await above.getByRole('button', { name: 'Back' }).tap()
  await market.getByRole('button', { name: 'Orders' }).tap()
  await market.getByRole('tab', { name: 'Ended' }).tap()
  await market.getByText('¥ 2,345.00').waitFor()

  // A member who was about to sell finds what he can sell, wherever he has been meanwhile.
  const below = market.getByRole('navigation')
  await below.getByRole('button', { name: 'C2C' }).tap()
  await market.getByRole('tab', { name: 'Sell' }).tap()
  const sale = market.locator('.offer', { hasText: 'Sell' }).first()
  const isInSight = () => sale.evaluate((offer) => offer.getBoundingClientRect().left < innerWidth)
  await expect.poll(isInSight).toBe(true)
  await below.getByRole('button', { name: 'Me' }).tap()
  await below.getByRole('button', { name: 'C2C' }).tap()
  await expect.poll(isInSight).toBe(true)
})

test('two members trade with each other on two phones', async () => {
  faults.fixedCodes(true)
  const { page: ginas, market } = await enterMarket('gina@example.com')
  await market.getByRole('button', { name: 'Place an ad' }).tap()
  const ad = await screenAt(ginas, 'c2c/entrustForm')
  await ad.getByRole('tab', { name: 'Sell' }).tap()
  await ad.getByLabel('Price of one coin').fill('6.5')
  await ad.getByLabel('Amount').fill('300')
  await ad.getByRole('button', { name: 'Next' }).tap()
  await ad.getByRole('checkbox').first().tap()
  await ad.getByRole('button', { name: 'Next' }).tap()
  await ad.getByRole('button', { name: 'Publish' }).tap()
  await prove(ad, 'Publish')
  await (await screenAt(ginas, 'c2c/success')).getByRole('button', { name: 'Back to the market' }).tap()

  const { page: annas, market: annasMarket } = await enterMarket('anna@example.com')
  // No other seller is cheaper.
  await annasMarket.locator('.offer').first().tap()
  const form = await screenAt(annas, 'c2c/plance')
  await form.getByLabel('You pay').fill('650')
  await form.getByRole('button', { name: 'Buy USDT' }).tap()
  const purchase = await screenAt(annas, 'c2c/business')
  await purchase.getByRole('button', { name: 'I have paid' }).tap()
  await purchase.getByRole('button', { name: 'Tell the seller' }).tap()

  await tapBanner(ginas, 'Release')
  const sale = await screenAt(ginas, 'c2c/business')
  await sale.getByRole('button', { name: 'Release coins' }).tap()
  await prove(sale, 'Release coins')
  await sale.getByText('Completed').waitFor()
  await purchase.getByText('Completed').waitFor()
})

/** With a code to the phone. */
async function prove(screen: Frame, button: string): Promise<void> {
  const sheet = screen.getByRole('dialog')
  await sheet.getByRole('button', { name: 'Get code' }).tap()
  await sheet.getByPlaceholder('Enter the SMS code').fill('123456')
  await sheet.getByRole('button', { name: button }).tap()
}
