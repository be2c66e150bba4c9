/*
 * Moves money in and out of accounts and checks that each movement happens once, whatever the user
 * or the connection does. The helpers lead to a screen and return its frame, and the tests then
 * count requests, read the bills, or both. Requests are watched on the page, or cut in a proxy
 * through which the page was opened. The app and its accounts are shared, so the transfers use
 * different amounts to keep their bills apart.
 */
import type { Frame, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { watchRequests } from './requests'
import {
  goBackHome,
  submitLogin,
  logIn,
  waitForScreen,
  tabButton,
  tapShortcut,
  runAndWaitFor,
} from './webScreens'

const app = await startApp()
// With fixed codes the tests can type 123456 as the valid code and 654321 as a wrong one.
app.exchange.faults.fixedCodes(true)

async function openAddress(page: Page, network: RegExp) {
  await tapShortcut(page, 'recharge')
  const coins = await waitForScreen(page, 'recharge')
  await coins.getByRole('button', { name: /^USDT/ }).first().tap()
  await coins.getByRole('dialog').getByRole('button', { name: network }).tap()
  return waitForScreen(page, 'rechargeForm')
}

async function chooseNetwork(screen: Frame, network: RegExp) {
  await screen.locator('.select-field').tap()
  await screen.getByRole('dialog').getByRole('button', { name: network }).tap()
}

const addressOf = (screen: Frame) => screen.locator('.payment-row b').first()

/** Opens a web screen that has no shortcut. */
async function openScreen(page: Page, route: string) {
  // The link object is looked up by the window of an open screen, so some screen has to be open
  // first. The one with the earn products serves for that.
  await tapShortcut(page, 'finance')
  const screen = await waitForScreen(page, 'financial/index')
  await screen.evaluate((path) => parent.linkOf?.(window)?.open(path), `/pages/exchange/common?page=${route}`)
  // The route may carry parameters, and the screen is awaited without them:
  // "withdraw/internal&coinCode=USDT" becomes "withdraw/internal".
  return waitForScreen(page, route.split('&')[0] ?? '')
}

test('shows a deposit while it is pending and when it is credited', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  const screen = await openAddress(page, /Arbitrum/)
  await expect.poll(() => addressOf(screen).innerText()).toMatch(/^0x/)

  app.exchange.faults.deposit('ben@example.com', 'USDT', '125.5', 'ARBITRUM')
  // Watching starts before the tap, or the first request for the list would be missed.
  const lists = await watchRequests(page, '/uc/recharge/list')
  await screen.getByRole('button', { name: 'Deposits' }).tap()
  const records = await waitForScreen(page, 'exchangeRecord')
  await records.getByRole('button', { name: /\+125.5/ }).tap()
  const detail = await waitForScreen(page, 'exchangeDetail')
  await detail.getByText('Credited to your account').waitFor()
  // The deposit went from pending to credited on the open screen while the list was requested a
  // single time.
  expect(lists.sent).toBe(1)
  await detail.getByText('Credited', { exact: true }).first().waitFor()
})

test('never shows a deposit address of another network or member', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  // Holds back the address of the first network while another one is chosen. Its late arrival must
  // not replace the address on display.
  const release = (await watchRequests(page, '/uc/recharge/address-read')).hold()
  const screen = await openAddress(page, /TRC20/)
  await chooseNetwork(screen, /ERC20/)
  // The beginning tells the networks apart: 0x for ERC20, T for TRC20.
  await expect.poll(() => addressOf(screen).innerText()).toMatch(/^0x/)
  const annaAddress = await addressOf(screen).innerText()
  await release()
  expect(await addressOf(screen).innerText()).toBe(annaAddress)

  app.exchange.faults.endSessions()
  await page.getByText('Your session has ended').waitFor()
  await submitLogin(page, 'ben@example.com')
  // The old frame has to be gone first, or the wait below could find the screen of the previous
  // member.
  await expect.poll(() => screen.isDetached()).toBe(true) // the pages restart for another member
  const screenOfBen = await waitForScreen(page, 'rechargeForm')
  await expect.poll(() => addressOf(screenOfBen).innerText()).toMatch(/^T/)
  await chooseNetwork(screenOfBen, /ERC20/)
  await expect.poll(() => addressOf(screenOfBen).innerText()).toMatch(/^0x/)
  // Both members have an ERC20 address that starts with 0x, so the full text has to be compared.
  expect(await addressOf(screenOfBen).innerText()).not.toBe(annaAddress)
})

