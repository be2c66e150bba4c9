import type { Frame, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { watchRequests } from './requests'
import { giveNames, logIn, screenAt, tabOf, tapShortcut, toldAfter } from './webScreens'

const app = await startApp()
app.exchange.faults.fixedCodes(true)

/** From the coins that can be deposited to the address of USDT on a network. */
async function openAddress(page: Page, network: RegExp) {
  await tapShortcut(page, 'recharge')
  const coins = await screenAt(page, 'recharge')
  await coins.getByRole('button', { name: /^USDT/ }).first().tap()
  await coins.getByRole('dialog').getByRole('button', { name: network }).tap()
  return screenAt(page, 'rechargeForm')
}

async function chooseNetwork(screen: Frame, network: RegExp) {
  await screen.locator('.chosen-field').tap()
  await screen.getByRole('dialog').getByRole('button', { name: network }).tap()
}

const addressOn = (screen: Frame) => screen.locator('.payment-line b').first()

/** Opens a screen of the web half that no shortcut leads to. */
async function openScreen(page: Page, route: string) {
  await tapShortcut(page, 'finance')
  const screen = await screenAt(page, 'financial/index')
  await screen.evaluate((path) => parent.linkOf?.(window)?.open(path), `/pages/exchange/common?page=${route}`)
  return screenAt(page, route.split('&')[0] ?? '')
}

test('a deposit by address is seen on its way and when it has arrived', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  const screen = await openAddress(page, /Arbitrum/)
  await expect.poll(() => addressOn(screen).innerText()).toMatch(/^0x/)

  app.exchange.faults.deposit('ben@example.com', 'USDT', '125.5', 'ARBITRUM')
  const lists = await watchRequests(page, '/uc/recharge/list')
  await screen.getByRole('button', { name: 'Deposits' }).tap()
  const records = await screenAt(page, 'exchangeRecord')
  await records.getByRole('button', { name: /\+125.5/ }).tap()
  const detail = await screenAt(page, 'exchangeDetail')
  await detail.getByText('Credited to your account').waitFor()
  expect(lists.sent).toBe(1)
  await detail.getByText('Credited', { exact: true }).first().waitFor()
})

test('an address that comes late, or belonged to somebody else, is never shown', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  const arrive = (await watchRequests(page, '/uc/recharge/address-read')).hold()
  const screen = await openAddress(page, /TRC20/)
  await chooseNetwork(screen, /ERC20/)
  await expect.poll(() => addressOn(screen).innerText()).toMatch(/^0x/)
  const ofAnna = await addressOn(screen).innerText()
  await arrive()
  expect(await addressOn(screen).innerText()).toBe(ofAnna)

  app.exchange.faults.endSessions()
  await page.getByText('Your session has ended').waitFor()
  await giveNames(page, 'ben@example.com')
  await expect.poll(() => addressOn(screen).innerText()).toMatch(/^T/) // the page starts anew, on its first network
  await chooseNetwork(screen, /ERC20/)
  await expect.poll(() => addressOn(screen).innerText()).toMatch(/^0x/)
  expect(await addressOn(screen).innerText()).not.toBe(ofAnna)
})

/** Goes back, page after page and whatever is open there. */
const goHome = (page: Page) =>
  expect
    .poll(
      async () => {
        const left = await page.locator('.web-screen').count()
        if (left) await page.goBack()
        return left
      },
      { interval: 600, timeout: 20_000 },
    )
    .toBe(0)

/** Anna sends USDT to Cleo, up to the codes. */
async function fillTransfer(page: Page, amount: string) {
  const form = await openScreen(page, 'withdraw/internal&coinCode=USDT')
  await form.getByRole('tab', { name: 'Email' }).tap()
  await form.getByPlaceholder('Email address').fill('cleo@example.com')
  await form.getByLabel('Amount', { exact: true }).fill(amount)
  await form.getByRole('button', { name: 'Send', exact: true }).dblclick()
  const sheet = form.getByRole('dialog', { name: 'Check your transfer' })
  await sheet.getByText('cleo@example.com').waitFor()
  for (const place of ['Enter the email code', 'Enter the SMS code']) {
    const field = sheet.locator('.proof-field', { has: form.getByPlaceholder(place) })
    await field.getByRole('button', { name: 'Get code' }).tap()
    await field.getByText(/^\d+s$/).waitFor()
  }
  return { form, sheet }
}

async function typeCodes(sheet: ReturnType<Frame['getByRole']>, code: string) {
  await sheet.getByPlaceholder('Enter the email code').fill(code)
  await sheet.getByPlaceholder('Enter the SMS code').fill(code)
  await sheet.getByRole('button', { name: 'Send', exact: true }).last().dblclick()
}

test('coins go to another member once, for two right codes', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  const requests = await watchRequests(page, '/uc/internal-transfer/create')
  const { form, sheet } = await fillTransfer(page, '20')
  await typeCodes(sheet, '654321')
  await form.getByRole('button', { name: 'Got it' }).tap()
  expect(requests.sent).toBe(1)
  await typeCodes(sheet, '123456')
  await expect.poll(() => form.isDetached()).toBe(true)
  expect(requests.sent).toBe(2)
})

