/*
 * Plays whole C2C trades through the screens, first with a simulated other side and then between
 * two members on separate pages. openMarket logs a member in and returns both the page and the
 * market's frame: later screens are looked up from the page, while taps go to the frame of the
 * screen concerned. The faults object belongs to the app that both tests share, so a switch set in
 * one test can still be on in the next.
 */
import type { Frame, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { loseResponse } from './requests'
import { logIn, waitForScreen, tapShortcut, tapBanner } from './webScreens'

const app = await startApp({ settings: { captcha: { script: '' } } })
const { faults } = app.exchange

async function openMarket(mail: string): Promise<{ page: Page; market: Frame }> {
  const page = await app.open()
  await logIn(page, mail)
  await tapShortcut(page, 'p2p')
  return { page, market: await waitForScreen(page, 'c2c') }
}

test('buys coins by an ad, from the order to their release', async () => {
  const { page, market } = await openMarket('anna@example.com')
  await market.locator('.ad-row', { hasText: 'Lantern Trade' }).tap()
  const form = await waitForScreen(page, 'c2c/plance')
  const buy = form.getByRole('button', { name: 'Buy USDT' })
  await form.getByLabel('You pay').fill('20')
  await buy.tap()
  // 20 is below the ad's minimum of 1,000, so the tap brings up this message instead of an order.
  // The form stays open, and the same field is filled again below.
  await form.getByText('At least ¥ 1,000.00 per order').waitFor()

  // The response is lost, but the order exists: the app finds it instead of placing another.
  await loseResponse(page, '/otc/ctc-buy-order/add')
  await form.getByLabel('You pay').fill('2345')
  await buy.tap()
  const order = await waitForScreen(page, 'c2c/business')
  await order.getByText('¥ 2,345.00').first().waitFor()
  await order.getByRole('button', { name: 'I have paid' }).tap()
  await order.getByRole('button', { name: 'Tell the seller' }).tap()
  await order.getByText('Waiting for the seller to release').waitFor()
  // The waiting status is checked before the other side acts. In the reverse order it could
  // already have given way to "Completed".
  faults.otherSide('acts')
  await order.getByText('Completed').waitFor()

  // The order lies on top of the form, and the form on top of the market, so the screens are
  // closed in that order.
  for (const screen of [order, form]) await screen.getByRole('button', { name: 'Back' }).tap()
  await market.getByRole('button', { name: 'Orders' }).tap()
  await market.getByRole('tab', { name: 'Ended' }).tap()
  await market.getByText('¥ 2,345.00').waitFor()

  // The "Sell" tab stays selected while another screen is open.
  const navigation = market.getByRole('navigation')
  await navigation.getByRole('button', { name: 'C2C' }).tap()
  await market.getByRole('tab', { name: 'Sell' }).tap()
  const sale = market.locator('.ad-row', { hasText: 'Sell' }).first()
  // Playwright also counts an element beyond the edge of the window as visible, so the position is
  // compared instead. In a window 390 wide, an ad whose left edge is at 16 is in view, and one at
  // 406 is not.
  const isVisible = () => sale.evaluate((offer) => offer.getBoundingClientRect().left < innerWidth)
  await expect.poll(isVisible).toBe(true)
  await navigation.getByRole('button', { name: 'Me' }).tap()
  await navigation.getByRole('button', { name: 'C2C' }).tap()
  await expect.poll(isVisible).toBe(true)
})

test('completes a trade between two members on two phones', async () => {
  // Has to be on before verify asks for a code, because verify always enters 123456.
  faults.fixedCodes(true)
  const { page: ginaPage, market } = await openMarket('gina@example.com')
  await market.getByRole('button', { name: 'Place an ad' }).tap()
  const ad = await waitForScreen(ginaPage, 'c2c/entrustForm')
  await ad.getByRole('tab', { name: 'Sell' }).tap()
  await ad.getByLabel('Price of one coin').fill('6.5')
  await ad.getByLabel('Amount').fill('300')
  await ad.getByRole('button', { name: 'Next' }).tap()
  await ad.getByRole('checkbox').first().tap()
  await ad.getByRole('button', { name: 'Next' }).tap()
  await ad.getByRole('button', { name: 'Publish' }).tap()
  await verify(ad, 'Publish')
  await (
    await waitForScreen(ginaPage, 'c2c/success')
  )
    .getByRole('button', { name: 'Back to the market' })
    .tap()

  const { page: annaPage, market: annaMarket } = await openMarket('anna@example.com')
  // No other seller is cheaper.
  await annaMarket.locator('.ad-row').first().tap()
  const form = await waitForScreen(annaPage, 'c2c/plance')
  // At 6.5 for one coin, 650 buys 100 coins, which is within the 300 that Gina offers.
  await form.getByLabel('You pay').fill('650')
  await form.getByRole('button', { name: 'Buy USDT' }).tap()
  const purchase = await waitForScreen(annaPage, 'c2c/business')
  await purchase.getByRole('button', { name: 'I have paid' }).tap()
  await purchase.getByRole('button', { name: 'Tell the seller' }).tap()

  // Gina's page is still at the market, so she reaches the order through the banner. Anna keeps
  // her own view of the same order open, and it must reach "Completed" as well, without being
  // reopened.
  await tapBanner(ginaPage, 'Release')
  const sale = await waitForScreen(ginaPage, 'c2c/business')
  await sale.getByRole('button', { name: 'Release coins' }).tap()
  await verify(sale, 'Release coins')
  await sale.getByText('Completed').waitFor()
  await purchase.getByText('Completed').waitFor()
})

/**
 * Confirms an action with an SMS code. The code is requested before it is entered. The search is
 * limited to the dialog because its button has the same name as the one on the screen behind it.
 */
async function verify(screen: Frame, button: string): Promise<void> {
  const sheet = screen.getByRole('dialog')
  await sheet.getByRole('button', { name: 'Get code' }).tap()
  await sheet.getByPlaceholder('Enter the SMS code').fill('123456')
  await sheet.getByRole('button', { name: button }).tap()
}