/**
 * Fills in the transfer and stops where both codes have been requested but not typed. Callers set
 * up their watching or cutting of the create request beforehand and finish with typeCodes.
 */
async function fillTransfer(page: Page, amount: string) {
  const form = await openScreen(page, 'withdraw/internal&coinCode=USDT')
  await form.getByRole('tab', { name: 'Email' }).tap()
  await form.getByPlaceholder('Email address').fill('cleo@example.com')
  await form.getByLabel('Amount', { exact: true }).fill(amount)
  await form.getByRole('button', { name: 'Send', exact: true }).dblclick()
  const sheet = form.getByRole('dialog', { name: 'Check your transfer' })
  await sheet.getByText('cleo@example.com').waitFor()
  for (const label of ['Enter the email code', 'Enter the SMS code']) {
    // Both fields have a button with the same name, so each field is picked by the placeholder
    // inside it.
    const field = sheet.locator('.channel-code-field', { has: form.getByPlaceholder(label) })
    await field.getByRole('button', { name: 'Get code' }).tap()
    // A countdown such as "59s" shows that the request for the code was accepted.
    await field.getByText(/^\d+s$/).waitFor()
  }
  return { form, sheet }
}

/**
 * Ends with a double click, so every transfer here also checks that a second tap sends nothing
 * more.
 */
async function typeCodes(sheet: ReturnType<Frame['getByRole']>, code: string) {
  await sheet.getByPlaceholder('Enter the email code').fill(code)
  await sheet.getByPlaceholder('Enter the SMS code').fill(code)
  await sheet.getByRole('button', { name: 'Send', exact: true }).last().dblclick()
}

test('sends coins to another member once, after two valid codes', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  const requests = await watchRequests(page, '/uc/internal-transfer/create')
  const { form, sheet } = await fillTransfer(page, '20')
  await typeCodes(sheet, '654321')
  await form.getByRole('button', { name: 'Got it' }).tap()
  // The wrong codes cost one request despite the double click. The valid ones add one more, which
  // makes two in all.
  expect(requests.sent).toBe(1)
  await typeCodes(sheet, '123456')
  await expect.poll(() => form.isDetached()).toBe(true)
  expect(requests.sent).toBe(2)
})

test('sends a transfer once when the connection breaks', async () => {
  const proxy = await app.openProxy()
  const page = await app.open({ port: proxy.port })
  await logIn(page, 'anna@example.com')
  const transfer = proxy.cutAfter('/uc/internal-transfer/create')
  const { form, sheet } = await fillTransfer(page, '21')
  await typeCodes(sheet, '123456')
  await expect.poll(() => form.isDetached()).toBe(true)
  // The exchange got the transfer twice, first over the connection that was cut and then as a
  // repeat. The single bill below shows that it was booked once.
  expect(transfer.sent).toBe(2)
  const bills = await openScreen(page, 'overviewBill')
  await bills.getByText('- 21.00000000').waitFor()
  expect(await bills.getByText('- 21.00000000').count()).toBe(1)
})

test('sends a transfer once when the browser repeats it to another server process', async () => {
  // The repeat may reach a process that did not handle the first request, so knowing the transfer
  // must not depend on the memory of one process.
  const proxy = await app.openProxy({ hasSecondServer: true })
  const page = await app.open({ port: proxy.port })
  await logIn(page, 'anna@example.com')
  const transfer = proxy.cutAfter('/uc/internal-transfer/create')
  const { form, sheet } = await fillTransfer(page, '23')
  await typeCodes(sheet, '123456')
  await expect.poll(() => form.isDetached()).toBe(true)
  expect(transfer.sent).toBe(2)
  const bills = await openScreen(page, 'overviewBill')
  await bills.getByText('- 23.00000000').waitFor()
  expect(await bills.getByText('- 23.00000000').count()).toBe(1)
})

test('reports a transfer on the home tab when the user has left before the response', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  // The response is held until the user is back on the home tab, so the message has to come from
  // there and not from the closed form.
  const release = (await watchRequests(page, '/uc/internal-transfer/create')).hold()
  const { sheet } = await fillTransfer(page, '22')
  await typeCodes(sheet, '123456')
  await goBackHome(page)
  await runAndWaitFor(release, page.getByText('22 USDT sent to cleo@example.com'))
})