test('a transfer whose connection breaks goes out, and once', async () => {
  const cutter = await app.cutter()
  const page = await app.open({ port: cutter.port })
  await logIn(page, 'anna@example.com')
  const transfer = cutter.cutAfter('/uc/internal-transfer/create')
  const { form, sheet } = await fillTransfer(page, '21')
  await typeCodes(sheet, '123456')
  await expect.poll(() => form.isDetached()).toBe(true)
  expect(transfer.sent).toBe(2)
  const bills = await openScreen(page, 'overviewBill')
  await bills.getByText('- 21.00000000').waitFor()
  expect(await bills.getByText('- 21.00000000').count()).toBe(1)
})

test('a transfer that the browser repeats reaches another process of the app, and happens once', async () => {
  const cutter = await app.cutter({ movedOn: true })
  const page = await app.open({ port: cutter.port })
  await logIn(page, 'anna@example.com')
  const transfer = cutter.cutAfter('/uc/internal-transfer/create')
  const { form, sheet } = await fillTransfer(page, '23')
  await typeCodes(sheet, '123456')
  await expect.poll(() => form.isDetached()).toBe(true)
  expect(transfer.sent).toBe(2)
  const bills = await openScreen(page, 'overviewBill')
  await bills.getByText('- 23.00000000').waitFor()
  expect(await bills.getByText('- 23.00000000').count()).toBe(1)
})

test('whoever leaves before his transfer has arrived hears of it on the home tab', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  const arrive = (await watchRequests(page, '/uc/internal-transfer/create')).hold()
  const { sheet } = await fillTransfer(page, '22')
  await typeCodes(sheet, '123456')
  await goHome(page)
  await toldAfter(arrive, page.getByText('22 USDT sent to cleo@example.com'))
})

test('coins go into a product and out of it once, although each connection breaks', async () => {
  const cutter = await app.cutter()
  const page = await app.open({ port: cutter.port })
  await logIn(page, 'anna@example.com')
  await tapShortcut(page, 'finance')
  const products = await screenAt(page, 'financial/index')
  await products.getByRole('button', { name: /^USDT/ }).first().tap()
  const form = await screenAt(page, 'financial/apply')
  await form.getByLabel('Enter an amount').fill('123')
  const subscription = cutter.cutAfter('/order/subscribe')
  await form.getByRole('button', { name: 'Confirm' }).tap()
  await form.getByRole('button', { name: 'View holdings' }).waitFor()
  await goHome(page)
  const bills = await openScreen(page, 'overviewBill')
  await bills.getByText('+ 123.00000000').waitFor()
  expect(await bills.getByText('+ 123.00000000').count()).toBe(1)

  await goHome(page)
  await tabOf(page, 'Assets').tap()
  await page.getByRole('tab', { name: 'Earn' }).tap()
  await page.getByText('123 USDT', { exact: true }).tap()
  const holding = await screenAt(page, 'financial/detail')
  const redemption = cutter.cutAfter('/order/redeem')
  await holding.getByRole('button', { name: 'Redeem' }).tap()
  await holding.getByRole('heading', { name: 'Redeemed' }).waitFor()
  expect([subscription.sent, redemption.sent]).toEqual([2, 2])
})

test('who subscribes to a product can take his coins back', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  const requests = await watchRequests(page, '/financial/financial/order/subscribe')
  await tapShortcut(page, 'finance')
  const products = await screenAt(page, 'financial/index')
  await products.getByRole('button', { name: /^USDT/ }).first().tap()
  const form = await screenAt(page, 'financial/apply')
  await form.getByLabel('Enter an amount').fill('99999999')
  await form.getByRole('button', { name: 'Confirm' }).tap()
  await form.getByText('Insufficient balance').waitFor()
  await form.getByLabel('Enter an amount').fill('100')
  await form.getByRole('button', { name: 'Confirm' }).dblclick()
  await form.getByRole('button', { name: 'View holdings' }).tap()
  expect(requests.sent).toBe(1)

  await page.getByText('100 USDT', { exact: true }).tap()
  const holding = await screenAt(page, 'financial/detail')
  await holding.getByRole('button', { name: 'Redeem' }).dblclick()
  await holding.getByRole('heading', { name: 'Redeemed' }).waitFor()
  await holding.getByRole('button', { name: 'View holdings' }).tap()
  await expect.poll(() => page.locator('.web-screen').count()).toBe(0)
})

test('a double tap takes nothing out of a fixed product: that costs its income, and is asked first', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  const requests = await watchRequests(page, '/financial/financial/order/redeem')
  await tabOf(page, 'Assets').tap()
  await page.getByRole('tab', { name: 'Earn' }).tap()
  await page.getByText('Fixed', { exact: true }).tap()
  await page.getByText('2,000 USDT', { exact: true }).tap()
  const holding = await screenAt(page, 'financial/detail')
  const redeem = holding.getByRole('button', { name: 'Redeem' })
  await redeem.tap({ trial: true })
  const button = await redeem.boundingBox()
  if (!button) throw new Error('there is nothing to tap')
  const [x, y] = [button.x + 0.75 * button.width, button.y + button.height / 2]
  await page.touchscreen.tap(x, y)
  await page.touchscreen.tap(x, y)
  await holding.getByRole('button', { name: 'Cancel' }).tap()
  await holding.getByText('Amount', { exact: true }).waitFor()
  expect(requests.sent).toBe(0)
})