test('subscribes to an earn product and redeems it once when the connection breaks', async () => {
  const proxy = await app.openProxy()
  const page = await app.open({ port: proxy.port })
  await logIn(page, 'anna@example.com')
  await tapShortcut(page, 'finance')
  const products = await waitForScreen(page, 'financial/index')
  await products.getByRole('button', { name: /^USDT/ }).first().tap()
  const form = await waitForScreen(page, 'financial/apply')
  await form.getByLabel('Enter an amount').fill('123')
  // Cut after the form is filled in, so the break meets the subscription itself. The redemption
  // gets its own cut further down.
  const subscription = proxy.cutAfter('/order/subscribe')
  await form.getByRole('button', { name: 'Confirm' }).tap()
  await form.getByRole('button', { name: 'View holdings' }).waitFor()
  await goBackHome(page)
  const bills = await openScreen(page, 'overviewBill')
  await bills.getByText('+ 123.00000000').waitFor()
  expect(await bills.getByText('+ 123.00000000').count()).toBe(1)

  await goBackHome(page)
  await tabButton(page, 'Assets').tap()
  await page.getByRole('tab', { name: 'Earn' }).tap()
  await page.getByText('123 USDT', { exact: true }).tap()
  const holding = await waitForScreen(page, 'financial/detail')
  const redemption = proxy.cutAfter('/order/redeem')
  await holding.getByRole('button', { name: 'Redeem' }).tap()
  await holding.getByRole('heading', { name: 'Redeemed' }).waitFor()
  // Each order was sent twice, yet the bills show one subscription of 123 and the holding ends as
  // redeemed.
  expect([subscription.sent, redemption.sent]).toEqual([2, 2])
})

test('subscribes to an earn product with a sufficient balance, and redeems it', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  const requests = await watchRequests(page, '/financial/financial/order/subscribe')
  await tapShortcut(page, 'finance')
  const products = await waitForScreen(page, 'financial/index')
  await products.getByRole('button', { name: /^USDT/ }).first().tap()
  const form = await waitForScreen(page, 'financial/apply')
  await form.getByLabel('Enter an amount').fill('99999999')
  await form.getByRole('button', { name: 'Confirm' }).tap()
  await form.getByText('Insufficient balance').waitFor()
  await form.getByLabel('Enter an amount').fill('100')
  await form.getByRole('button', { name: 'Confirm' }).dblclick()
  await form.getByRole('button', { name: 'View holdings' }).tap()
  // Confirm was tapped three times, once with too large an amount and twice by the double click.
  // One request means that the form refused the first by itself and ignored the last.
  expect(requests.sent).toBe(1)

  await page.getByText('100 USDT', { exact: true }).tap()
  const holding = await waitForScreen(page, 'financial/detail')
  await holding.getByRole('button', { name: 'Redeem' }).dblclick()
  await holding.getByRole('heading', { name: 'Redeemed' }).waitFor()
  await holding.getByRole('button', { name: 'View holdings' }).tap()
  // Viewing the holdings leads back to the app's own tab, so no web screen may be left above it.
  await expect.poll(() => page.locator('.web-screen').count()).toBe(0)
})

test('asks before redeeming a fixed product, and ignores a double tap', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  const requests = await watchRequests(page, '/financial/financial/order/redeem')
  await tabButton(page, 'Assets').tap()
  await page.getByRole('tab', { name: 'Earn' }).tap()
  await page.getByText('Fixed', { exact: true }).tap()
  await page.getByText('2,000 USDT', { exact: true }).tap()
  const holding = await waitForScreen(page, 'financial/detail')
  const redeem = holding.getByRole('button', { name: 'Redeem' })
  // A trial tap waits until the button can be tapped but does not tap it, so the position read
  // next is one at rest.
  await redeem.tap({ trial: true })
  const button = await redeem.boundingBox()
  if (!button) throw new Error('there is nothing to tap')
  // Aims at three quarters of the width: a button 200 wide that starts at 20 is hit at 170.
  const [x, y] = [button.x + 0.75 * button.width, button.y + button.height / 2]
  // Raw taps do not wait for an element. The second lands on whatever the first has brought up at
  // that spot, so it could confirm the question by accident.
  await page.touchscreen.tap(x, y)
  await page.touchscreen.tap(x, y)
  await holding.getByRole('button', { name: 'Cancel' }).tap()
  await holding.getByText('Amount', { exact: true }).waitFor()
  // Neither the double tap nor Cancel may have sent a redemption.
  expect(requests.sent).toBe(0)
})
